#include "result/Summary.h"
#include <QLocale>
#include <cmath>
#include <set>

TaxData_T1KSNew::TaxData_T1KSNew() : CTaxData_Form(T1KS)
{
    // No file needs what the host fills anew.
    bool isFilled = true;
    for (CField* field : fields()) {
        if (field == &fld_GST_switch || field == &fld_5600)
            isFilled = false;
        else if (field == &field_102)
            isFilled = true;
        field->isStored = !isFilled;
    }
    DateOfSavingFile.isStored = true;
    fld_sub_total.isStored = fld_fee_total.isStored = false;
}

int TaxData_T1KSNew::Calculate01()
{
    field_taxyear = QString::number(TaxYear);
    fld_totaltax = sumAsPrinted({field_420, field_428});
    field_selfinc = sumAsPrinted({field_135, field_137, field_139, field_141, field_143});
    fld_cai = 4 * fld_cai_quarter;
    completeLists();
    calculateInvoice();
    return 0;
}

/** What the amounts that the page lists leave of their total, but for the cents that come of rounding each of them. */
static double restOf(double total, std::initializer_list<double> listed)
{
    constexpr double FromRounding = 0.025;
    const double rest = rounded(rounded(total, 2) - sumAsPrinted(listed), 2);
    return std::abs(rest) < FromRounding ? 0 : rest;
}

void TaxData_T1KSNew::completeLists()
{
    fld_OtherIncome = restOf(field_150, {field_101, field_104, field_113, field_114, field_115, field_116, field_119, field_120, field_121,
                                         field_126, field_127, field_129, field_selfinc});
    fld_OtherPayable = restOf(fld_TotalPayable, {fld_totaltax, field_421, field_422});
    fld_TransferToQuebec = -std::min(field_438.value, field_437.value);
    fld_OtherCredits = restOf(field_482, {field_437, fld_TransferToQuebec, field_440, field_476, fld_Overpaid, field_452, field_453});
}

void TaxData_T1KSNew::calculateInvoice()
{
    if (!fld_tax_rate.isZero())             // otherwise the tax is typed
        fld_fee_tax = 0;
    fld_sub_total = 0;
    for (const InvoiceItem& item : items) {
        fld_sub_total = fld_sub_total + item.fld_item;
        if (!fld_tax_rate.isZero() && !item.fld_item_notax)
            fld_fee_tax = fld_fee_tax + fld_tax_rate * item.fld_item / 100;
    }
    fld_fee_total = fld_sub_total + fld_fee_tax;
}

void TaxData_T1KSNew::resetT1Part()
{
    const std::set<const CField*> kept = {
        &fld_SIN, &FullName, &field_TP_name, &field_TP_name2, &field_preparer, &fld_iTaxProv, &FirstNameSpouse, &DateOfSavingFile,
        &SpouseDOB, &field_selfinc, &fld_ws_savePassword, &fld_totaltax, &fld_TotalPayable,
        &fld_GST_switch, &fld_GST_credit, &fld_CCTB_switch, &fld_CCTB, &fld_TrilliumBenefit_switch, &fld_TrilliumBenefit,
        &fld_ProvChildBenefit_switch, &fld_ProvChildBenefit, &fld_CAI_switch, &fld_cai, &fld_cai_quarter,
        &fld_bInstalment, &fld_instalment1, &fld_instalment2, &fld_instalment3, &fld_instalment4_date, &fld_instalment4,
        &field_12905, &field_12906, &field_13010, &field_20805, &field_232_specify, &field_256_specify,
        &field_430, &field_453, &field_468, &field_469, &field_taxrate,
        &fld_unused_RRSP, &fld_T1M_CarryForward, &fld_CapitalLoss, &fld_Tuition_Unused_Fed, &fld_Tuition_Unused_Prov,
    };
    for (CField* field : fields()) {
        if (!kept.count(field))
            field->forgetEntry();
        if (field == &fld_profphone)
            break;
    }
}

void TaxData_T1KSNew::Serialize(unsigned version, const CString& text, MyDataStream& stream)
{
    if (stream.IsStoring())
        DateOfSavingFile.startWith(QDate::currentDate());
    CTaxData_Form::Serialize(version, text, stream);
}

const char* TaxData_T1KSNew::resultName() const
{
    if (m_bLacksProvincialTax)
        return TaxRefund.isPresent() ? "Refund before provincial tax" : "Balance before provincial tax";
    return TaxRefund.isPresent() ? "Refund" : "Balance owing";
}

QString TaxData_T1KSNew::whenToPay() const
{
    if (m_bLacksProvincialTax || !TaxBalanceDue.isPresent())
        return {};
    QDate last(TaxYear + 1, 4, 30);
    const bool hasDied = DOD.IsValid() && DOD.value <= last;
    if (hasDied)
        last = std::max(last, DOD.value.addMonths(6));
    const bool mayDiffer = !hasDied && !m_bSpouseOwes && (nMaritalStatus == Married || nMaritalStatus == CommonLaw);
    return ", pay by " + QLocale(QLocale::English, QLocale::Canada).toString(last, "MMMM d, yyyy")
           + (mayDiffer ? ", also if your spouse gets a refund" : "");
}
