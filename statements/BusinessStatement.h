#pragma once
#include "statements/CapitalCost.h"
#include "statements/Deductions.h"
#include "statements/EligiblePersons.h"
#include "statements/Equity.h"
#include "statements/HomeOffice.h"
#include "statements/InternetActivities.h"
#include "statements/PropertyArea.h"
#include "statements/Vehicle.h"

/** What the statements of a business or profession, of a farm and of a fishing boat have in common. */
class WRENFOLD_API BusinessStatement : public Statement {
public:
    std::vector<Owner> owners() override { return ownersIn(partners); }
    void ChangeToNewYearData(bool keepValues) override;

    // Identification
    FIELD(CStringField, fld_name, .maxLength = 80);
    FIELD(CStringField, fld_SIN, .maxLength = 10);
    FIELD(CDateField, fld_beginperiod, .initial = QDate(TaxYear, 1, 1));
    FIELD(CDateField, fld_endperiod, .initial = QDate(TaxYear, 12, 31));
    FIELD(CBoolField, fld_bLastYear, .yearly = true);       // of the business
    FIELD(CStringField, fld_GSTNumber, .maxLength = 20);
    FIELD(CStringField, fld_industrycode, .maxLength = 6);
    FIELD(CProvinceField, fld_iProv);
    FIELD(CStringField, fld_postcode, .maxLength = 10);
    FIELD(CStringField, fld_partnerID, .maxLength = 9);
    FIELD(CStringField, fld_preparer, .maxLength = 160);
    FIELD(CPercentField, fld_percentowner, .initial = 100, .decimals = 4, .yearly = false);
    InternetActivities internet{this};

    // This person's net income
    FIELD(CFloatField, fld_9974, .line = 9974);             // GST/HST rebate
    FIELD(CFloatField, fld_9943, .line = 9943);
    FIELD(CFloatField, fld_9945, .line = 9945);
    FIELD(CFloatField, fld_9946, .line = 9946);
    Deductions deductions{this};
    HomeOffice home{this};

    Rows<Partner, 4> partners{this};
    Equity equity{this};
    CapitalCost capitalCost{this};                          // Area A
    EligiblePersons eligiblePersons{this};
    Rows<Vehicle, 3> vehicles{this};

protected:
    /** Without a street, no address is checked or filed. */
    BusinessStatement(ENUMTYPE_FORM kind, CStringField& name, const CStringField& taxShelterNumber,
                      const CStringField* street = nullptr, const CStringField* town = nullptr)
        : Statement(kind, {name, fld_GSTNumber, fld_industrycode, fld_partnerID, &taxShelterNumber, street, town,
                           street ? &fld_postcode : nullptr, fld_beginperiod, fld_endperiod, fld_percentowner, fld_bLastYear},
                    {fld_name, fld_SIN}) {}

    void settleEntries();
    /** Area A, with the equipment that was bought, and the income of all partners before allowance. */
    void calculateAllowance(std::span<const Property> bought, double income);

    /** Where a statement has its lines between the income of all partners and line 9943. */
    struct OwnIncome {
        CFloatField &share, &withAdditions, &adjusted;
    };
    /** What this person has of it, up to line 9946, and what the partners have. The share may be typed instead. */
    void calculateOwnIncome(const OwnIncome& own, double ofAll, double additions, bool isTyped = false);

    void carryOver(Carryovers& all) override;
    std::set<const CField*> ownFields() const override;
    /** Asks for what is missing or stands there twice. The lines are those of interest, and of other income, which recapture belongs to. */
    void askForDetails(const ReportIf& reportIf, const CFloatField& interest, const CFloatField& otherIncome,
                       std::initializer_list<std::span<const Property>> bought);

private:
    void askForInterest(const ReportIf& reportIf, const CFloatField& interest) const;
    void askForPrivatePart(const ReportIf& reportIf) const;
    bool drivesPeople() const { return activity.industryCode.value.startsWith("485"); }             // in taxis, limousines and buses
    /** Whether people have taken it off what they added to the class. */
    bool isPrivatePartTakenOff(std::span<const Property> bought) const;
};
