#pragma once
#include "core/T1.h"
#include "corvane/pages/pages.h"

/** A block of questions on the first page. */
using Block = std::function<void(QuestionLayout&, TaxData_T1New&)>;

/** Step 1: who the taxpayer and the spouse are. Provinces and territories add questions of their own. */
class TaxForm_T1New_Page1_Base : public BaseTaxPage {
public:
    void GetDataFromDoc() override;
    QLineEdit* PutDataToDoc() override;

protected:
    TaxForm_T1New_Page1_Base(const PageTab& tab, CTaxData_Form* form, QWidget* parent) : BaseTaxPage(tab, form, parent) {}
    void build(std::initializer_list<Block> questions);

private:
    void mailingAddress(QuestionLayout& page, TaxData_T1New& f);
};

/** The first page of the province where the taxpayer lived on December 31. */
BaseTaxPage* newFirstPage(const PageTab& tab, TaxData_T1New& form, QWidget* parent);
