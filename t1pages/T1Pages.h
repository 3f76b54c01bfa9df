#pragma once
#include "core/T1.h"
#include "corvane/pages/pages.h"

/** What the T1's pages ask of the host, as the type of a MyEvent. */
enum T1Request {
    CopyPreparer = 5000,                    // fill in the tax preparer
    CopyAddressToSpouse = 5001              // copy the mailing address to the spouse's return
};

// The T1's pages after the first one, in the order of their tabs.

/** Step 2: total income. */
class TaxForm_T1New_tab2 : public BaseTaxPage {
public:
    TaxForm_T1New_tab2(const PageTab& tab, CTaxData_Form* form, QWidget* parent);
    void GetDataFromDoc() override;
};

/** Steps 3 and 4: net and taxable income. */
class WRENFOLD_API TaxForm_T1New_tab3 : public BaseTaxPage {
public:
    TaxForm_T1New_tab3(const PageTab& tab, CTaxData_Form* form, QWidget* parent);
    void GetDataFromDoc() override;
};

/** Step 5: the tax on taxable income, and the first credits. */
class TaxForm_T1New_Sch1_NonRefCredit : public BaseTaxPage {
public:
    TaxForm_T1New_Sch1_NonRefCredit(const PageTab& tab, CTaxData_Form* form, QWidget* parent);
};

/** Step 5: the other credits, and the net federal tax. */
class TaxForm_T1New_Sch1_FedTax : public BaseTaxPage {
public:
    TaxForm_T1New_Sch1_FedTax(const PageTab& tab, CTaxData_Form* form, QWidget* parent);
    void GetDataFromDoc() override;
};

/** Step 6: refund or balance owing. */
class WRENFOLD_API TaxForm_T1New_tab4 : public BaseTaxPage {
    Q_OBJECT
public:
    TaxForm_T1New_tab4(const PageTab& tab, CTaxData_Form* form, QWidget* parent);
    void GetDataFromDoc() override;

public slots:
    /** Asks the host to fill in the tax preparer. */
    void OnCopyTaxPreparerAddr();

private:
    QObjectList m_ontarioFund;
};
