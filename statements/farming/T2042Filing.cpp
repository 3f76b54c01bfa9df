#include "corvane/Filing.h"
#include "statements/farming/T2042.h"

void TaxData_T2042New::WriteXmlFileHeader(unsigned char, NetfileGenObjParamStru& filing)
{
    openActivity(ActivityElement::Farming, activity, fld_accountmethod == Cash, owners(), filing);
}

void TaxData_T2042New::WriteXmlFileTrailer(unsigned char, NetfileGenObjParamStru& filing)
{
    writeXMLCloseTagString(filing.text, ActivityElement::Farming.element);
}

void TaxData_T2042New::WriteFreeData(unsigned char, NetfileGenObjParamStru& filing)
{
    const FileAmounts file{filing};
    file(incomes);
    file({&fld_inc_33});
    file.always(fld_inc_34);
    file(expenses);
    file({&fld_9790, &fld_cca, &fld_expense_total});
    file.always(fld_9899);
    file({&fld_9941, &fld_9942, &fld_9943, &fld_9951, &fld_9974, &fld_9945});
    file.always(fld_9946);
    file({&areas.equipmentBought.total, &areas.buildingsBought.total, &areas.equipmentSold.total, &areas.buildingsSold.total,
          &areas.fld_9923, &areas.fld_9924, &fld_9929, &fld_9930, &equity.fld_9931, &equity.fld_9932, &equity.fld_9933});
}
