#include "statements/Statement.h"
#include <typeinfo>

/** Both percentages make 100, unless people type each. An original keeps its own. */
void Statement::SyncSharedData(const CTaxData_Form& spouses)
{
    if (typeid(spouses) != typeid(*this))
        return;
    const auto& theirs = static_cast<const Statement&>(spouses);
    const bool keepsShare = theirs.isCopy || theirs.fld_bOverwritePercentIfShared;
    std::set<const CField*> own = ownFields();
    own.insert(&activity.share);
    std::vector<const CField*> originals;
    theirs.eachField([&](const CField& field, const std::string&) { originals.push_back(&field); });
    auto original = originals.begin();
    eachField([&](CField& field, const std::string&) {
        if (!own.count(&field))
            field.copy(**original);
        ++original;
    });
    if (keepsShare)
        return;
    activity.share.forgetEntry();                           // a stored entry would count as typed
    activity.share = 100 - theirs.activity.share;
    activity.share.keepResult();
}

void Statement::ChangeToNewYearData(bool keepValues)
{
    Carryovers all;
    carryOver(all);
    CTaxData_Form::ChangeToNewYearData(keepValues);
    if (keepValues)
        return;
    for (const Carryover& each : all) {
        each.opening = each.closing;
        if (!isZero(each.closing))
            each.opening.enter();
    }
    startNextPeriod(activity);
}
