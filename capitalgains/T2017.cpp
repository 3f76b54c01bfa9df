#include "capitalgains/T2017.h"

int TaxData_T2017New::Calculate01()
{
    fld_66844 = fld_b4_66831 + fld_66831;                           // line 5
    fld_B1 = fld_66843 - fld_66844;                                 // line 6
    fld_LineC = fld_66815 + fld_B1;                                 // line 7
    fld_Line9 = fld_LineC;
    fld_66850 = fld_Line11 + fld_66833;                             // line 13
    fld_LineE = fld_66883 - fld_66850;                              // line 14
    fld_15 = fld_Line9 + fld_LineE;
    fld_After_66920 = fld_66910 - fld_66920;                        // line 19
    fld_LineH = fld_66960 - fld_66990;                              // line 23
    fld_Line24 = fld_15 + fld_After_66920 - fld_66935 + fld_LineH;
    fld_Line24_1 = fld_Line24;                                      // line 25
    fld_67060 = fld_Line24_1 + fld_67030;                           // line 27

    fld_67055 = fld_28 + fld_66835;                                 // line 30
    fld_67056 = fld_31 + fld_66837;                                 // line 33
    fld_67059 = fld_67055 + fld_67056 + fld_67057 + fld_66839 + fld_67058;          // line 37
    return 0;
}

int TaxData_T2017New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(exceeds(fld_66848, fld_66815), fld_66848, "Field 66848 cannot be greater than field 66815.");
    reportIf(exceeds(fld_66905, fld_66850), fld_66905, "Field 66905 cannot be greater than field 66850.");
    reportIf(!fld_66848.isZero() && fld_66815.isZero(), fld_66815,
             "There should be an amount in field 66815 since there is an amount in field 66848.");
    reportIf(!fld_66905.isZero() && fld_66883.isZero(), fld_66883,
             "There should be an amount in field 66883 since there is an amount in field 66905.");
    for (const auto& [part, total] : {std::pair{&fld_66831, &fld_66844}, {&fld_66833, &fld_66850}, {&fld_66835, &fld_67055},
                                      {&fld_66837, &fld_67056}})
        reportIf(!part->isZero() && total->isZero(), *part, "Field %d requires an amount in field %d.", part->line, total->line);
    return reportIf.count();
}

void TaxData_T2017New::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(!fld_66848.isZero(), fld_66848,
             "Please confirm that last year's return had an amount in field 66848 of Form T2017, too.");

    const struct {
        const CFloatField &lastYears, &thisYears;
        int line;
    } reserves[] = {{fld_66843, fld_b4_66831, 3}, {fld_66883, fld_Line11, 11}, {fld_66910, fld_66920, 18}, {fld_66960, fld_66990, 22}};
    for (const auto& [lastYears, thisYears, line] : reserves)
        reportIf(lastYears.isPresent() && thisYears.isBlank(), thisYears,
                 "Last year's reserve is a gain now: please enter on line %d of Form T2017 what you reserve again, or 0.", line);
}

void TaxData_T2017New::WriteNetfile(unsigned char, NetfileGenObjParamStru& filing)
{
    for (auto* amount : {&fld_66815, &fld_66843, &fld_66831, &fld_66844, &fld_66848, &fld_66883, &fld_66833, &fld_66850, &fld_66905,
                         &fld_66910, &fld_66920, &fld_66935, &fld_66960, &fld_66990, &fld_67030, &fld_67060, &fld_66835, &fld_67055,
                         &fld_66837, &fld_67056, &fld_67057, &fld_66839, &fld_67058, &fld_67059})
        NETFILE_DOLLAR_FIELD_Func(amount->line, *amount, filing);
}

/** This year's reserves of both periods are the next one's reserves of last year. */
void TaxData_T2017New::carryOver(Carryovers& all)
{
    all.push_back({fld_66844 + fld_67055, fld_66843});
    all.push_back({fld_66850 + fld_67056, fld_66883});
    all.push_back({fld_66920 + fld_67057, fld_66910});
    all.push_back({fld_66990 + fld_67058 + fld_66935 + fld_66839, fld_66960});      // transfers have no such line of their own
}
