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
