// What people typed on lines of the return before a slip or a form came that fills them.
#include "calculation/Advice.h"
#include "core/T1.h"
#include "corvane/Texts.h"
#include "schedules/Sch12.h"

namespace {

/** Some forms start with what was typed until people change it there, and what Schedule 12 lists may be left to the spouse. */
bool isSettled(const TaxReturn& own, const CFloatField& line)
{
    const auto& t1 = own.t1();
    return &line == &t1.fld_40427 || own.sourceOf(line)->kind == T1032
           || (&line == &t1.fld_31285 && isPresent(own.total(&TaxData_Sch12_2016::fld_2)));
}

void adviseOnForm(const TaxReturn& own, const CFloatField& line, int number, double typed, Advice& advice)
{
    const auto& t1 = own.t1();
    const FormKind source = own.sourceOf(line)->kind;
    const bool isWorkedOut = source == Sch8 || source == RC381 || source == T2204;              // where people enter no amounts
    if (isWorkedOut)
        advice.confirm(t1, line, "Line %1 was %2 as you typed it. Another form works it out now, as %3: please check that no slip or"
                                 " business income is missing.", number, dollars(typed), dollars(line));
    else if (line.isZero())
        advice.confirm(t1, line, "Line %1 was %2 as you typed it. Another form fills it now, and has no amount for it yet: please enter it"
                                 " there.", number, dollars(typed));
    else
        advice.confirm(t1, line, "Line %1 was %2 as you typed it. Another form fills it now, with %3: please enter there what is missing,"
                                 " or 0 if nothing is.", number, dollars(typed), dollars(line));
}

/** Of the line, or of the one whose worksheet has the amount; 0 for what the spouse's return tells. */
int numberOf(const CFloatField& amount, const std::string& storedName)
{
    constexpr int FirstOfFiveDigits = 10000;
    const size_t digits = storedName.find_first_of("0123456789");
    int number = amount.line || digits == storedName.npos ? amount.line : std::stoi(storedName.substr(digits));
    while (number > 0 && number < FirstOfFiveDigits)                        // as lines were called before they had five
        number *= 10;
    return number;
}

/** Beside the income from partnerships, a statement has the rest. */
bool isForStatement(const TaxData_T1New& t1, const CFloatField& line)
{
    return &line == &t1.fld_126 || &line == &t1.fld_141 || &line == &t1.fld_143;
}

/** What people copied from slips before they added those. */
void adviseOnSlip(const CTaxData_Form& form, const CFloatField& line, int number, Advice& advice)
{
    const QString name = number ? QString("Line %1").arg(number) : QString("An amount on %1").arg(nameOf(form.kind));
    if (exceeds(line.entry(), line))
        advice.confirm(form, line, "%1 was %2 as you typed it. Your slips fill it now, with %3: please add the slip that is missing, or"
                                   " confirm that none is.", name, dollars(line.entry()), dollars(line));
}

}

void adviseOnReplacedLines(const TaxReturn& own, const TaxReturn*, Advice& advice)
{
    const auto& t1 = own.t1();
    for (const TaxReturn::Entry& entry : own.forms()) {
        const CTaxData_Form& form = *entry.form;
        form.eachField([&](const CField& field, const std::string& storedName) {
            const auto* line = dynamic_cast<const CFloatField*>(&field);
            const CTaxData_Form* const source = line && line->isEntered() ? own.sourceOf(*line) : nullptr;
            if (!source)
                return;
            const bool isOnReturn = &form == &t1, isFromSlip = source->kind.family == FormKind::Slip;
            const int number = isOnReturn ? numberOf(*line, storedName) : line->line;
            const auto typed = own.displaced(*line);
            if (isFromSlip && !isForStatement(t1, *line))
                adviseOnSlip(form, *line, number, advice);
            else if (!isFromSlip && isOnReturn && number && typed && !isSettled(own, *line))
                adviseOnForm(own, *line, number, *typed, advice);
        });
    }
}
