#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** An infirm dependant of line 30450. What the return's table of dependants tells of them is shown with the claim. */
struct InfirmDependantClaim : FieldRow {
    using FieldRow::FieldRow;
    FIELD(CDependantField, fld_idxInfirmDep, .named = "fld_idxInfirmDep*");
    FIELD(CStringField, fld_InfirmDep_lastname, .maxLength = 40);
    FIELD(CStringField, fld_InfirmDep_firstname, .maxLength = 40);
    FIELD(CStringField, fld_InfirmDep_addr, .maxLength = 80);
    FIELD(CDateField, fld_InfirmDep_birthdate);
    FIELD(CStringField, fld_InfirmDep_relationship, .maxLength = 20);
    FIELD(CFloatField, fld_InfirmDep_netincome);
    FIELD(CStringField, fld_InfirmDep_infirmity, .maxLength = 20);
    FIELD(CBoolField, fld_InfirmDep_overwrite, .yearly = true);
    FIELD(CFloatField, fld_InfirmDep_claim);                        // all that is possible, or less as typed
};

/** Schedule 5: amounts for a spouse or common-law partner and for dependants. */
class WRENFOLD_API TaxData_Sch5 : public CTaxData_Form {
public:
    TaxData_Sch5();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    const CField* placeOf(int line) const override;
    int Calculate01();
    void Warning(std::list<CString>& messages) override;
    int Validate(unsigned char mode, std::list<CString>& messages) override;
    void WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing) override;
    void ChangeToNewYearData(bool keepValues) override;

    /** Copies what the return tells of the chosen dependants. */
    void SyncDependantInfo();

    // Dependants go by their number in the return's table. One without a date of birth counts as an adult.

    int getDepAge(int dependant) const;                             // at the end of the year
    bool IsEligibleForDepAmount(int dependant) const;               // line 30400
    bool IsEligibleForInfirmDepAmount(int dependant) const;         // line 30450
    bool IsClaimedInfirmDependant(int row) const;
    /** Only provinces know such a dependant. */
    bool existsOneDepNetIncLessThanAnAmountAndNotClaimedForF305(double) const { return false; }

    bool choseInfirm() const;                                       // people have chosen somebody, or nobody, for line 30450
    bool canClaimDependant() const;                                 // on line 30400
    bool canClaimCaregiverAmount() const;                           // ... with the amount for an infirm one

    // The taxpayer's situation
    FIELD(CBoolField, fld_ws_ReconcileOrLivingApart, .yearly = true);       // line 30400 is open to the taxpayer despite a spouse
    FIELD(CDateField, fld_ws_maritalchange_date, .yearly = true);           // from the return

    // Line 30300: spouse or common-law partner
    FIELD(CBoolField, fld_ws_303_apply, .formerly = "fld_303_apply");
    FIELD(CBoolField, fld_5522_print, .yearly = true);              // the marital status changed, on the next date
    FIELD(CDateField, fld_maritalchange_date_5522, .yearly = true);
    FIELD(CFloatField, fld_303_BaseAmt);
    FIELD(CBoolField, fld_ws_5109_apply);                           // the spouse is infirm
    FIELD(CFloatField, fld_51090, .line = 51090);
    FIELD(CFloatField, fld_after_51090);
    FIELD(CFloatField, fld_SpouseIncomeLine236);
    FIELD(CFloatField, fld_30300, .line = 30300);

    // Line 30400: eligible dependant
    FIELD(CDependantField, fld_idxDep);
    FIELD(CStringField, fld_ws_lastDep);                            // who was chosen last, by number and name,
    FIELD(CStringField, fld_ws_lastDepBorn, .since = 66107);        // and by number and date of birth
    FIELD(CBoolField, fld_5529_print, .yearly = true);              // the marital status changed, on the next date
    FIELD(CDateField, fld_maritalchange_date_5529, .yearly = true);
    FIELD(CStringField, fld_eqspouse_last_name, .maxLength = 40);
    FIELD(CStringField, fld_eqspouse_first_name, .maxLength = 40);
    FIELD(CStringField, fld_eqspouse_sin, .maxLength = 12);         // nine digits, which people type with blanks between them
    FIELD(CStringField, fld_eqspouse_addr, .maxLength = 80);
    FIELD(CDateField, fld_eqspouse_birthdate);
    FIELD(CStringField, fld_eqspouse_relationship, .maxLength = 20);
    FIELD(CIntField, fld_eqspouse_bInfirm, .initial = -1);          // yes, no
    FIELD(CFloatField, fld_eqspouse_baseamount);
    FIELD(CBoolField, fld_ws_bF30400FCA);                           // the dependant is infirm
    FIELD(CFloatField, fld_5110, .line = 51100);
    FIELD(CFloatField, fld_5110_after);
    FIELD(CFloatField, fld_eqspouse_netincome, .line = 51106);
    FIELD(CFloatField, fld_eqspouse_claim);

    // Line 30425: caregiver amount for the infirm spouse or eligible dependant
    FIELD(CFloatField, fld_F304BaseAmount);
    FIELD(CFloatField, fld_F304NetIncome);
    FIELD(CFloatField, fld_F304Line3);
    FIELD(CFloatField, fld_F304Line4);
    FIELD(CFloatField, fld_F304Line5);
    FIELD(CIntField, fld_ws_iF304Use303or305);                      // 303 for the spouse, 305 for the dependant, 0 for nobody

    // Line 30450: caregiver amount for other infirm dependants
    FIELD(CFloatField, fld_InfirmDep_BaseAmount_print);
    Rows<InfirmDependantClaim, 3> infirmDependants{this};
    FIELD(CFloatField, fld_InfirmDep_claim);
    FIELD(CFloatField, fld_5112, .line = 51120, .decimals = 0);     // how many of them have a claim

    // ==== Not stored: what the host sets before each calculation, as it fills the spouse's net income

    // The days that count, out of those of the year
    double dBaseRatioNum = 1;                                       // for the basic personal amount
    double dCaregiverRatioNum = 1;                                  // for the amounts of lines 30425 and 30450, and their limits
    double dIncomeRatioNum = 1;                                     // for net incomes, and for the claims of these two lines
    double dRatioDenom = 1;

    bool bMaritalStatusChanged = false;                             // in the tax year
    bool bSpouseAtYearEnd = false;
    bool bSpouseAmountAllowed = false;                              // there was a spouse in the year
    double dBasicPersonalAmount = 0;                                // for the whole year
    double dDepF185Amount = 0;                                      // child care benefit that counts as the eligible dependant's income

    double dEligibleDepNetIncome = 0;                               // a result: for the whole year

private:
    void settleClaims();
    void forgetFormerDependant();
    void calculateSpouse();
    void calculateDependant();
    void calculateInfirmDependants();
    void calculateCaregiver();
    double partOfYear(double days) const { return div(days, dRatioDenom, 0); }
};
