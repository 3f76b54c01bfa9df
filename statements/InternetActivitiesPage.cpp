#include "statements/StatementPages.h"

void internetActivities(QuestionLayout page, InternetActivities& internet)
{
    page.title("Part 2 - Internet business activities");
    page.row({10, 2}).caption("How many Internet webpages and websites does your business earn income from?")
        .amount(internet.fld_websites);
    page.remark("Provide the main webpage or site address(es) (also known as URL address(es)):");
    for (Website& website : internet.websites) {
        page.about(filled("Website %1", website.number));
        page.row({1, 11}).caption("http://").text(website.fld_http);
    }
    page.about("");
    page.row({10, 2}).caption("Percentage of your gross income generated from the webpages and websites (%)")
        .amount(internet.fld_webincome_percent);
}
