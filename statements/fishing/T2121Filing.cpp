#include "corvane/Filing.h"
#include "statements/fishing/T2121.h"

void TaxData_T2121New::WriteXmlFileHeader(unsigned char, NetfileGenObjParamStru& filing)
{
    openActivity(ActivityElement::Fishing, activity, fld_accountmethod == Cash, owners(), filing);
}

void TaxData_T2121New::WriteXmlFileTrailer(unsigned char, NetfileGenObjParamStru& filing)
{
    writeXMLCloseTagString(filing.text, ActivityElement::Fishing.element);
}

void TaxData_T2121New::WriteFreeData(unsigned char, NetfileGenObjParamStru& filing)
{
    const FileAmounts file{filing};
    file({&fld_9600});
    file.always(fld_inc_a);
    file(expenses);
    file({&fld_exp_14, &fld_exp_15, &fld_exp_17, &fld_b});
    file.always(fld_9369);
    file({&fld_9943, &fld_9974, &fld_9945});
    file.always(fld_9946);
    file({&equity.fld_9931, &equity.fld_9932, &equity.fld_9933, &areas.fld_9923, &areas.fld_9924, &areas.equipmentBought.total,
          &areas.buildingsBought.total, &areas.equipmentSold.total, &areas.buildingsSold.total});
}
