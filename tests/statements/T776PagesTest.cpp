#include "corvane/pages/pages.h"
#include "statements/rental/T776.h"
#include "tests/Pages.h"
#include <gtest/gtest.h>

TEST(T776Pages, OpenWhatTheOwnershipAsksFor)
{
    using Form = TaxData_T776New;
    const std::vector<std::string> inputs = {"fld_ownership_percent", "fld_dontapplycownerpcnt", "fld_c", "fld_9947",
                                             "fld_coowner_netincome_1", "fld_9945", "fld_9974", "fld_epop_name_1"};
    const struct {
        Form::Ownership ownership;
        bool typesShare;
        std::vector<std::string> open;
    } cases[] = {
        {Form::SoleProprietor, false, {"fld_9945"}},
        {Form::Partnership, false, {"fld_ownership_percent", "fld_9974"}},
        {Form::CoOwned, false, {"fld_ownership_percent", "fld_dontapplycownerpcnt", "fld_9945"}},
        {Form::CoOwned, true,
         {"fld_ownership_percent", "fld_dontapplycownerpcnt", "fld_c", "fld_9947", "fld_coowner_netincome_1", "fld_9945"}},
    };
    Form form;
    form.eligiblePersons.fld_elect_105 = Form::Yes;                         // the first row is the taxpayer's
    QWidget window;
    const auto pages = pagesOf(form, &window);
    for (const auto& [ownership, typesShare, expected] : cases) {
        form.fld_ownership = ownership;
        form.fld_c_overwrite = typesShare;
        for (BaseTaxPage* page : pages)
            page->GetDataFromDoc();
        EXPECT_EQ(openAmong(inputs, window), expected);
    }
}
