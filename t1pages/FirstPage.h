#pragma once
#include "core/T1.h"
#include "corvane/pages/pages.h"

/** A block of questions on the first page. */
using Block = std::function<void(QuestionLayout&, TaxData_T1New&)>;

/**
 * Step 1: who the taxpayer and the spouse are. The questions at its end are those of the province where the taxpayer lived on
 * December 31.
 */
class TaxForm_T1New_Page1 : public BaseTaxPage {
public:
    TaxForm_T1New_Page1(const PageTab& tab, TaxData_T1New* form, QWidget* parent);

    void GetDataFromDoc() override;

private:
    void build(const std::vector<Block>& questions);
    void mailingAddress(QuestionLayout& page, TaxData_T1New& f);
};
