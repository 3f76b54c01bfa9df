#pragma once
#include "statements/Activity.h"
#include <set>

/**
 * The statement of a business, of property that is rented out, of farming or fishing. Whoever owns it with others states their
 * percentage of it. If one of them is the spouse, each has a copy once somebody asks for it.
 */
class WRENFOLD_API Statement : public CTaxData_Form {
public:
    const Activity activity;

    bool IsShared() const override { return exceeds(100, activity.share); }
    bool concernsSpouse() const override { return IsShared() && fld_bSpouseHasCopy; }
    bool hasShare() const override { return fld_bSpouseHasCopy && activity.share.isPresent(); }
    void SyncSharedData(const CTaxData_Form& spouses) override;
    void GetDisplayName(CString& caption) override { caption = activity.name; }
    void ChangeToNewYearData(bool keepValues) override;

    FIELD(CBoolField, fld_bSpouseHasCopy, .since = 66106);
    FIELD(CBoolField, fld_bOverwritePercentIfShared);               // otherwise both percentages make 100

protected:
    struct Carryover {
        const CFloatField& closing;
        CFloatField& opening;                                       // next year's
    };

    Statement(ENUMTYPE_FORM kind, const Activity& activity) : CTaxData_Form(kind), activity(activity) {}
    virtual std::vector<Carryover> carryovers() = 0;
    /** What a copy doesn't take over from the spouse's, besides the percentage. */
    virtual std::set<const CField*> ownFields() const = 0;
};
