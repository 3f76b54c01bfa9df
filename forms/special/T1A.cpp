#include "forms/special/T1A.h"

TaxData_T1ANew::TaxData_T1ANew() : CTaxData_Form(T1A) {}

std::array<TaxData_T1ANew::Carryback, 5> TaxData_T1ANew::carrybacks()
{
    return {{{"L", fld_f, {&fld_6625, &fld_6626, &fld_6627}, "M", fld_g, fld_NonCapLossEnd},
             {"N", fld_i, {&fld_6630, &fld_6631, &fld_6632}, "O", fld_j, fld_j1},
             {"P", fld_area5_1, {&fld_6648, &fld_6649, &fld_6650}, "Q", fld_area5_2, fld_area5_3},
             {"T", fld_CapLossAvailAdj, {&fld_66360, &fld_66370, &fld_66380}, "U", fld_o, fld_CapLossFrwd},
             {"W", fld_area4_1, {&fld_6642, &fld_6643, &fld_6644}, "X", fld_area4_2, fld_area4_3}}};
}

int TaxData_T1ANew::Calculate01()
{
    for (const Carryback& loss : carrybacks()) {
        for (CFloatField* applied : loss.applied)
            applied->atLeast(0);                                    // which would let another year take more
    }
    calculateNonCapitalLoss();
    calculateCapitalLoss();
    for (const Carryback& loss : carrybacks()) {
        const auto& [earliest, next, latest] = loss.applied;
        loss.subtotal = *earliest + *next + *latest;                // M, O, Q, U, X
        loss.left = loss.available - loss.subtotal;
    }
    fld_NonCapLossEnd.atLeast(0);                                   // the other parts show by how much too much is applied
    fld_j1.atLeast(0);
    fld_NetCapLossFrwd = div(fld_CapLossFrwd, fld_amt_s, 0);
    return 0;
}

void TaxData_T1ANew::calculateNonCapitalLoss()
{
    fld_TotalInc = fld_income_1 + fld_income_2 + fld_income_3 + fld_income_4 + fld_income_5 + fld_income_6 + fld_income_7 + fld_income_8
        + fld_income_14300 + fld_income_12700 + fld_income_14700 + fld_income_other;                            // A
    fld_NonCapLoss = fld_loss_1 + fld_loss_2 + fld_loss_3 + fld_loss_4 + fld_loss_5 + fld_loss_6 + fld_loss_7 + fld_loss_8
        + fld_loss_14300 + fld_loss_12701 + fld_loss_25300 + fld_loss_25395 + fld_loss_25400 + fld_loss_14 + fld_loss_fromF244
        + fld_loss_16 + fld_loss_17 + fld_loss_18;                                                              // B
    fld_NonCapLoss_1 = fld_NonCapLoss;                              // C
    fld_TotalInc_1 = fld_TotalInc;                                  // D
    fld_c = atLeastZero(fld_TotalInc_1 - fld_a1);                   // F
    fld_d = atLeastZero(fld_NonCapLoss_1 - fld_c);                  // G
    fld_h = atLeastZero(fld_h1 - fld_h2);                           // J
    fld_e = std::min(fld_d.value, fld_h.value);                     // K
    fld_f = fld_d - fld_e;                                          // L
    fld_i = fld_e;                                                  // N
}

void TaxData_T1ANew::calculateCapitalLoss()
{
    constexpr double RateOfEarlierYears = 50;                       // in percent, in each year since 2001
    fld_amt_s = div(RateOfEarlierYears, fld_amt_s_inclusion_rate, 0);                   // S
    fld_CapLossAvailAdj = atLeastZero(fld_CapLossAvail * fld_amt_s);                    // T
    double left = fld_CapLossAvailAdj;
    for (CFloatField* applied : {&fld_66360, &fld_66370, &fld_66380}) {
        applied->atMost(left);
        left -= *applied;
    }
}

int TaxData_T1ANew::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    for (const Carryback& loss : carrybacks()) {
        reportIf(exceeds(loss.subtotal, atLeastZero(loss.available)), *std::ranges::max(loss.applied, {}, &CFloatField::value),
                 "Please apply less to earlier years: line %s cannot be more than line %s.", loss.subtotalLine, loss.availableLine);
    }
    return reportIf.count();
}

void TaxData_T1ANew::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_CapLossAvail < 0, fld_CapLossAvail, "Please enter the net capital loss on line R without a minus sign.");
    const double entered = fld_66360.entry() + fld_66370.entry() + fld_66380.entry();
    reportIf(exceeds(entered, fld_CapLossAvailAdj), fld_66380,
             "You applied more than line T to earlier years, so that less of it counts. Please correct lines 66360 to 66380.");
    for (const Carryback& loss : carrybacks()) {
        const bool isDecided = std::ranges::any_of(loss.applied, [](const CFloatField* applied) { return !applied->isBlank(); });
        reportIf(loss.available.isPresent() && !isDecided, *loss.applied.back(),
                 "When all else is entered, please enter to which year the loss goes, or 0.");
        reportIf(loss.subtotal.isPresent() && loss.left.isPresent(), *loss.applied.back(),
                 "When all else is entered, please enter to which year the rest of the loss on line %s goes, or confirm that %s.",
                 loss.availableLine, isForLastReturn ? "no year can use it" : "it stays for later years");
    }
}

void TaxData_T1ANew::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    for (auto* applied : {&fld_6625, &fld_6626, &fld_6627, &fld_6630, &fld_6631, &fld_6632, &fld_66360, &fld_66370, &fld_66380,
                          &fld_6642, &fld_6643, &fld_6644, &fld_6648, &fld_6649, &fld_6650})
        NETFILE_DOLLAR_FIELD_Func(applied->line, *applied, filing);
}
