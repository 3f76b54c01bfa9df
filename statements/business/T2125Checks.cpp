#include "statements/business/T2125.h"

int TaxData_T2125_New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(!isBusiness() && fld_IsBusiOrProf != Professional, fld_IsBusiOrProf,
             "Please choose if it's for business or professional income.");
    constexpr int LongestName = 24;
    reportIf(fld_businessname.value.isEmpty(), fld_businessname, "Please enter the business name.");
    reportIf(fld_businessname.value.size() > LongestName, fld_businessname,
             "Please shorten the business name to no more than 24 letters.");
    checkActivity(reportIf, activity, partners,
                  {"Please enter the address, city, province and postcode of the business.",
                   "Invalid business period dates were entered in form T2125 or Commission.",
                   "Business ownership percentage on page 1 must be greater than zero.",
                   "Business name/address, business number, partnership ID and tax shelter ID have invalid characters.",
                   "Business address or city name is invalid.", "Partner's name have invalid characters."});

    int addresses = 0;
    for (const CStringField* address : {&fld_http_1, &fld_http_2, &fld_http_3, &fld_http_4, &fld_http_5})
        addresses += !address->IsEmptyIfRemoveBlank();
    reportIf(int(fld_websites) != addresses, fld_websites, "Income-related website count is entered incorrectly.");
    reportIf(fld_8000 <= -Present, fld_8000, "Field 8000 on page 1 cannot be negative.");
    checkPercentages(reportIf, activity, partners);
    return reportIf.count();
}
