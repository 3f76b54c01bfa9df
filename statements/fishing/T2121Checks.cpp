#include "statements/fishing/T2121.h"

int TaxData_T2121New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_boatname.IsEmptyIfRemoveBlank(), fld_boatname, "Please enter the boat name.");
    const std::vector<Owner> others = owners();
    const ActivityTexts texts = {
        .noAddress = nullptr,
        .reserved = "*!",
        .wrongCharacters = "Boat name, business number and partnership ID have invalid characters.",
        .wrongAddress = nullptr,
        .wrongCharactersOfPartner = "Partner's name has invalid characters.",
        .longNameOfPartner = nullptr,
    };
    checkActivity(reportIf, activity, others, texts);
    reportIf(fld_accountmethod < 0, fld_accountmethod, "Please choose the accounting method on page 1.");
    askToReview(reportIf, supporting.fld_bReviewSupportFld, supporting.all());
    checkPercentages(reportIf, others, texts);
    capitalCost.checkClasses(reportIf);
    return reportIf.count();
}

void TaxData_T2121New::Warning(std::list<CString>& messages)
{
    askForDetails({*this, messages}, expenses[8710], fld_9600, {areas.equipmentBought.rows, areas.buildingsBought.rows});
}
