#pragma once
#include "corvane/pages/pages.h"
#include "result/Summary.h"

/** The result at a glance, and what the preparer writes to the client. */
class TaxForm_T1KSNew_tab1 : public BaseTaxPage {
public:
    TaxForm_T1KSNew_tab1(const PageTab& tab, CTaxData_Form* form, QWidget* parent);
    void GetDataFromDoc() override;

private:
    void showResult();

    TextLabel *m_result, *m_kept;
    StringLineEdit* m_password;
};

/** The preparer's invoice. */
class TaxForm_T1KSNew_T1KSNewInvoice : public BaseTaxPage {
public:
    TaxForm_T1KSNew_T1KSNewInvoice(const PageTab& tab, CTaxData_Form* form, QWidget* parent);
};
