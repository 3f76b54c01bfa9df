#include "corvane/ReturnInfo.h"

namespace {

/** Whoever has no date of birth is an adult, however old. */
bool isBetween(const _OneDependantInfoStru& dependant, int lowest, int highest)
{
    const bool hasNoLimit = highest == 0;
    if (!dependant.birthDate.IsValid())
        return dependant.isPresent() && hasNoLimit;
    return dependant.age() >= lowest && (hasNoLimit || dependant.age() <= highest);
}

}

const std::vector<QString>& globalRelationships()
{
    static const std::vector<QString> names = {"Son", "Daughter", "Father", "Mother", "Grandfather", "Grandmother", "Grandson",
                                               "Granddaughter", "Brother", "Sister", "Nephew", "Niece", "Uncle", "Aunt", "Other"};
    return names;
}

const std::vector<QString>& infirmityTypes()
{
    static const std::vector<QString> names = {"", "Infirm", "Disabled"};
    return names;
}

int DependantInfoStruct::GetDepChildrenNumberBetweenAges_Infirm(int lowest, int highest, bool onlyInfirm) const
{
    return int(std::count_if(dependants.begin(), dependants.end(), [=](const _OneDependantInfoStru& dependant) {
        return isBetween(dependant, lowest, highest) && dependant.isChild() && (!onlyInfirm || dependant.IsInfirmOrDisabled());
    }));
}

int DependantInfoStruct::GetDepNumberBetweenAgesAndRelation(int lowest, int highest, int relation) const
{
    return int(std::count_if(dependants.begin(), dependants.end(), [=](const _OneDependantInfoStru& dependant) {
        return isBetween(dependant, lowest, highest) && dependant.relationship == relation;
    }));
}

const _OneDependantInfoStru* DependantInfoStruct::find(const _OneDependantInfoStru& person) const
{
    const bool isFirstNameEnough = person.birthDate.IsValid() && !person.firstName.IsEmptyIfRemoveBlank();     // which twins don't share
    const auto nameOf = [isFirstNameEnough](const _OneDependantInfoStru& who) {
        const QString name = isFirstNameEnough ? QString(who.firstName.value) : who.fullName();
        return name.simplified().toCaseFolded();
    };
    const auto isSame = [&](const _OneDependantInfoStru& other) {
        return other.isPresent() && other.birthDate.value == person.birthDate && nameOf(other) == nameOf(person);
    };
    const auto found = std::find_if(dependants.begin(), dependants.end(), isSame);
    return found == dependants.end() ? nullptr : &*found;
}

void DependantInfoStruct::ValidateAndCorrectDepIndex(int& number) const
{
    const bool isKnown = number >= 1 && number <= dependants.end() - dependants.begin() && dependants[number].isPresent();
    number = isKnown ? number : 0;
}

void DependantInfoStruct::add(const _OneDependantInfoStru& person)
{
    const auto free = std::find_if(dependants.begin(), dependants.end(), [](const auto& each) { return !each.isPresent(); });
    if (find(person) || free == dependants.end())
        return;
    const size_t perRow = fields().size() / Most;
    for (size_t i = 0; i < perRow; ++i)
        fields()[perRow * (free->number - 1) + i]->show(*person.owner->fields()[perRow * (person.number - 1) + i]);
}
