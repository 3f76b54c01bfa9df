#include "statements/farming/T2042.h"

int TaxData_T2042New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    constexpr int LongestAddress = 50;
    reportIf(fld_farmname.IsEmptyIfRemoveBlank(), fld_farmname, "Please enter the farm name.");
    reportIf(fld_farmname.value.size() > LongestBusinessName, fld_farmname,
             "Farm name is too long, make it shorter than 24 letters including spaces.");
    const std::vector<Owner> others = owners();
    const ActivityTexts texts = {
        .noAddress = "Please enter the address, city, province and postcode of the farm business.",
        .wrongCharacters = "Farm name/address, business number and partnership ID have invalid characters.",
        .wrongAddress = nullptr,
        .wrongCharactersOfPartner = "Partner's name has invalid characters.",
        .longNameOfPartner = nullptr,
    };
    checkActivity(reportIf, activity, others, texts);
    reportIf(filedAddress(activity).size() > LongestAddress, fld_farmaddr,
             "Farm street/city/province address can not be more than 50 characters.");
    reportIf(fld_accountmethod < 0, fld_accountmethod, "Please choose the accounting method on page 1.");
    const bool isAdjusted = !expenses[9937].isZero() || !expenses[9938].isZero() || !fld_9941.isZero() || !fld_9942.isZero();
    reportIf(isAdjusted && fld_accountmethod != Cash, fld_accountmethod,
             "Accounting method should be Cash since field 9937, 9938, 9941, and/or 9942 is claimed.");
    askToReview(reportIf, supporting.fld_bReviewSupportFld, supporting.all());
    checkPercentages(reportIf, others, texts);
    capitalCost.checkClasses(reportIf);
    return reportIf.count();
}

void TaxData_T2042New::Warning(std::list<CString>& messages)
{
    askForDetails({*this, messages}, expenses[9805], fld_inc_33, {areas.equipmentBought.rows, areas.buildingsBought.rows});
}
