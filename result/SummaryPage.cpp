#include "corvane/Texts.h"
#include "result/SummaryPages.h"

static void benefits(QuestionLayout& page, TaxData_T1KSNew& f)
{
    const auto estimate = [&page](CBoolField& box, const char* benefit, CFloatField& amount) {
        page.row({1, 1}).check(box, benefit).amount(amount).shown();
    };
    page.beside({3, 2});
    estimate(f.fld_GST_switch, "GST Credit Estimation", f.fld_GST_credit);
    estimate(f.fld_CCTB_switch, "CCB Estimation", f.fld_CCTB);
    estimate(f.fld_TrilliumBenefit_switch, "Ontario Trillium Benefit", f.fld_TrilliumBenefit);
    estimate(f.fld_ProvChildBenefit_switch, "Ontario Child Benefit", f.fld_ProvChildBenefit);
    page.row({1, 1}).caption("RRSP room earned").amount(f.fld_RRSP_Limit_NextYear).shown();
    estimate(f.fld_CAI_switch, "CAI benefit estimation", f.fld_cai);
}

TaxForm_T1KSNew_tab1::TaxForm_T1KSNew_tab1(const PageTab& tab, CTaxData_Form* form, QWidget* parent) : BaseTaxPage(tab, form, parent)
{
    auto& f = formAs<TaxData_T1KSNew>();
    QuestionLayout page(this);
    page.below({1});
    page.title("Tax Return Summary");
    page.title("", 14).named("result");
    page.note("").named("kept");
    m_result = findChild<TextLabel*>("result");
    m_kept = findChild<TextLabel*>("kept");

    page.below({3, 2});
    const std::pair<const char*, CFloatField&> incomes[] = {
        {"Employment Income", f.field_101}, {"Other Employment Income", f.field_104}, {"Old Age Security Pension", f.field_113},
        {"CPP or QPP Benefits", f.field_114}, {"Other Pensions", f.field_115}, {"Pension Split by the Spouse", f.field_116},
        {"Employment Insurance Benefits", f.field_119}, {"Dividends", f.field_120}, {"Interest and Other Investments", f.field_121},
        {"Rental Income", f.field_126}, {"Taxable Capital Gains", f.field_127}, {"RRSP Income", f.field_129},
        {"Self-Employment Income", f.field_selfinc}, {"Other Income", f.fld_OtherIncome}};
    for (const auto& [caption, amount] : incomes)
        page.row({1, 1}).caption(caption).amount(amount).shown();
    page.row({1, 1}).caption("Total Income").bold(8).amount(f.field_150).shown();
    page.row({1, 1}).caption("Net Income").bold(8).amount(f.field_236).shown();
    page.row({1, 1}).caption("Taxable Income").bold(8).amount(f.field_260).shown();
    page.gap();
    page.row({2}).caption("Password to protect this return file:");
    page.row({2}).text(f.fld_ws_savePassword)
        .tip("Up to 18 characters. You type them once more, and the file is locked from the next time you save it.");

    m_password = findChild<StringLineEdit*>("fld_ws_savePassword");

    page.beside({3, 2});
    page.row({1, 1}).caption(f.m_bRepaysAdvances ? "Federal Tax and Advance Payments Repaid" : "Federal Tax").amount(f.field_420).shown();
    page.row({1, 1}).caption("Provincial Tax").amount(f.field_428).shown();
    page.row({1, 1}).caption("Total Tax").amount(f.fld_totaltax).shown();
    page.row({1, 1}).caption("CPP Contributions Payable").amount(f.field_421).shown();
    page.row({1, 1}).caption("Old Age Security and EI Repaid").amount(f.field_422).shown();
    page.row({1, 1}).caption("Other Amounts Payable").amount(f.fld_OtherPayable).shown();
    page.row({1, 1}).caption("Total Payable").bold(8).amount(f.fld_TotalPayable).shown();
    page.gap();
    page.row({1, 1}).caption("Income Tax Deducted").amount(f.field_437).shown();
    if (f.fld_iTaxProv == Quebec) {
        page.row({1, 1}).caption("Tax Transferred to Quebec").amount(f.fld_TransferToQuebec).shown();
        page.row({1, 1}).caption("Quebec Abatement").amount(f.field_440).shown();
    }
    page.row({1, 1}).caption(filled("%1 Instalments (line 47600)", TaxYear)).amount(f.field_476).shown();
    page.row({1, 1}).caption("CPP and EI Contributions Paid Back").amount(f.fld_Overpaid).shown();
    page.row({1, 1}).caption("Canada Workers Benefit").amount(f.field_453).shown();
    page.row({1, 1}).caption("Medical Expense Supplement").amount(f.field_452).shown();
    page.row({1, 1}).caption("Other Credits").amount(f.fld_OtherCredits).shown();
    page.row({1, 1}).caption("Total Credits").bold(8).amount(f.field_482).shown();

    if (f.m_bEstimatesBenefits)
        benefits(page, f);

    page.below({1});
    page.group("For the preparer's letter to the client");
    page.row({1}).longText(f.clnt_lter_sgmt, 10);
    showResult();
}

void TaxForm_T1KSNew_tab1::GetDataFromDoc()
{
    BaseTaxPage::GetDataFromDoc();
    showResult();
}

void TaxForm_T1KSNew_tab1::showResult()
{
    const auto& f = formAs<TaxData_T1KSNew>();
    m_result->setText(contents.translated(f.resultName()) + ": " + dollars(f.result()) + f.whenToPay());
    m_kept->setText(contents.translated("Kept for later years:") + ' ' + f.m_keptForLater);
    m_kept->setVisible(!f.m_keptForLater.isEmpty());
    m_password->setPlaceholderText(f.m_bHasPassword ? contents.translated("Set. Saving locks the file with it.") : QString());
}

bool TaxData_T1KSNew::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(new TaxForm_T1KSNew_tab1("Tax Result", this, parent));
    pages.push_back(new TaxForm_T1KSNew_T1KSNewInvoice("Invoice", this, parent));
    return true;
}
