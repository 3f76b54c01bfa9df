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
    file({&fld_exp_8521, &fld_exp_8590, &fld_exp_8760, &fld_exp_9275, &fld_exp_9224, &fld_exp_8690, &fld_exp_8710, &fld_exp_8960,
          &fld_exp_8871, &fld_exp_8523, &fld_exp_9281, &fld_exp_8810, &fld_exp_8811, &fld_exp_8860, &fld_exp_9180, &fld_exp_8910,
          &fld_exp_9060, &fld_exp_9200, &fld_exp_9220, &fld_exp_9270, &fld_cca, &fld_exp_total});
    file.always(fld_9369);
    NETFILE_DOLLAR_FIELD_Func(9974, fld_9974, filing);
    file({&fld_9943, &fld_9945});
    file.always(fld_9946);
    file({&fld_9931, &fld_9932, &fld_9933, &equipmentBought.total, &buildingsBought.total, &equipmentSold.total, &buildingsSold.total,
          &fld_9923, &fld_9924});
}
