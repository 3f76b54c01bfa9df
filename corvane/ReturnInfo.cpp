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
    static const std::vector<QString> names = {"", "Infirm", "Disabled (T2201)"};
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
    if (!person.isPresent())
        return nullptr;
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

void DependantInfoStruct::add(const _OneDependantInfoStru& person)
{
    const auto free = std::find_if(dependants.begin(), dependants.end(), [](const auto& each) { return !each.isPresent(); });
    if (person.isPresent() && !find(person) && free != dependants.end()) {
        *free = person;
        free->netIncome.copy(person.netIncome);             // of which 0 is an answer, too
        free->address.copy(person.address);                 // which may only be proposed,
        free->province.copy(person.province);               // as this is
    }
}

const _OneDependantInfoStru& DependantInfoStruct::chosen(int number) const
{
    static const struct : FieldOwner {
        _OneDependantInfoStru row{this, 0};
    } nobody;
    const bool isKnown = number >= 1 && number <= Most && dependants[number].isPresent();
    return isKnown ? dependants[number] : nobody.row;
}

void DependantInfoStruct::ValidateAndCorrectDepIndex(int& number) const { number = chosen(number).number; }
