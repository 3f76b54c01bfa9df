#include "core/T1.h"

namespace {

/** On that day of the tax year. */
int ageOn(const CDateField& birth, int month, int day)
{
    if (!birth.IsValid())
        return -1;
    const QDate& date = birth;
    const bool isBeforeBirthday = date.month() > month || (date.month() == month && date.day() > day);
    return ageAtEndOfYear(birth) - isBeforeBirthday;
}

}

// Ages

int TaxData_T1New::GetAge() const { return ageAtEndOfYear(fld_DOB); }
int TaxData_T1New::GetSpouseAge() const { return ageAtEndOfYear(fld_DOBSpouse); }

int TaxData_T1New::GetAgeOnDate(int, int month, int day) const { return ageOn(fld_DOB, month, day); }

int TaxData_T1New::ageReached() const
{
    const QDate& death = fld_DOD;
    return DiedInTaxYear() ? ageOn(fld_DOB, death.month(), death.day()) : GetAge();
}

int TaxData_T1New::spouseAgeReached() const
{
    const QDate& death = fld_ws_maritalchg_date;
    return IsWidowedInTaxYear() && death.isValid() ? ageOn(fld_DOBSpouse, death.month(), death.day()) : GetSpouseAge();
}

int TaxData_T1New::GetBirthMonth() const { return fld_DOB.value.month(); }

// The couple

bool TaxData_T1New::HasSpouse() const { return fld_nMaritalStatus == Married || fld_nMaritalStatus == CommonLaw; }
bool TaxData_T1New::lacksSpousesData() const
{
    return m_bHasSpouseInfo && !isCoupledReturn() && !fld_bSpouseNonResident && fld_SinNumOfSpouse.IsEmptyIfRemoveBlank();
}
bool TaxData_T1New::lacksSpousesReturn() const
{
    return !isCoupledReturn() && !fld_bSpouseNonResident && (HasSpouse() || IsWidowedInTaxYear());
}
bool TaxData_T1New::CanClaimSpouse() const { return fld_nMaritalStatus != Single && (HasSpouse() || fld_m_bMarritalChange); }
bool TaxData_T1New::IsWidowedInTaxYear() const { return fld_nMaritalStatus == Widowed && fld_m_bMarritalChange; }
bool TaxData_T1New::canClaimSch2() const { return HasSpouse() || IsWidowedInTaxYear() || fld_m_bSepLess90Days; }

bool TaxData_T1New::canNotOverwriteSpouseAgeAmount() const
{
    return !(IsSpouseImmigrant() || IsSpouseEmigrant()) || isCoupledReturn();
}

double TaxData_T1New::getSpouseNetIncForSpouseCredit(bool afterEntry) const
{
    const double splitIncome = fld_ws_spouseinc.fld_5368;           // which net income leaves out
    if (!shouldProrateAsImmigrant())
        return m_dSpouseNetIncome + splitIncome;
    return atLeastZero((afterEntry ? fld_ws_spouseinc.fld_5263.value : m_dSpouseNetIncome) + splitIncome);
}

// Death, bankruptcy, entry and departure

bool TaxData_T1New::KnowDeceasedDate() const { return fld_DOD.getYear() > 1899; }
bool TaxData_T1New::IsDeceased() const { return fld_DOD.IsValid() && fld_DOD.getYear() >= 1800 && fld_DOD.getYear() <= TaxYear; }

bool TaxData_T1New::DiedInTaxYear() const { return isInTaxYear(fld_DOD); }

bool TaxData_T1New::IsDeceasedForEfileReporting() const
{
    return fld_DOD.IsValid() && fld_DOD.getYear() >= 1900 && fld_DOD.getYear() <= TaxYear + 1;
}

bool TaxData_T1New::IsBankruptInTaxYear() const { return isInTaxYear(fld_BankruptDate); }
bool TaxData_T1New::IsBankrupt() const { return fld_bBankrupt && IsBankruptInTaxYear(); }
bool TaxData_T1New::IsPostBankrupt() const { return fld_bPostBankrupt && fld_BankruptDate.getYear() >= TaxYear; }

bool TaxData_T1New::covers(const QDate& day) const
{
    return fld_bBankrupt ? day < fld_BankruptDate : !fld_bPostBankrupt || day >= fld_BankruptDate;
}

int TaxData_T1New::GetBankruptDaysInTaxYear() const
{
    if (!fld_bBankrupt && !fld_bPostBankrupt)
        return daysInTaxYear();
    int days = 0;
    for (QDate day(TaxYear, 1, 1); day.year() == TaxYear; day = day.addDays(1))
        days += covers(day);
    return days;
}

int TaxData_T1New::GetBankruptMonthsInTaxYear() const
{
    if (!fld_bBankrupt && !fld_bPostBankrupt)
        return 12;
    if (!IsBankruptInTaxYear())
        return 0;
    const QDate& bankruptcy = fld_BankruptDate;
    return fld_bBankrupt ? bankruptcy.month() - (bankruptcy.day() == 1) : 13 - bankruptcy.month();
}

bool TaxData_T1New::IsImmigrant() const { return isInTaxYear(fld_DOEntry); }
bool TaxData_T1New::IsEmmigrant() const { return isInTaxYear(fld_DODepart); }
bool TaxData_T1New::IsSpouseImmigrant() const { return isInTaxYear(fld_SpouseDOEntry); }
bool TaxData_T1New::IsSpouseEmigrant() const { return isInTaxYear(fld_SpouseDODepart); }

bool TaxData_T1New::shouldProrateAsImmigrant() const
{
    if (!IsImmigrant() && !IsEmmigrant())
        return false;
    constexpr double NearlyAll = 0.899999;
    const double fromCanada = fld_ws_15000.fld_5292, all = fromCanada + fld_ws_15000.fld_5293;
    return isZero(all) || fromCanada / all < NearlyAll;
}

// Programs

int TaxData_T1New::getBill51AmountK() const
{
    const int monthsAfterDeath = DiedInTaxYear() ? 12 - fld_DOD.value.month() : 0;
    if (GetAge() == 70)
        return std::min(monthsAfterDeath, 12 - GetBirthMonth());
    return GetAge() > 70 ? 12 : monthsAfterDeath;
}

bool TaxData_T1New::isDonorInfoNeeded() const
{
    return fld_iTaxProv == BritishColumbia || fld_iTaxProv == Nunavut || fld_iTaxProv == Ontario;
}

bool TaxData_T1New::isProvEligibleForCAI() const
{
    switch (fld_iTaxProv) {
    case Alberta: case Manitoba: case NewBrunswick: case Newfoundland: case NovaScotia: case Ontario: case Saskatchewan: return true;
    default: return false;
    }
}

bool TaxData_T1New::isEligibleForCAI() const
{
    const bool diedBeforeFirstPayment = fld_DOD.getYear() == TaxYear + 1 && fld_DOD.IsBefore(QDate(TaxYear + 1, 4, 1));
    if (!isProvEligibleForCAI() || IsDeceased() || diedBeforeFirstPayment)
        return false;
    const DependantInfoStruct& table = *GetDepInfo();
    return HasSpouse() || table.GetDepNumberBetweenAgesAndRelation(0, 0, Son) + table.GetDepNumberBetweenAgesAndRelation(0, 0, Daughter) > 0
           || GetAge() > 17;
}

bool TaxData_T1New::hasOEPTCDependant() const
{
    const auto& all = GetDepInfo()->dependants;
    return std::any_of(all.begin(), all.end(), [](const _OneDependantInfoStru& dependant) {
        return dependant.birthDate.IsValid() && dependant.age() < 18;
    });
}

bool TaxData_T1New::isCPT30AnswerNeeded() const
{
    return ageReached() >= 65 && GetAge() <= 70 && (fld_ws_5540.isPresent() || fld_ws_5566.isPresent());
}

bool TaxData_T1New::isClaimAllowed(ENUMTYPE_PROVINCE, int line) const
{
    switch (line) {
    case 45350:
        return GetAge() >= 26 && GetAge() <= 65 && !IsEmmigrant() && (!IsImmigrant() || fld_DOEntry == QDate(TaxYear, 1, 1));
    case 62140:
        return getMainTaxProvince() == Ontario && !IsBankrupt() && !IsImmigrant()
               && (!IsEmmigrant() || fld_DODepart == QDate(TaxYear, 12, 31));
    case 62410: return getMainTaxProvince() == NovaScotia && !IsEmmigrant();
    default: return true;
    }
}

// Names and addresses

bool TaxData_T1New::hasPostalCode() const
{
    return !fld_bUseForeignAddr || QStringList{"", "CAN", "USA"}.contains(fld_CountryCode3.GetTrimedString(), Qt::CaseInsensitive);
}

void TaxData_T1New::ConstructFullName(CString& name) const { name = fld_FirstName.value + ' ' + fld_LastName.value; }

void TaxData_T1New::ConstructCityProvPostCode(CString& line) const
{
    line = fld_LargerCity;
    if (!line.isEmpty())
        line += ", ";
    if (!fld_bUseForeignAddr && fld_iProvResidence > 0 && fld_iProvResidence <= Yukon)
        line += Global_Provs_Info[fld_iProvResidence].code;
    if (!line.isEmpty() && !line.endsWith(' '))
        line += ' ';
    line += fld_PostCode.value;
}

void TaxData_T1New::GetFullAddressWithoutPostcode(int mode, CString& address) const
{
    constexpr int WithoutCareOf = 10, WithoutBox = 11;
    address.Empty();
    if (mode != WithoutCareOf && !fld_AddrCareOf.IsEmptyIfRemoveBlank())
        address += "c/o " + fld_AddrCareOf.value + ',';
    if (mode != WithoutBox && !fld_Addr_RR.IsEmptyIfRemoveBlank())
        address += " RR " + fld_Addr_RR.value;
    if (mode != WithoutBox && !fld_LargerPOBox.IsEmptyIfRemoveBlank())
        address += " PO Box " + fld_LargerPOBox.value;
    if (!fld_Addr.value.isEmpty())
        address += ' ' + fld_Addr.value;
    if (mode < WithoutCareOf) {
        CString cityLine;
        ConstructCityProvPostCode(cityLine);
        address += (address.isEmpty() ? "" : ", ") + cityLine;
    }
    address = address.simplified();
}

void TaxData_T1New::clearSpouseInfo()
{
    fld_SinNumOfSpouse = fld_FirstNameOfSpouse = fld_LastNameOfSpouse = CString();
    fld_DOBSpouse.setZero();
    fld_SpouseDOEntry.setZero();
    for (auto* amount : {&fld_ws_spouseinc.fld_SpouseIncomeLine236, &fld_ws_spouseinc.fld_5368, &fld_ws_spouseinc.fld_SpouseIncomeLine260,
                         &fld_SpouseUUCB, &fld_SpouseUCCBRepayment})
        *amount = 0;
    m_dSpouseNetIncome = 0;
}

void TaxData_T1New::SyncWithSpouseMailingAddr(const TaxData_T1New* spouse)
{
    static constexpr CStringField TaxData_T1New::*texts[] = {
        &TaxData_T1New::fld_Addr, &TaxData_T1New::fld_AddrCareOf, &TaxData_T1New::fld_Addr_RR, &TaxData_T1New::fld_LargerPOBox,
        &TaxData_T1New::fld_LargerCity, &TaxData_T1New::fld_Province, &TaxData_T1New::fld_PostCode, &TaxData_T1New::fld_Phone,
        &TaxData_T1New::fld_CountryCode3, &TaxData_T1New::fld_USAStateCode2};
    for (const auto text : texts)
        (this->*text).copy(spouse->*text);
    fld_bUseForeignAddr.copy(spouse->fld_bUseForeignAddr);
    fld_iProvResidence.copy(spouse->fld_iProvResidence);            // which may only be proposed
    if (fld_DateOfMove.IsZero())                                    // one may have followed the other
        fld_DateOfMove.copy(spouse->fld_DateOfMove);
}
