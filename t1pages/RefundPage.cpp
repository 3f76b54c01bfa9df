#include "core/ProvincialCredits.h"
#include "t1pages/T1Pages.h"
#include "worksheets/WorksheetPages.h"

/** Line 47900, which has other credits in each province. */
static const char* aboutRefunds(int province)
{
    const QString credits = provincialCredits(province);
    if (credits.isEmpty())
        return province == PrinceEdwardIsland ? "Only for volunteer firefighters and rescuers (Form PE428)."
               : province == NewBrunswick     ? "Only for work on a home where somebody of 65 or older lives (Schedule NB(S12))."
                                              : "Hardly anybody has something to type here.";
    const char* const elsewhere = province == Ontario ? "Rent and property tax go on Form ON-BEN, which has no line here. " : "";
    return filled("%1Type the result of Form %2479 from your income tax package at canada.ca. It has, among others, %3.", elsewhere,
                  QString(Global_Provs_Info[province].code), credits);
}

/** Line 42800. */
static const char* aboutTax(int province)
{
    return province == Quebec ? "Quebec has a return of its own."
                              : filled("Type the result of Form %1428, which is in the income tax package of your province or territory at"
                                       " canada.ca.", QString(Global_Provs_Info[province].code));
}

TaxForm_T1New_tab4::TaxForm_T1New_tab4(const PageTab& tab, CTaxData_Form* form, QWidget* parent) : BaseTaxPage(tab, form, parent)
{
    contents.setOutLater([this] { setOut(); });
}

void TaxForm_T1New_tab4::setOut()
{
    auto& f = formAs<TaxData_T1New>();
    const auto isIn = [&f](ENUMTYPE_PROVINCE province) { return [&f, province] { return f.getMainTaxProvince() == province; }; };
    const auto isOutsideQuebec = [&f] { return f.getMainTaxProvince() != Quebec; };
    LineLayout page(this);
    page.title("Step 6 - Refund or balance owing", 12);
    page.outer("42000", "Net federal tax: enter the amount from line 42000.", "148").total(f.fld_420);
    page.outer("42100+", "CPP contributions payable on self-employment and other earnings (attach Schedule 8 or Form RC381, whichever"
                         " applies)", "149").amount(f.fld_421)
        .onlyIf(isOutsideQuebec).from(Sch8);
    page.outer("42120+", "Employment insurance premiums payable on self-employment and other eligible earnings (attach Schedule 13)", "150")
        .amount(f.fld_42120).from(Sch13);
    page.outer("42200+", "Social benefits repayment (amount from line 23500)", "151").total(f.fld_422);
    page.outer("42800+", "Provincial or territorial tax (from Form 428)", "152").bold(8).amount(f.fld_428).onlyIf(isOutsideQuebec)
        .tip(aboutTax(f.getMainTaxProvince()));
    page.outer("43200+", "Yukon First Nations tax (for Yukon only, from Form YT432)").bold(8).amount(f.fld_432).onlyIf(isIn(Yukon));
    page.title("Total payable", 8);
    page.outer("43500=", "Add lines 148 to 152.", "153").total(f.fld_435);
    page.gap();
    page.inner("43700", "Total income tax deducted", "155").total(f.fld_437)
        .opens(f.fld_ws_43700, "Field 43700 - Income Tax Deducted Worksheet")
        .tip("It comes from tax slips, such as box 22 of the T4 and T4A. Tax paid to another country belongs on Form T2209.");
    page.inner("43800-", "Tax transfer for residents of Quebec").amount(f.fld_438).onlyIf(isIn(Quebec))
        .tip(filled("Up to %1% of the tax on slips from outside Quebec can go to Quebec. The same amount has to stand on line 454 of your"
                    " Quebec return.", Tax::TransferToQuebec));
    page.inner("44000+", "Refundable Quebec abatement", "156").amount(f.fld_440).onlyIf(isIn(Quebec));
    page.inner("44100+", "Federal refundable First Nations abatement (for Yukon only, from Form YT432)").amount(f.fld_441)
        .onlyIf(isIn(Yukon));
    page.inner("44800+", "CPP or QPP overpayment", "157").amount(f.fld_448).from(Sch8);
    page.inner("45000+", "Employment insurance overpayment", "158").amount(f.fld_450).from(T2204);
    int before = children().size();
    page.inner("-", "Parental insurance (amount from line 31210)").total(f.fld_450_after);
    page.inner("45100=", "Net overpayment (if negative, enter '0')").total(f.fld_451);
    m_partsOfProvinces.emplace_back(Quebec, children().mid(before));
    page.inner("45200+", "Refundable medical expense supplement", "159").total(f.fld_452)
        .opens(f.fld_ws45200, "Field 45200 - Refundable Medical Expense Supplement");
    page.inner("45300+", "Canada workers benefit (CWB) (complete Schedule 6)", "160").amount(f.fld_453).from(Sch6);
    page.inner("45350+", "Canada training credit (CTC) (complete Schedule 11)", "161").amount(f.fld_45350).from(Sch11)
        .onlyIf([&f] { return f.isClaimAllowed(f.getMainTaxProvince(), f.fld_45350.line); });
    page.inner("45355+", "Multigenerational home renovation tax credit (MHRTC), not the costs", "162").amount(f.fld_45355)
        .tip("Type the result of the Canada Revenue Agency's Schedule 12. The one here is for line 31285.");
    page.inner("45400+", "Refund of investment tax credit (attach Form T2038(IND))", "163").amount(f.fld_454);
    page.inner("45600+", "Part XII.2 trust tax credit (box 38 of T3 slips and box 209 of T5013 slips)", "164").amount(f.fld_456);
    page.inner("45700+", "Employee and partner GST/HST rebate (attach Form GST370)", "165").amount(f.fld_457).from(GST370);
    page.note(filled("Eligible educator school supply tax credit (supplies of up to $%1)", Tax::EducatorSupplies));
    page.inner("46900+", "Supplies", "166").beside("", "46800")
        .amount(f.fld_468).tip("What a teacher or early childhood educator paid for supplies at work, and nobody paid back.")
        .word(filled(" X %1% =", Tax::EducatorRate)).total(f.fld_469);
    page.inner("47555+", "Canadian journalism labour tax credit (box 236 of all T5013 slips)", "167").amount(f.fld_47555);
    page.inner("47556+", "Return of fuel charge proceeds to farmers tax credit (complete Form T2043):", "168").amount(f.fld_47556);
    page.inner("47600+", filled("Tax paid by instalments for %1 (not the tax on your slips)", TaxYear), "169").amount(f.fld_476);
    page.inner("47900+", "Provincial or territorial credits: the result of the province's form, not what you paid", "170").bold(8)
        .amount(f.fld_479).onlyIf(isOutsideQuebec)
        .tip(aboutRefunds(f.getMainTaxProvince()));
    page.title("Total credits.", 8);
    page.inner("48200=", "Add lines 155 to 170.").total(f.fld_482).carry("-", "171");
    page.note("Refund (if it is negative) or balance owing (if it is positive)");
    page.outer("=", "Line 153 minus line 171", "172").total(f.fld_483);
    page.gap();
    page.title("Result of this return", 10);
    page.outer("48400", "Refund").bold(10).total(f.fld_484);
    page.outer("48500", "Balance owing").bold(10).total(f.fld_485);
    page.gap();
    before = children().size();
    page.title("Ontario opportunities fund (Ontario only)", 10);
    page.outer("48400", "Amounts from line 48400").again(f.fld_484);
    page.outer("46500-", "Your donation to the Ontario opportunities fund").amount(f.fld_465);
    page.outer("46600=", "Net refund").total(f.fld_466);
    m_partsOfProvinces.emplace_back(Ontario, children().mid(before));
    page.gap();
    page.title("Professional tax return preparer information", 10);
    page.outer("", "Don't fill this in from the menu “Forms”, “Tax Preparer…”").check(f.fld_NotSyncPreparer);
    page.outer("", "Name:").text(f.fld_profname);
    page.outer("", "Address:").text(f.fld_profaddr1);
    page.outer("", "").text(f.fld_profaddr2);
    page.outer("", "48900 - EFILE number:").text(f.fld_EfilerID);
    page.outer("", "Phone:").phone(f.fld_profphone);
    page.outer("", "49000 - Was a fee charged?").choice(f.fld_490, {"Yes", "No"});
    page.gap();
    page.title("NETFILE/EFILE status", 10);
    page.outer("", "").choice(f.fld_FileStatus, {"Not filed yet", "Filed successfully", "Amended", "Amended and re-Filed"})
        .onlyIf(f.fld_bSetStatus);
    page.outer("", "Confirmation/Error:").text(f.fld_ConfirmCode).onlyIf(f.fld_bSetStatus);
    page.outer("", "Date:").text(f.fld_FileDate).onlyIf(f.fld_bSetStatus);
}

void TaxForm_T1New_tab4::GetDataFromDoc()
{
    BaseTaxPage::GetDataFromDoc();
    for (const auto& [province, parts] : m_partsOfProvinces) {
        for (QObject* part : parts) {
            if (auto* widget = qobject_cast<QWidget*>(part))
                widget->setVisible(formAs<TaxData_T1New>().getMainTaxProvince() == province);
        }
    }
}

void TaxForm_T1New_tab4::OnCopyTaxPreparerAddr() { askHost(CopyPreparer); }
