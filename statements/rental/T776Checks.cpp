#include "statements/SupportingAmounts.h"
#include "statements/rental/T776.h"

int TaxData_T776New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    const std::vector<Owner> others = owners();
    const ActivityTexts texts = {
        .noAddress = "Please enter the address, city, province and postcode of the rental business.",
        .wrongPeriod = "Invalid business period dates were entered in form T776.",
        .noShare = "Rental ownership percentage on page 1 must be greater than zero.",
        .wrongCharacters = "Business name/address, business number, partnership ID and tax shelter ID have invalid characters.",
        .wrongAddress = nullptr,
        .wrongCharactersOfPartner = "Co-owner's name have invalid characters.",
        .longNameOfPartner = "Make sure co-owner %d first/last name length is less than 30 characters",
    };
    checkActivity(reportIf, activity, others, texts);
    reportIf(!fld_bReviewSupportFld, fld_bReviewSupportFld, SupportingAmountsToCheck);
    if (m_reducedClass)
        reportIf(true, m_reducedClass->placeOfClaim(), "T776 CCA claim amount is reduced since it cannot be used create a business loss.");
    checkPercentages(reportIf, others, texts);
    return reportIf.count();
}

void TaxData_T776New::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    askForOwners(reportIf, "in Part 2");
    reportIf(fld_dontapplycownerpcnt && concernsSpouse(), capitalCost.classes[1].fld_a_UCC1,
             "Please confirm that Area A has only your own part of each amount, since the co-owner percentage isn't applied.");
    for (const RentalExpense& each : expenses) {            // the Tab key leads there from the expense
        const bool isAllPersonal = each.fld_expense.isPresent() && !exceeds(each.fld_expense, each.fld_personalexp);
        reportIf(isAllPersonal && !fld_pportion_usepercent, each.fld_personalexp,
                 "Please confirm that the personal portion is all of “%s”, so that nothing of it is deducted.",
                 RentalExpenses[each.number - 1].caption);
    }
    capitalCost.askForDetails(reportIf, {areas.equipmentBought.rows, areas.buildingsBought.rows});
}
