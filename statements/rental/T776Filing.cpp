#include "corvane/Filing.h"
#include "statements/rental/T776.h"

void TaxData_T776New::WriteXmlFileHeader(unsigned char, NetfileGenObjParamStru& filing)
{
    openActivity(ActivityElement::Rental, activity, false, owners(), filing);
}

void TaxData_T776New::WriteXmlFileTrailer(unsigned char, NetfileGenObjParamStru& filing)
{
    writeXMLCloseTagString(filing.text, ActivityElement::Rental.element);
}

void TaxData_T776New::WriteFreeData(unsigned char, NetfileGenObjParamStru& filing)
{
    const FileAmounts file{filing};
    file({&fld_8140, &fld_8141, &fld_property_other_income});
    file.always(fld_property_total_income);
    for (const RentalExpense& each : expenses)
        file({&each.fld_expense});
    file({&fld_9365, &fld_9366, &fld_total_personalexp});
    file.always(fld_9369);
    file({&fld_9945, &fld_9947, &fld_9948, &fld_9367, &fld_9936, &fld_9974, &fld_9943});
    file.always(fld_9946);
    file({&areas.equipmentBought.total, &areas.buildingsBought.total, &areas.equipmentSold.total, &areas.buildingsSold.total,
          &areas.fld_9923, &areas.fld_9924});
}
