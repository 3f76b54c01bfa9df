#include "statements/agristability/T1163.h"
#include "tests/Pages.h"
#include "tests/Values.h"

TEST(T1163Pages, OpenWhatTheAnswersAskFor)
{
    using Form = TaxData_T1163New;
    const std::vector<std::string> inputs = {"fld_UnableDisaster_0", "fld_soleowner_0", "fld_qualifypur_code_1", "fld_qualifypur_code_2",
                                             "fld_yourshare"};
    const struct {
        Values entered;
        bool isCopy;
        std::vector<std::string> open;
    } cases[] = {
        {{{"fld_CompleteCycle", Form::No}, {"fld_soleowner", Form::SoleProprietorship}}, false,
         {"fld_UnableDisaster_0", "fld_soleowner_0", "fld_qualifypur_code_2"}},
        {{{"fld_CompleteCycle", Form::Yes}, {"fld_soleowner", Form::Partnership}}, false,
         {"fld_soleowner_0", "fld_qualifypur_code_2", "fld_yourshare"}},
        {{{"fld_soleowner", Form::Partnership}}, true, {"fld_qualifypur_code_2"}},
    };
    for (const auto& [entered, isCopy, expected] : cases) {
        Form form;
        enter(form, entered);
        form.isCopy = isCopy;
        QWidget window;
        pagesOf(form, &window);
        EXPECT_EQ(openAmong(inputs, window), expected);
    }
}
