/*
 * Lays out the one page of the spousal transfer: five credits and their sum, then the spouse's
 * income and first credits, and last what is left to transfer. Amounts to enter are open only
 * while the host allows the claim, and totals show what the form holds. Labels refer to other
 * lines by number, so moving a line means changing those references too.
 */
#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "schedules/Sch2.h"

namespace {

void transfers(LineLayout& page, TaxData_Sch2& f)
{
    // Holds the form by reference and reads the flag when called, so the page follows the host's
    // latest setting. The form has to outlive the condition.
    const auto mayClaim = [&f] { return f.bCanClaim; };
    page.title("Federal Amounts Transferred From Your Spouse or Common-Law Partner");
    page.note("Complete this schedule to claim a transfer of the unused part of your spouse's or common-law partner's amounts shown"
              " below.");
    page.gap();
    page.title("Age amount", 10);
    page.note("(if your spouse or common-law partner was 65 years of age or older in the tax year)");
    // The box and the amount have separate conditions. Without the tick the amount is closed, as
    // Calculate01 fills it from the host's age amount; with it, a typed amount counts up to that
    // ceiling.
    page.outer("35200", "Enter the amount from line 30100 of their return.", "1")
        .check(f.fld_overwrite_353, "overwrite").onlyIf(mayClaim)
        .amount(f.fld_35200).onlyIf([&f] { return f.bCanClaim && f.fld_overwrite_353; });
    page.title("Canada caregiver amount for children under 18 years of age", 10);
    page.outer("35300+", "Enter the amount from line 30500 of their return.", "2").amount(f.fld_35300).onlyIf(mayClaim);
    page.title("Pension income amount", 10);
    page.outer("35500+", filled("Enter the amount from line 31400 of their return (maximum $%1).", Tax::PensionAmount), "3")
        .amount(f.fld_355).onlyIf(mayClaim);
    page.title("Disability amount", 10);
    page.outer("35700+", "Enter the amount from line 31600 of their return.", "4").amount(f.fld_357).onlyIf(mayClaim);
    page.outer("", "Confirm CRA has an approved Form T2201 for your spouse or common-law partner on your account.")
        .check(f.fld_bSpouseHasT2201).onlyIf(mayClaim);
    page.title("Tuition, education, and textbook amounts", 10);
    page.outer("36000+", "Enter the federal amount designated to you as shown on their Form T2202, TL11A, and/or TL11C.", "5")
        .amount(f.fld_360).onlyIf(mayClaim)
        .tip("Line 24 of your spouse's Schedule 11. It can only go to a parent if you claim nothing else for your spouse.");
    page.outer("=", "Add lines 1 to 5.", "6").total(f.fld_5);
    page.gap();
    page.title("Spouse's or common-law partner's taxable income:", 8);
    page.note(filled("Enter the amount from line 26000 of his or her return if it is $%1 or less. If it is more than $%1, enter the"
                     " result of the following calculation:", Tax::Brackets[1].threshold));
    // A tax that is partly above the lowest rate is turned into the income that would bear the
    // same tax at that rate: 3,000 at 15 percent gives 3,000 / 0.15 = 20,000. Calculate01 doesn't
    // do this division; it takes the income as it finds it and only keeps it from being negative.
    page.inner("", "Amount from line 81 of spouse's return", "7").beside("", "").total(f.fld_SpTaxInc)
        .onlyIf([&f] { return f.fld_SpTaxInc.isPresent(); }).word(filled(" / %1% =", Tax::CreditRate)).total(f.fld_tax_inc)
        .notice("", "", T1).tip("With split income, this includes line 8A of their Form T1206.");
    page.aside("", "Amount from line 30000", "8").amount(f.fld_SpF30000).onlyIf(mayClaim);
    page.aside("+", "Amount from line 102 of their return", "9").amount(f.fld_SpLine24).onlyIf(mayClaim);
    page.aside("+", "Amount from line 32300.", "10").amount(f.fld_SpF32300).onlyIf(mayClaim);
    page.aside("=", "Add lines 8 to 10").total(f.fld_before_351).carry("-", "11");
    page.title("Spouse's or common-law partner's adjusted taxable income:", 8);
    page.inner("36100=", "Line 7 minus line 11 (if negative, enter '0')").total(f.fld_351).carry("-", "12");
    page.note("Line 6 minus line 12 (if negative, enter '0')");
    page.outer("=", "Federal amounts transferred from your spouse or common-law partner", "13").bold(10).total(f.fld_after_351)
        .tip("If you alone went bankrupt, line 32600 has as much of this as your return has of the year.");
    page.note("Enter this amount on line 32600 of your return.");
}

}

bool TaxData_Sch2::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_Sch2_tab1", 1, this, parent, transfers));
    return true;
}
