#include "corvane/Filing.h"
#include "statements/business/T2125.h"

void TaxData_T2125_New::WriteXmlFileHeader(unsigned char, NetfileGenObjParamStru& filing)
{
    openActivity(isBusiness() ? ActivityElement::Business : ActivityElement::Professional, activity,
                 kind == Commission && fld_accountmethod != Accrual, owners(), filing);
    if (!internet.fld_websites.isPresent())
        return;
    writeXMLString(filing.text, "sfd:IncomeEarnedWebPageCount", QString::number(int(internet.fld_websites)));
    for (const Website& website : internet.websites) {
        if (!website.fld_http.IsEmptyIfRemoveBlank())
            writeXMLString(filing.text, "sfd:WebPageAddressText", website.fld_http);
    }
    writeXMLString(filing.text, "sfd:InternetGrossIncomePercentage", filedPercent(internet.fld_webincome_percent, 0, 3));
}

void TaxData_T2125_New::WriteXmlFileTrailer(unsigned char, NetfileGenObjParamStru& filing)
{
    writeXMLCloseTagString(filing.text, (isBusiness() ? ActivityElement::Business : ActivityElement::Professional).element);
}

void TaxData_T2125_New::WriteFreeData(unsigned char, NetfileGenObjParamStru& filing)
{
    const FileAmounts file{filing};
    file({&fld_8000, &fld_8290, &fld_8230});
    file.always(fld_8299);
    if (isBusiness())
        file({&fld_8300, &fld_8320, &fld_8360, &fld_8340, &fld_8450, &fld_8500, &fld_8518, &fld_8519});
    for (const int line : {8521, 8590, 8760, 9275, 9224, 8690, 8710, 8960, 8871, 8523, 9281, 8810, 8811, 8860, 9180, 8910, 9060, 9200, 9220,
                           9270, 9936})
        file({&expenses[line]});
    file({&fld_exp_total});
    file.always(fld_9369);
    file({&fld_9974, &fld_9943, &fld_9945});
    file.always(fld_9946);
    file({&equity.fld_9931, &equity.fld_9932, &equity.fld_9933, &areas.equipmentBought.total, &areas.buildingsBought.total,
          &areas.equipmentSold.total, &areas.buildingsSold.total, &areas.fld_9923, &areas.fld_9924});
}
