#pragma once
#include "corvane/pages/pages.h"

/** The form's pages with all that stands on them, which otherwise waits until they are shown. */
inline std::list<BaseTaxPage*> pagesOf(CTaxData_Form& form, QWidget* parent)
{
    std::list<BaseTaxPage*> pages;
    form.getUIPages(pages, parent);
    for (BaseTaxPage* page : pages)
        page->GetDataFromDoc();
    return pages;
}

/** Those of the inputs that people can use. */
inline std::vector<std::string> openAmong(const std::vector<std::string>& inputs, const QWidget& window)
{
    std::vector<std::string> open;
    for (const std::string& input : inputs) {
        if (window.findChild<QWidget*>(input.c_str())->isEnabled())
            open.push_back(input);
    }
    return open;
}
