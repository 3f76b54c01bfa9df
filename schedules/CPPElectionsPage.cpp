#include "core/TaxYear.h"
#include "corvane/pages/pages.h"
#include "schedules/CPPElections.h"

void electionQuestions(LineLayout& page, CPPElectionForm& f)
{
    using Form = CPPElectionForm;
    const auto isAnswered = [](const CIntField& field, int answer) { return [&field, answer] { return field == answer; }; };
    page.title("For taxpayers aged 65 to 70 who receive a CPP or QPP retirement pension");
    QuestionLayout wages = page.questions({10, 2});
    wages.note(QuestionOnCPT30);
    wages.row({2}).answer(f.fld_iCPT30Filed, Form::NeverStopped, "No, never").onlyIf([&f] { return f.questions().cpt30; })
        .tip(filled("This is also the answer if you took it back before %1.", TaxYear));
    wages.row({2}).answer(f.fld_iCPT30Filed, Form::StoppedBefore, filled("Yes, before %1, and that still held all year", TaxYear));
    wages.row({1, 1}).answer(f.fld_iCPT30Filed, Form::StoppedThisYear,
                             filled("Yes, in %1, to stop from the first day of this month on (1 to 12):", TaxYear))
        .amount(f.fld_CPT30_Month).onlyIf(isAnswered(f.fld_iCPT30Filed, Form::StoppedThisYear));
    wages.row({1, 1}).answer(f.fld_iCPT30Filed, Form::ResumedThisYear,
                             filled("Yes, before %1, but CPP was deducted again from the first day of this month on:", TaxYear))
        .amount(f.fld_CPT30_Month2).onlyIf(isAnswered(f.fld_iCPT30Filed, Form::ResumedThisYear));

    page.gap();
    page.title("Part 1 - Election to stop contributing to the Canada Pension Plan or revocation of a prior election");
    page.remark("If, in the tax year, you were 60 to 70 years of age, you received a CPP or QPP retirement pension, and you had employment"
                " and/or self-employment income, you were considered a CPP working beneficiary and you were required to make CPP"
                " contributions. However, if you were at least 65 years of age but under 70, you can elect to stop paying CPP"
                " contributions. With wages as well, only Form CPT30 stops contributions, also for the business.");
    page.remark(filled("To be valid, an election or revocation that begins in %1 must be filed on or before June 15, %2.", TaxYear,
                       TaxYear + 2));

    page.gap();
    QuestionLayout business = page.questions({9, 1, 2});
    business.note("If you want to make an election or revoke a prior election of stopping CPP contribution for self-employment income,"
                  " please answer how your last election or revocation on Schedule 8 or Form RC381 stands:");
    // A month that the other answer doesn't allow can still be taken out.
    business.row({3}).answer(f.fld_iSch8Filed, Form::NotStopped,
                             "There was no election to stop CPP contributions on self-employment income in effect in the tax year.")
        .onlyIf([&f] { return f.questions().box372 || f.questions().box374; })
        .tip("This counts for a business. Please answer the question about the CPT30 first.");
    business.row({1, 1, 1}).caption("I elect to stop contributing to the Canada Pension Plan on my self-employment earnings on the first"
                                    " day of the month that I entered in box 50372.").code("50372")
        .amount(f.fld_372).onlyIf([&f] {
            return f.questions().box372 && (f.fld_iSch8Filed == Form::NotStopped || f.fld_372.isPresent());
        });
    business.row({3}).answer(f.fld_iSch8Filed, Form::Stopped,
                             "There was an election to stop CPP contributions on self-employment income in effect for the tax year.")
        .tip("This counts for a business. Please answer the question about the CPT30 first.");
    business.row({1, 1, 1}).caption("I want to revoke an election made in a prior year to stop contributing to the Canada Pension Plan on"
                                    " my self-employment earnings and resume contributing on the first day of the month that I entered"
                                    " in box 50374.").code("50374").amount(f.fld_374).onlyIf([&f] {
        const bool mayResume = f.fld_iSch8Filed == Form::Stopped || f.fld_iCPT30Filed == Form::StoppedBefore;
        return f.questions().box374 && (mayResume || f.fld_374.isPresent());
    });
}
