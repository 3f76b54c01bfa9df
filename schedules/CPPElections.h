#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

class LineLayout;

/**
 * From the age of 65 on, people with a retirement pension may stop contributing to the Canada Pension Plan (CPP), and resume: with Form
 * CPT30 on their wages, with Schedule 8 or Form RC381 on a business. Both forms begin with this.
 */
class WRENFOLD_API CPPElectionForm : public CTaxData_Form {
public:
    enum OnWages { StoppedThisYear, ResumedThisYear, NeverStopped, StoppedBefore };         // fld_iCPT30Filed
    enum OnBusiness { NotStopped, Stopped };                                                // fld_iSch8Filed, as of last year

    // Months are those from whose first day on it holds.
    FIELD(CIntField, fld_iCPT30Filed, .initial = NotAnswered, .yearly = true);
    FIELD(CFloatField, fld_CPT30_Month, .decimals = 0);             // to stop
    FIELD(CFloatField, fld_CPT30_Month2, .decimals = 0);            // to resume
    FIELD(CIntField, fld_iSch8Filed, .initial = NotAnswered, .yearly = true);
    FIELD(CFloatField, fld_372, .line = 50372, .decimals = 0);      // to stop
    FIELD(CFloatField, fld_374, .line = 50374, .decimals = 0);      // to resume

    int m_iLastMonth = 12;                  // that the plan covers: from the host, not stored

    /** What this person may answer, as the host tells the forms. */
    struct Questions {
        bool cpt30, box372, box374;
    };
    virtual Questions questions() const = 0;

    void Warning(std::list<CString>& messages) override;

    /** The lines of the return, as the last calculation left them. */
    virtual void getCPPRelatedAmounts(double& line30800, double& line44800, double& line22200, double& line22215, double& line31000,
                                      double& line42100) const = 0;

    // Whether a month in boxes 50372 and 50374 counts, by the other answers
    bool isF372Allowed() const { return questions().box372 && fld_iSch8Filed == NotStopped; }
    virtual bool isF374Allowed() const = 0;

protected:
    explicit CPPElectionForm(FormKind kind) : CTaxData_Form(kind) {}

    /** Keeps months within the year, and drops the answers to what isn't asked. */
    void settleAnswers();
    /** How many of these months contributions on wages are due in. */
    int monthsOnWages(int months) const;
    /** ... and on a business. */
    int monthsOnBusiness(int monthsOnWages) const;
    /**
     * A business that owes contributions for these months counts the earnings of as many. In a return for a part of the year all are from
     * that part and count whole, unless an election leaves out some of the months that the plan covers.
     */
    int monthsOfEarnings(int months, int coveredMonths, bool isForPartOfYear) const;
    /** Whether one of the two boxes decides about the business. */
    bool hasMonthOnBusiness() const;

    // The checks, in their order
    void checkWages(const ReportIf& reportIf) const;
    void checkBusiness(const ReportIf& reportIf) const;
    /** Asks for the month in box 50372, where a typed 0 answers as well, or for the answer that opens the box. */
    void askForMonthToStop(const ReportIf& reportIf, const char* question) const;

    // The records that both forms have
    static void fileWages(const CFloatField& paid, const CFloatField& secondPaid, const CFloatField& wages, NetfileGenObjParamStru& filing);
    static void fileAgencyIncome(const CFloatField& business, double ofYear, NetfileGenObjParamStru& filing);
    void fileMonths(NetfileGenObjParamStru& filing) const;

    /** A line of months that people may lower, but not raise. */
    static void settleMonths(CFloatField& line, CBoolField& isOverwritten, bool mayOverwrite, int months);

private:
    int monthsFrom(double month) const;
};

/** Sets out the questions, each month beside the answer that it belongs to. */
void electionQuestions(LineLayout& page, CPPElectionForm& form);

constexpr char QuestionOnCPT30[] = "Did you ask your employer to stop deducting CPP (Form CPT30)?";

/** On the months that the plan covers. */
constexpr char MonthsOfCPPTip[] = "This follows from your age, any disability pension and what you answered about Form CPT30. Where"
                                  " “overwrite” is open, you can tick it and enter fewer months.";
