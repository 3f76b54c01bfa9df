#pragma once
#include "core/T1.h"
#include "corvane/pages/pages.h"

// The T1's pages after the first one, in the order of their tabs. Those with a class are also for hosts that show them on their own.

void totalIncome(LineLayout& page, TaxData_T1New& f);

/** Net and taxable income. */
class WRENFOLD_API TaxForm_T1New_tab3 : public BaseTaxPage {
public:
    TaxForm_T1New_tab3(const PageTab& tab, CTaxData_Form* form, QWidget* parent);

private:
    void setOut();
};

/** The tax on taxable income, and the first credits. */
void federalCredit(LineLayout& page, TaxData_T1New& f);

/** The other credits, and the net federal tax. */
void federalTax(LineLayout& page, TaxData_T1New& f);

/** Refund or balance owing. */
class WRENFOLD_API TaxForm_T1New_tab4 : public BaseTaxPage {
    Q_OBJECT
public:
    TaxForm_T1New_tab4(const PageTab& tab, CTaxData_Form* form, QWidget* parent);
    void GetDataFromDoc() override;

public slots:
    /** Asks the host to fill in the tax preparer. */
    void OnCopyTaxPreparerAddr();

private:
    void setOut();

    std::vector<std::pair<ENUMTYPE_PROVINCE, QObjectList>> m_partsOfProvinces;      // that only their residents see
};
