#include "forms/investments/T1229.h"
#include "core/SupportingAmounts.h"
#include "core/TaxYear.h"
#include "corvane/Texts.h"

CTaxData_T1229::CTaxData_T1229() : CTaxData_Form(T1229) {}

namespace {

void claim(CFloatField& claimed, double most)
{
    claimed.atLeast(0);                                             // otherwise it would add to the income
    claimed.atMost(most);
}

}

void ResourcePool::calculate(double renounced, double otherDeductions, double rate)
{
    fld_line_5 = renounced + fld_line_3 + fld_line_4;               // 2
    fld_line_11 = otherDeductions + fld_line_9 + fld_line_10;       // 3
    fld_line_12 = fld_line_1 + fld_line_5 - fld_line_11;            // A
    fld_line_13 = atLeastZero(rate * fld_line_12);                  // 4
    claim(fld_line_14, fld_line_13);                                // B
    fld_bal_end = fld_line_12 - fld_line_14;
}

void AcceleratedIncentive::calculate(ResourcePool& pool, double renounced, double rate)
{
    fld_linec_total = renounced + fld_other;                        // C
    fld_cur = pool.fld_line_11;
    fld_total_redu = fld_2017 + fld_cur;                            // D
    fld_total_add = pool.fld_line_5;
    fld_acc_linec = fld_linec_total;
    fld_add_other = fld_total_add - fld_acc_linec;                  // E
    fld_lineF = atLeastZero(fld_total_redu - fld_add_other);        // F
    fld_bal = atLeastZero(fld_linec_total - fld_lineF);             // G
    fld_max = rate * fld_bal;                                       // 5
    claim(fld_claimed, fld_max);                                    // H
    pool.fld_bal_end = pool.fld_bal_end - fld_claimed;
}

int CTaxData_T1229::Calculate01()
{
    for (auto amount : {&RenouncedExpenses::fld_cee_renun, &RenouncedExpenses::fld_cee_assis, &RenouncedExpenses::fld_cde_renun,
                        &RenouncedExpenses::fld_cde_assis, &RenouncedExpenses::fld_exp_itc, &RenouncedExpenses::fld_exp_cmetc_itc})
        renounced.*amount = slips[1].*amount + slips[2].*amount + slips[3].*amount;

    fld_ccee_line_2 = renounced.fld_cee_renun;
    fld_ccde_line_2 = renounced.fld_cde_renun;
    fld_ccee_line_6 = renounced.fld_cee_assis;
    fld_ccde_line_6 = renounced.fld_cde_assis;
    ccee.calculate(fld_ccee_line_2, fld_ccee_line_6 + fld_ccee_line_7 + fld_ccee_line_8, 1);
    ccde.calculate(fld_ccde_line_2, fld_ccde_line_6, Tax::DevelopmentExpenses);
    ccogpe.calculate(0, 0, Tax::OilAndGasProperty);
    cde.calculate(ccde, fld_cde_after20181120, Tax::AcceleratedDevelopment);
    cogpe.calculate(ccogpe, 0, Tax::AcceleratedOilAndGasProperty);

    fld_part3_1 = ccee.fld_line_14 + ccde.fld_line_14 + ccogpe.fld_line_14 + cde.fld_claimed + cogpe.fld_claimed;
    fld_part3_4 = fld_part3_1 + fld_part3_2 + fld_other_expense;

    fld_part4_1 = renounced.fld_exp_itc;
    fld_part4_3 = atLeastZero(fld_part4_1 - fld_part4_2);
    fld_part4_cmetc_1 = renounced.fld_exp_cmetc_itc;
    fld_part4_cmetc_3 = atLeastZero(fld_part4_cmetc_1 - fld_part4_cmetc_2);
    return 0;
}

int CTaxData_T1229::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    askToReview(reportIf, fld_F224_supportfield, {&fld_F224_6765, &fld_F224_6786});
    return reportIf.count();
}

void CTaxData_T1229::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    askForAcceleratedExpenses(reportIf);
    askForClaims(reportIf);                                         // up to what follows from the others
    const bool isSettled = ccde.fld_line_10.isEntered() && ccde.fld_line_10.isZero();
    reportIf(exceeds(-ccogpe.fld_line_12, ccde.fld_line_10) && !isSettled, ccde.fld_line_10,
             "The negative balance of the CCOGPE on line A of Form T1229 reduces the CCDE: please include %s in its other deductions, or"
             " enter 0.", dollars(-ccogpe.fld_line_12).toUtf8().constData());
}

void CTaxData_T1229::askForClaims(const ReportIf& reportIf) const
{
    const struct {
        const CFloatField &claimed, &most;
        const char *line, *expenses;
    } claims[] = {{ccee.fld_line_14, ccee.fld_line_13, "B", "CCEE"}, {ccde.fld_line_14, ccde.fld_line_13, "B", "CCDE"},
                  {ccogpe.fld_line_14, ccogpe.fld_line_13, "B", "CCOGPE"}, {cde.fld_claimed, cde.fld_max, "H", "accelerated CDE"},
                  {cogpe.fld_claimed, cogpe.fld_max, "H", "accelerated COGPE"}};
    for (const auto& [claimed, most, line, expenses] : claims)
        reportIf(most.isPresent() && claimed.isBlank(), claimed,
                 "Please enter on line %s of Form T1229 what you claim of the %s, up to %s, or 0.", line, expenses,
                 dollars(most).toUtf8().constData());
}

void CTaxData_T1229::askForAcceleratedExpenses(const ReportIf& reportIf) const
{
    reportIf(renounced.fld_cde_renun.isPresent() && fld_cde_after20181120.isBlank(), fld_cde_after20181120,
             "Please enter above line C of Form T1229 how much of the %s of CDE was renounced under agreements entered into after November"
             " 20, 2018, or 0: you can claim more of it.", dollars(renounced.fld_cde_renun).toUtf8().constData());
    const struct {
        const AcceleratedIncentive& incentive;
        const ResourcePool& pool;
        const char *expenses, *poolName;
    } both[] = {{cde, ccde, "CDE", "CCDE"}, {cogpe, ccogpe, "COGPE", "CCOGPE"}};
    for (const auto& [incentive, pool, expenses, poolName] : both) {
        reportIf(incentive.fld_linec_total.isPresent() && pool.fld_line_1.isPresent() && incentive.fld_2017.isBlank(), incentive.fld_2017,
                 "Please enter above line D of Form T1229 how much %s you claimed in 2017, or 0.", expenses);
        reportIf(incentive.fld_2017.isPresent() && pool.fld_line_1.isBlank(), pool.fld_line_1,
                 "Please enter on line 1 of Form T1229 how much of the %s was left last year, or 0.", poolName);
    }
}

/** With a pool, or with an investment tax credit, which next year takes off the CCEE. */
bool CTaxData_T1229::ShouldBeImported(unsigned char, ENUMTYPE_PROVINCE)
{
    const auto amounts = {&ccee.fld_bal_end, &ccde.fld_bal_end, &ccogpe.fld_bal_end, &fld_part4_3, &fld_part4_cmetc_3};
    return std::any_of(amounts.begin(), amounts.end(), std::mem_fn(&CFloatField::isPresent));
}

/** A negative pool has been taxed, or has reduced the CCDE. */
void CTaxData_T1229::carryOver(Carryovers& all)
{
    for (ResourcePool* pool : {&ccee, &ccde, &ccogpe})
        all.push_back({atLeastZero(pool->fld_bal_end), pool->fld_line_1});
}
