#include "corvane/pages/pages.h"
#include "interview/TaxNote.h"

namespace {

void note(QuestionLayout& page, TaxData_TaxNote& f)
{
    page.below({1, 20, 1, 4});
    page.title("Tax note");
    page.remark("List amounts, such as those of receipts, and the program adds them up. They count nowhere else.");
    page.gap();
    page.row({4}).check(f.box_ForNextYear, "Check if this tax note is also for next year's return");
    page.gap();
    page.row({1, 3}).caption("Name:").text(f.box_name);
    page.gap();
    for (NoteEntry& entry : f.entries)
        page.row({1, 2, 1}).caption(filled("%1", entry.number)).text(entry.box_spec).amount(entry.box);
    page.row({1, 1, 1, 1}).space().space().caption("Total").amount(f.box_16).shown();
}

}

bool TaxData_TaxNote::getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent)
{
    pages.push_back(newPage("TaxForm_TaxNote_tab1", 1, this, parent, note));
    return true;
}
