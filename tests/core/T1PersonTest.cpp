#include "tests/core/SampleReturn.h"
#include <gtest/gtest.h>

namespace {

using Return = TaxData_T1New;

const QDate NoDate, January1(2024, 1, 1), March1(2024, 3, 1), December31(2024, 12, 31), NextYear(2025, 1, 1);

}

TEST(T1Person, HasAnAge)
{
    const struct {
        QDate birth;
        int age, onJune30;
        bool isUnder18, isAbove18, isNotUnder65, isNotUnder70;
    } cases[] = {
        {NoDate, -1, -1, true, false, false, false},
        {{2007, 1, 1}, 17, 17, true, false, false, false},
        {{2006, 6, 30}, 18, 18, false, false, false, false},
        {{2005, 7, 1}, 19, 18, false, true, false, false},
        {{1960, 1, 1}, 64, 64, false, true, false, false},
        {{1959, 12, 31}, 65, 64, false, true, true, false},
        {{1954, 6, 1}, 70, 70, false, true, true, true},
    };
    for (const auto& [birth, age, onJune30, isUnder18, isAbove18, isNotUnder65, isNotUnder70] : cases) {
        Return t1;
        t1.fld_DOB = t1.fld_DOBSpouse = birth;
        EXPECT_EQ(t1.GetAge(), age);
        EXPECT_EQ(t1.GetSpouseAge(), age);
        EXPECT_EQ(t1.GetAgeOnDate(2030, 6, 30), onJune30) << age;
        EXPECT_EQ(t1.GetBirthMonth(), birth.month()) << age;
        EXPECT_EQ(t1.IsAgeUnder18(), isUnder18) << age;
        EXPECT_EQ(t1.IsAgeAbove18(), isAbove18) << age;
        EXPECT_EQ(t1.IsAgeNotUnder65(), isNotUnder65) << age;
        EXPECT_EQ(t1.IsAgeNotUnder70(), isNotUnder70) << age;
        EXPECT_EQ(t1.IsSpouseAgeNotUnder65(), isNotUnder65) << age;
        EXPECT_EQ(t1.IsSpouseAgeNotUnder18(), !isUnder18) << age;
        EXPECT_EQ(t1.ageReached(), age);
        EXPECT_EQ(t1.spouseAgeReached(), age);
        t1.fld_nMaritalStatus = Return::Widowed;
        t1.fld_m_bMarritalChange = true;
        t1.fld_DOD = t1.fld_ws_maritalchg_date = QDate(TaxYear, 6, 30);
        EXPECT_EQ(t1.ageReached(), onJune30);
        EXPECT_EQ(t1.spouseAgeReached(), onJune30);
    }
}

TEST(T1Person, MayClaimForASpouse)
{
    const struct {
        int status;
        bool hasChanged, isBrieflySeparated;
        bool hasSpouse, canClaimSpouse, isWidowed, canClaimTransfers;
    } cases[] = {
        {-1, false, false, false, false, false, false},
        {-1, true, false, false, true, false, false},
        {Return::Married, false, false, true, true, false, true},
        {Return::CommonLaw, true, false, true, true, false, true},
        {Return::Widowed, false, false, false, false, false, false},
        {Return::Widowed, true, false, false, true, true, true},
        {Return::Divorced, true, false, false, true, false, false},
        {Return::Separated, true, true, false, true, false, true},
        {Return::Single, true, false, false, false, false, false},
        {Return::Single, true, true, false, false, false, true},
    };
    for (const auto& [status, hasChanged, isBrieflySeparated, hasSpouse, canClaimSpouse, isWidowed, canClaimTransfers] : cases) {
        Return t1;
        t1.fld_nMaritalStatus = status;
        t1.fld_m_bMarritalChange = hasChanged;
        t1.fld_m_bSepLess90Days = isBrieflySeparated;
        EXPECT_EQ(t1.HasSpouse(), hasSpouse) << status;
        EXPECT_EQ(t1.CanClaimSpouse(), canClaimSpouse) << status;
        EXPECT_EQ(t1.IsWidowedInTaxYear(), isWidowed) << status;
        EXPECT_EQ(t1.canClaimSch2(), canClaimTransfers) << status;
        EXPECT_EQ(t1.canClaimT1032(), canClaimTransfers) << status;
    }
}

TEST(T1Person, HasAReturnForEachSideOfABankruptcy)
{
    enum Side { Neither, Before, After };
    const struct {
        Side side;
        QDate bankruptcy;
        int days, months;
        bool isBankrupt = false, isPostBankrupt = false;
    } cases[] = {
        {Neither, March1, 366, 12},
        {Before, March1, 60, 2, true},
        {Before, {2024, 3, 15}, 74, 3, true},
        {Before, NoDate, 0, 0},
        {Before, NextYear, 366, 0},
        {After, March1, 306, 10, false, true},
        {After, {2024, 3, 15}, 292, 10, false, true},
        {After, NoDate, 366, 0},
        {After, NextYear, 0, 0, false, true},
    };
    for (const auto& [side, bankruptcy, days, months, isBankrupt, isPostBankrupt] : cases) {
        Return t1;
        t1.fld_bBankrupt = side == Before;
        t1.fld_bPostBankrupt = side == After;
        t1.fld_BankruptDate = bankruptcy;
        const std::string what = std::to_string(side) + ' ' + bankruptcy.toString(Qt::ISODate).toStdString();
        EXPECT_EQ(t1.GetBankruptDaysInTaxYear(), days) << what;
        EXPECT_EQ(t1.GetBankruptMonthsInTaxYear(), months) << what;
        EXPECT_EQ(t1.IsBankrupt(), isBankrupt) << what;
        EXPECT_EQ(t1.IsPostBankrupt(), isPostBankrupt) << what;
    }
}

TEST(T1Person, HasCreditsForThePartOfTheYearInCanada)
{
    const struct {
        QDate entry, departure;
        double fromCanada, fromAbroad;
        bool isProrated;
        double spouseAfterEntry, spouseOverall;
    } cases[] = {
        {NoDate, {2023, 12, 31}, 0, 100, false, -300, -300},
        {March1, NoDate, 900, 100, false, -300, -300},
        {March1, NoDate, 899, 101, true, 400, 0},
        {NoDate, March1, 0, 0, true, 400, 0},
        {March1, NoDate, 50, -50, true, 400, 0},
    };
    for (const auto& [entry, departure, fromCanada, fromAbroad, isProrated, spouseAfterEntry, spouseOverall] : cases) {
        Return t1;
        t1.fld_DOEntry = entry;
        t1.fld_DODepart = departure;
        t1.fld_ws_15000.fld_5292 = fromCanada;
        t1.fld_ws_15000.fld_5293 = fromAbroad;
        t1.m_dSpouseNetIncome = -300;
        t1.fld_ws_spouseinc.fld_5263 = 400;
        EXPECT_EQ(t1.shouldProrateAsImmigrant(), isProrated) << fromCanada;
        EXPECT_EQ(t1.getSpouseNetIncForSpouseCredit(true), spouseAfterEntry) << fromCanada;
        EXPECT_EQ(t1.getSpouseNetIncForSpouseCredit(false), spouseOverall) << fromCanada;
    }
}

TEST(T1Person, HasADateOfDeath)
{
    const struct {
        QDate death;
        bool isKnown, isDeceased, isDeceasedWhenFiling, getsCarbonRebate;
    } cases[] = {
        {NoDate, false, false, false, true},
        {{1899, 12, 31}, false, true, false, false},
        {December31, true, true, true, false},
        {{2025, 3, 31}, true, false, true, false},
        {{2025, 4, 1}, true, false, true, true},
        {{2026, 1, 1}, true, false, false, true},
    };
    for (const auto& [death, isKnown, isDeceased, isDeceasedWhenFiling, getsCarbonRebate] : cases) {
        Return t1;
        t1.fld_iTaxProv = Ontario;
        t1.fld_DOB = QDate(1980, 1, 1);
        t1.fld_DOD = death;
        const std::string what = death.toString(Qt::ISODate).toStdString();
        EXPECT_EQ(t1.KnowDeceasedDate(), isKnown) << what;
        EXPECT_EQ(t1.IsDeceased(), isDeceased) << what;
        EXPECT_EQ(t1.IsDeceasedForEfileReporting(), isDeceasedWhenFiling) << what;
        EXPECT_EQ(t1.isEligibleForCAI(), getsCarbonRebate) << what;
    }
}

TEST(T1Person, CountsMonthsForBill51)
{
    const struct {
        QDate birth, death;
        int months;
    } cases[] = {
        {{1953, 12, 31}, NoDate, 12},
        {{1954, 3, 1}, NoDate, 0},
        {{1954, 3, 1}, {2024, 9, 30}, 3},
        {{1954, 11, 1}, {2024, 9, 30}, 1},
        {{1974, 11, 1}, {2024, 9, 30}, 3},
        {{1974, 11, 1}, NextYear, 0},
        {NoDate, NoDate, 0},
    };
    for (const auto& [birth, death, months] : cases) {
        Return t1;
        t1.fld_DOB = birth;
        t1.fld_DOD = death;
        EXPECT_EQ(t1.getBill51AmountK(), months) << birth.year() << ' ' << death.year();
    }
}

TEST(T1Person, MayClaimALine)
{
    constexpr int Training = 45350, OntarioCredits = 62140, NovaScotiaCredits = 62410;
    const struct {
        int line;
        ENUMTYPE_PROVINCE province;
        int age;
        QDate entry, departure;
        bool isAllowed;
    } cases[] = {
        {26600, Alberta, 10, March1, March1, true},
        {Training, Alberta, 25, NoDate, NoDate, false},
        {Training, Alberta, 26, NoDate, NoDate, true},
        {Training, Alberta, 65, NoDate, NoDate, true},
        {Training, Alberta, 66, NoDate, NoDate, false},
        {Training, Alberta, 40, January1, NoDate, true},
        {Training, Alberta, 40, {2024, 1, 2}, NoDate, false},
        {Training, Alberta, 40, NoDate, December31, false},
        {OntarioCredits, Ontario, 40, NoDate, December31, true},
        {OntarioCredits, Ontario, 40, NoDate, {2024, 12, 30}, false},
        {OntarioCredits, Ontario, 40, January1, NoDate, false},
        {OntarioCredits, Quebec, 40, NoDate, NoDate, false},
        {NovaScotiaCredits, NovaScotia, 40, March1, NoDate, true},
        {NovaScotiaCredits, NovaScotia, 40, NoDate, December31, false},
        {NovaScotiaCredits, Ontario, 40, NoDate, NoDate, false},
    };
    for (const auto& [line, province, age, entry, departure, isAllowed] : cases) {
        SampleReturn sample;
        sample.info.province = province;
        sample.t1.fld_DOB = QDate(TaxYear - age, 7, 1);
        sample.t1.fld_DOEntry = entry;
        sample.t1.fld_DODepart = departure;
        EXPECT_EQ(sample.t1.isClaimAllowed(province, line), isAllowed) << line << " at " << age << " in " << province;
    }
    SampleReturn bankrupt;
    bankrupt.t1.fld_bBankrupt = true;
    bankrupt.t1.fld_BankruptDate = March1;
    EXPECT_FALSE(bankrupt.t1.isClaimAllowed(Ontario, OntarioCredits));
}

TEST(T1Person, IsAskedWhatTheProvinceNeeds)
{
    std::vector<int> donors, carbonRebates;
    for (int province = 0; province <= Yukon + 1; ++province) {
        Return t1;
        t1.fld_iTaxProv = province;
        if (t1.isDonorInfoNeeded())
            donors.push_back(province);
        if (t1.isProvEligibleForCAI())
            carbonRebates.push_back(province);
    }
    EXPECT_EQ(donors, (std::vector<int>{BritishColumbia, Nunavut, Ontario}));
    EXPECT_EQ(carbonRebates, (std::vector<int>{Alberta, Manitoba, NewBrunswick, Newfoundland, NovaScotia, Ontario, Saskatchewan}));
}

TEST(T1Person, MayHaveChildren)
{
    const struct {
        int ownAge, childsAge;
        bool hasChildUnder18, getsCarbonRebate;
    } cases[] = {{17, -1, false, false}, {17, 0, true, true}, {18, -1, false, true}, {40, 17, true, true}, {40, 18, false, true}};
    for (const auto& [ownAge, childsAge, hasChildUnder18, getsCarbonRebate] : cases) {
        SampleReturn sample;
        sample.t1.fld_iTaxProv = Ontario;
        sample.t1.fld_DOB = QDate(TaxYear - ownAge, 1, 1);
        if (childsAge >= 0) {
            _OneDependantInfoStru& child = sample.info.dependants.dependants[2];
            child.firstName = CString("Ivy");
            child.birthDate = QDate(TaxYear - childsAge, 1, 1);
            child.relationship = Daughter;
        }
        EXPECT_EQ(sample.t1.hasOEPTCDependant(), hasChildUnder18) << ownAge << ' ' << childsAge;
        EXPECT_EQ(sample.t1.isEligibleForCAI(), getsCarbonRebate) << ownAge << ' ' << childsAge;
    }
}

TEST(T1Person, ElectsOnContributionsWhileDrawingAPension)
{
    const struct {
        int age;
        double months, benefit;
        bool isAsked;
    } cases[] = {{64, 12, 9000, false}, {65, 1, 0, true}, {70, 0, 9000, true}, {71, 12, 9000, false}, {67, 0, 0, false}};
    for (const auto& [age, months, benefit, isAsked] : cases) {
        Return t1;
        t1.fld_DOB = QDate(TaxYear - age, 1, 1);
        t1.fld_ws_5540 = months;
        t1.fld_ws_5566 = benefit;
        EXPECT_EQ(t1.isCPT30AnswerNeeded(), isAsked) << age;
    }
}

TEST(T1Person, ElectsOnlyWithSelfEmploymentIncome)
{
    Return t1;
    t1.fld_DOB = QDate(TaxYear - 67, 1, 1);
    t1.fld_ws_5540 = 12;
    t1.fld_122 = 500;
    for (const int selector : {0, 1, 2, 3, 4}) {
        t1.m_bCPT30FieldsAllowed = false;
        EXPECT_EQ(t1.isField372Allowed(selector), selector == 0) << selector;
        EXPECT_EQ(t1.isField374Allowed(selector), selector == 1) << selector;
        t1.m_bCPT30FieldsAllowed = true;
        EXPECT_EQ(t1.isField372Allowed(selector), selector == 0 || selector == 2 || selector == 3) << selector;
        EXPECT_EQ(t1.isField374Allowed(selector), selector >= 1 && selector <= 3) << selector;
    }
    t1.fld_135 = -500;
    EXPECT_FALSE(t1.isField372Allowed(0));
    EXPECT_EQ(t1.getSelfEmploymentIncomeWithoutLoss(), 500);
    EXPECT_FALSE(t1.HasSelfEmploymentIncome2(0));
    t1.m_nSelfEmpFormCount[4] = 1;
    EXPECT_TRUE(t1.HasSelfEmploymentIncome2(0));
}

TEST(T1Person, ContributesOnSelfEmploymentAndPartnerships)
{
    const struct {
        int age;
        double selfEmployment, partnership;
    } cases[] = {{18, 654321, 0}, {19, 54301, 600020}};
    for (const auto& [age, expectedSelfEmployment, expectedPartnership] : cases) {
        Return t1;
        t1.fld_DOB = QDate(TaxYear - age, 1, 1);
        t1.fld_ws_PlacementAgency_Income = 9e6;
        t1.fld_135 = 9e6 + 1;
        t1.fld_137 = 20;
        t1.fld_139 = 300;
        t1.fld_141 = 4000;
        t1.fld_143 = 5e4;
        t1.fld_122 = 6e5;
        t1.m_dSelfEmpIncomeForCPPAdjust = 20;
        double selfEmployment = 1, partnership = 1;
        t1.getSelfEmploymentIncomeForCPP(selfEmployment, partnership);
        EXPECT_EQ(selfEmployment, expectedSelfEmployment) << age;
        EXPECT_EQ(partnership, expectedPartnership) << age;
    }
}

TEST(T1Person, GivesAnswersThatGoTogether)
{
    const struct {
        const char* what;
        void (*answer)(Return&);
        bool (*isSettled)(const Return&);
        ENUMTYPE_PROVINCE province = Ontario;
    } cases[] = {
        {"an address in Canada", [](Return& t1) { t1.fld_USAStateCode2 = "NY"; },
         [](const Return& t1) { return t1.fld_USAStateCode2.value.isEmpty() && t1.fld_CountryCode3.value == "CAN"; }},
        {"... in France", [](Return& t1) { t1.fld_bUseForeignAddr = true, t1.fld_CountryCode3 = "FRA"; },
         [](const Return& t1) { return t1.fld_PostCode.value.isEmpty() && t1.fld_CountryCode3.value == "FRA"; }},
        {"... in a country yet to be typed", [](Return& t1) { t1.fld_bUseForeignAddr = true, t1.fld_CountryCode3 = ""; },
         [](const Return& t1) { return t1.fld_PostCode.value == "M5V 2T6"; }},
        {"a typed c/o", [](Return& t1) { t1.fld_AddrCareOf = "c/o: Ann Oak", t1.fld_Addr = " C/O 12 Elm Street"; },
         [](const Return& t1) { return t1.fld_AddrForPrint.value == "c/o Ann Oak, 12 Elm Street"; }},
        {"the same home", [](Return& t1) { t1.fld_iHomeAddrSameAsMailAddr = Return::Yes; },
         [](const Return& t1) { return t1.fld_iProvOtherThanMailAddr == Ontario; }},
        {"notices by e-mail",
         [](Return& t1) { t1.fld_ws_TPEmail.fld_bAgreeTPEmail = true, t1.fld_ws_TPEmail.fld_TPEmail1 = "a@b.ca"; },
         [](const Return& t1) { return t1.fld_TPEmail.value == "a@b.ca"; }},

        {"a wedding", [](Return& t1) { t1.fld_m_bMarritalChange = true, t1.fld_ws_maritalchg_date = QDate(2020, 5, 6); },
         [](const Return& t1) { return t1.fld_ws_maritalchg_date == QDate(2020, 5, 6); }},
        {"no wedding", [](Return& t1) { t1.fld_ws_maritalchg_date = March1; },
         [](const Return& t1) { return t1.fld_ws_maritalchg_date.IsZero(); }},
        {"no spouse", [](Return& t1) { t1.fld_bSpouseSelfEmp = t1.fld_bSpouseNonResident = true; },
         [](const Return& t1) { return !t1.fld_bSpouseSelfEmp && !t1.fld_bSpouseNonResident; }},
        {"a spouse", [](Return& t1) { t1.fld_nMaritalStatus = Return::Married, t1.fld_m_bSepLess90Days = true; },
         [](const Return& t1) { return !t1.fld_m_bSepLess90Days; }},

        {"the return before a bankruptcy",
         [](Return& t1) { t1.fld_bBankrupt = t1.fld_bPostBankrupt = t1.fld_m_bRefundTransfer = true; },
         [](const Return& t1) { return !t1.fld_bPostBankrupt && !t1.fld_m_bRefundTransfer; }},
        {"no bankruptcy", [](Return& t1) { t1.fld_BankruptDate = March1, t1.fld_PostBankruptNetIncome = 5; },
         [](const Return& t1) { return t1.fld_BankruptDate.IsZero() && t1.fld_PostBankruptNetIncome.isZero(); }},
        {"a beneficiary of the living", [](Return& t1) { t1.fld_ws_bTaxBnfry = true, t1.fld_ws_52080 = 5; },
         [](const Return& t1) { return !t1.fld_ws_bTaxBnfry && t1.fld_ws_52080.isZero(); }},

        {"no citizen", [](Return& t1) { t1.fld_nCitizen = Return::No, t1.fld_nElectoral = Return::Yes; },
         [](const Return& t1) { return t1.fld_nElectoral == Return::NotAnswered; }},
        {"Quebec", [](Return& t1) { t1.fld_nCliActInc = t1.fld_ws_DM_ForQC = true, t1.fld_nOrganDonor = Return::Yes; },
         [](const Return& t1) {
             return t1.fld_iTaxProv == Quebec && !t1.fld_nCliActInc && !t1.fld_ws_DM_ForQC
                    && t1.fld_nOrganDonor == Return::NotAnswered;
         }, Quebec},
        {"one community of the Northwest Territories", [](Return& t1) { t1.fld_iDeline = t1.fld_iTlicho = Return::Yes; },
         [](const Return& t1) { return t1.fld_iDeline == Return::Yes && t1.fld_iTlicho == Return::NotAnswered; },
         NorthwestTerritories},
        {"the other", [](Return& t1) { t1.fld_iDeline = Return::No, t1.fld_iDelineCitizen = t1.fld_iTlicho = Return::Yes; },
         [](const Return& t1) { return t1.fld_iDeline == Return::NotAnswered && t1.fld_iDelineCitizen == Return::NotAnswered; },
         NorthwestTerritories},
        {"a First Nation of Yukon", [](Return& t1) { t1.fld_iFirstNation = 4; },
         [](const Return& t1) { return t1.fld_FirstNationName.value == "Kluane First Nation"; }, Yukon},
        {"none of them", [](Return& t1) { t1.fld_iFirstNation = 99; },
         [](const Return& t1) { return t1.fld_iFirstNation == 0 && t1.fld_FirstNationName.value.isEmpty(); }, Yukon},
        {"no settlement land",
         [](Return& t1) { t1.fld_iIsYTFirstNation = Return::No, t1.fld_iFirstNation = 4, t1.fld_iCitizenSelfGov = 0; },
         [](const Return& t1) { return t1.fld_iFirstNation == 0 && t1.fld_iCitizenSelfGov == Return::NotAnswered; }, Yukon},
    };
    for (const auto& [what, answer, isSettled, province] : cases) {
        SampleReturn sample;
        sample.info.province = province;
        answer(sample.t1);
        sample.t1.CalculateTotalIncome(true);
        EXPECT_TRUE(isSettled(sample.t1)) << what;
    }
}

TEST(T1Person, TypesTheAmountsOfASpouseWhoCameOrLeft)
{
    const struct {
        QDate entry, departure;
        bool isCoupled, isFixed;
    } cases[] = {{NoDate, NoDate, false, true}, {March1, NoDate, false, false}, {NoDate, March1, false, false},
                 {March1, NoDate, true, true}};
    for (const auto& [entry, departure, isCoupled, isFixed] : cases) {
        SampleReturn sample;
        sample.info.isCoupled = isCoupled;
        sample.t1.fld_SpouseDOEntry = entry;
        sample.t1.fld_SpouseDODepart = departure;
        EXPECT_EQ(sample.t1.canNotOverwriteSpouseAgeAmount(), isFixed) << isCoupled;
    }
}

TEST(T1Person, HasANameAndAnAddress)
{
    SampleReturn sample;                                    // of 12 Elm Street, Toronto
    Return& t1 = sample.t1;
    CString text = "what stood there";
    t1.ConstructFullName(text);
    EXPECT_EQ(text, "Maple Birch");

    t1.fld_AddrCareOf = CString("Ann  Oak");
    t1.fld_Addr_RR = CString("2");
    t1.fld_LargerPOBox = CString("77");
    const std::pair<int, const char*> modes[] = {
        {9, "c/o Ann Oak, RR 2 PO Box 77 12 Elm Street, Toronto, ON M5V 2T6"},
        {10, "RR 2 PO Box 77 12 Elm Street"},
        {11, "c/o Ann Oak, 12 Elm Street"},
        {12, "c/o Ann Oak, RR 2 PO Box 77 12 Elm Street"},
    };
    for (const auto& [mode, address] : modes) {
        t1.GetFullAddressWithoutPostcode(mode, text);
        EXPECT_EQ(text.toStdString(), address);
    }

    for (auto* line : {&t1.fld_AddrCareOf, &t1.fld_Addr_RR, &t1.fld_LargerPOBox})
        *line = CString(" ");
    t1.fld_Addr = CString();
    t1.GetFullAddressWithoutPostcode(0, text);
    EXPECT_EQ(text, "Toronto, ON M5V 2T6");
    t1.fld_bUseForeignAddr = true;
    t1.ConstructCityProvPostCode(text);
    EXPECT_EQ(text, "Toronto, M5V 2T6");
    Return().ConstructCityProvPostCode(text);
    EXPECT_TRUE(text.isEmpty());
}

TEST(T1Person, TakesTheSpousesForeignAddress)
{
    SampleReturn own, spouse;
    spouse.t1.fld_bUseForeignAddr = true;
    spouse.t1.fld_Addr = CString("1 Main Street");
    spouse.t1.fld_LargerCity = CString("Buffalo");
    spouse.t1.fld_PostCode = CString("14201");
    spouse.t1.fld_CountryCode3 = CString("USA");
    spouse.t1.fld_USAStateCode2 = CString("NY");
    spouse.t1.fld_DateOfMove = March1;
    own.t1.SyncWithSpouseMailingAddr(&spouse.t1);
    spouse.t1.fld_DateOfMove = QDate(TaxYear, 8, 1);
    own.t1.SyncWithSpouseMailingAddr(&spouse.t1);
    EXPECT_EQ(own.t1.fld_DateOfMove.value, March1);         // one may have followed the other
    own.t1.CalculateTotalIncome(false);                     // which clears what doesn't go with the country
    CString address;
    own.t1.GetFullAddressWithoutPostcode(0, address);
    EXPECT_EQ(address, "1 Main Street, Buffalo, 14201");
    EXPECT_EQ(own.t1.fld_CountryCode3.value, "USA");
    EXPECT_EQ(own.t1.fld_USAStateCode2.value, "NY");
}

TEST(T1Person, ForgetsTheSpouse)
{
    Return t1, expected;
    for (auto* text : {&t1.fld_SinNumOfSpouse, &t1.fld_FirstNameOfSpouse, &t1.fld_LastNameOfSpouse, &t1.fld_FirstName})
        *text = CString("Maple");
    for (auto* date : {&t1.fld_DOBSpouse, &t1.fld_SpouseDOEntry, &t1.fld_SpouseDODepart})
        *date = March1;
    for (auto* amount : {&t1.fld_ws_spouseinc.fld_SpouseIncomeLine236, &t1.fld_ws_spouseinc.fld_5368,
                         &t1.fld_ws_spouseinc.fld_SpouseIncomeLine260, &t1.fld_SpouseUUCB, &t1.fld_SpouseUCCBRepayment,
                         &t1.fld_spouse_RDSP_income})
        *amount = 5;
    t1.m_dSpouseNetIncome = 5;
    expected.fld_FirstName = CString("Maple");
    expected.fld_SpouseDODepart = March1;
    expected.fld_spouse_RDSP_income = 5;
    t1.clearSpouseInfo();
    EXPECT_FALSE(t1 != expected);
    EXPECT_EQ(t1.m_dSpouseNetIncome, 0);
}
