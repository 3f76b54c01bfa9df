#include "statements/Statement.h"
#include <typeinfo>

/** Both percentages make 100, unless people type each. An original keeps its own. */
void Statement::SyncSharedData(const CTaxData_Form& spouses)
{
    if (typeid(spouses) != typeid(*this))
        return;
    const auto& theirs = static_cast<const Statement&>(spouses);
    const bool keepsShare = theirs.isCopy || theirs.fld_bOverwritePercentIfShared;
    std::set<const CField*> own = theirs.ownFields();
    own.insert(&theirs.activity.share);
    std::vector<const CField*> originals;
    theirs.eachField([&](const CField& field, const std::string&) { originals.push_back(&field); });
    auto original = originals.begin();
    eachField([&](CField& field, const std::string&) {
        if (!own.count(*original))
            field.copy(**original);
        ++original;
    });
    if (keepsShare)
        return;
    activity.share = 100 - theirs.activity.share;
    activity.share.keepResult();
}

void Statement::ChangeToNewYearData(bool keepValues)
{
    CTaxData_Form::ChangeToNewYearData(keepValues);
    if (!keepValues)
        startNextPeriod(activity);
}

std::set<const CField*> Statement::balances()
{
    Carryovers all;
    carryOver(all);
    std::set<const CField*> places;
    for (const Carryover& each : all)
        places.insert(&each.opening);
    return places;
}

void Statement::WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing)
{
    WriteXmlFileHeader(pass, filing);
    WriteFreeData(pass, filing);
    WriteXmlFileTrailer(pass, filing);
}

void Statement::askForOwners(const ReportIf& reportIf, const char* place, int pageOfSpouse)
{
    double owned = activity.share;
    const CField* free = nullptr;
    for (const Owner& owner : owners()) {
        owned += owner.percent;
        free = free || !owner.percent.isZero() ? free : &owner.lastName;
    }
    const bool mayBeSpouses = isCoupledReturn() && !fld_bSpouseHasCopy;
    constexpr double LostByRounding = 0.05;                 // three owners type 33.33 each
    if (!free || !exceeds(100, owned + LostByRounding))
        return;
    reportIf(mayBeSpouses, fld_bSpouseHasCopy,
             "Please enter %s who owns the rest, or mark on page %d that your spouse owns a part.", place, pageOfSpouse);
    reportIf(!mayBeSpouses, *free, "Please enter who owns the rest, with their percentages.");
}

const CField& Statement::shareToCorrect(const std::vector<Owner>& partners) const
{
    if (isCoupledReturn() && concernsSpouse() && !fld_bOverwritePercentIfShared)
        return fld_bOverwritePercentIfShared;               // without which a couple owns all of it, whatever the others have
    const CFloatField* toCorrect = &activity.share;
    for (const Owner& partner : partners)
        toCorrect = partner.percent.isEntered() && !isCopy ? &partner.percent : toCorrect;
    return *toCorrect;
}

void Statement::checkShares(const ReportIf& reportIf, const std::vector<Owner>& partners, double least, const char* wrongTotal) const
{
    double total = activity.share;
    for (const Owner& partner : partners)
        total += partner.percent;
    reportIf(exceeds(least, total) || exceeds(total, 100), shareToCorrect(partners), wrongTotal);
    for (const Owner& partner : partners)
        reportIf(partner.hasName() && partner.percent.isZero(), partner.percent,
                 "Please enter the percentage of each owner, or take them out of the list.");
    reportIf(activity.share.isZero(), activity.share, "Please enter your own percentage, which is 100 without other owners.");
}

void Statement::checkPercentages(const ReportIf& reportIf, const std::vector<Owner>& partners, const ActivityTexts& texts) const
{
    checkShares(reportIf, partners, 0, "The total of partners' ownership percentage is more than 100%.");
    for (const Owner& partner : partners) {
        if (!partner.percent.isPresent())
            continue;
        reportIf(partner.lastName.IsEmptyIfRemoveBlank(), partner.lastName,
                 "Partner's first or last name, or business name is missing at row %d.", partner.row);
        constexpr int Longest = 30;
        const CStringField* const tooLong =
            firstOf({&partner.firstName, &partner.lastName}, [](const CStringField& name) { return name.value.size() > Longest; });
        if (texts.longNameOfPartner)
            reportIf(tooLong, texts.longNameOfPartner, partner.row);
    }
}
