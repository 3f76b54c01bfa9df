#include "corvane/Checkers.h"
#include "corvane/Texts.h"
#include <gtest/gtest.h>

TEST(Checkers, TellGoodTextsFromBad)
{
    const struct {
        bool (*check)(const QString&);
        std::vector<const char*> good, bad;
    } cases[] = {
        {CheckName, {"", "Ann", "Mary-Jo O'Neil", "Zoë", "Ng"}, {"Ann.", " Ann", "A/B", "Ann & Bob", "R2D2", "Ann\n"}},
        {CheckSIN, {"046454286", "130692544"}, {"", "046454287", "046 454 286", "04645428", "04645428é"}},
        {isNumericStr, {"", "0071"}, {"12 34", "12-34", "12a", "٣"}},
        {CheckCAPostCode, {"K1A 0B1"}, {"", "K1A0B1", "1KA 0B1", "K1A 0B1 ", "K1A 0B"}},
        {CheckUSPostCode, {"90210", "90210-1234"}, {"", "9021", "K1A 0B1", "90210-12"}},
        {CheckAddress, {"", "12 Main St", "5-1200, rue Ste-Catherine O", "12 rue du Marche\u0301"}, {"#5 Main", "12 Main St.", " 12 Main"}},
        {CheckAddrCO, {"", "Ann Li"}, {"c/o Ann!"}},
        {CheckCityName, {"", "St. John's", "Montréal", "100 Mile House", "Saint-Louis-du-Ha! Ha!"}, {"100", "Toronto/ON", "-Toronto"}},
        {checkEmail, {"ann@example.ca", "a.b+c@mail.example.org"}, {"", "ann", "ann@example", "ann@@example.ca", "a n@example.ca"}},
        {ChkPhoneStrHasSomething, {"(416)-5550123", "(4"}, {"", "()-", "(000)-0000000"}},
        {CheckPhoneFlatEditNumber, {"(416)-5550123", "416 555 0123"}, {"(416)-555012", "(016)-5550123", "()-"}},
        {CheckGSTAccountNumber, {"123456789RT0001"}, {"", "123456789", "123456789rt0001", "123456789RP0001"}},
        {CheckTaxShelterNumber, {"TS123456"}, {"", "123456", "TS12345", "ts123456"}},
        {CheckPartnershipNumber, {"123456789"}, {"", "12345678", "HA1234567"}},
        {CheckPartnershipIDOrFileID, {"123456789", "HA1234567"}, {"", "H12345678", "12345678"}},
    };
    for (size_t i = 0; i < std::size(cases); ++i) {
        for (const char* text : cases[i].good)
            EXPECT_TRUE(cases[i].check(text)) << i << ": " << text;
        for (const char* text : cases[i].bad)
            EXPECT_FALSE(cases[i].check(text)) << i << ": " << text;
    }
}

TEST(Checkers, PutWhatPeopleTypeIntoShape)
{
    const struct {
        QString (*shape)(const QString&);
        std::vector<const char*> typed;
        const char* shaped;                     // null for what stays as it is
    } cases[] = {
        {shapeSIN, {"046 454 286", "046-454-286", "046454286"}, "046454286"},
        {shapeSIN, {"", "046 454 28", "046 454 286 x", "0464542861"}, nullptr},
        {shapeCAPostCode, {"k1a0b1", "K1A-0B1", "K1a  0b1"}, "K1A 0B1"},
        {shapeCAPostCode, {"", "k1", "k1a 0b", "k1a 0b1 2", "90210"}, nullptr},
        {shapeBusinessNumber, {"123456789 rt 0001", "123456789-RT0001"}, "123456789RT0001"},
        {shapeBusinessNumber, {"", "123456789 RT", "Elm Goods"}, nullptr},
        {shapeAddress, {"12 Main St.", " 12 Main St"}, "12 Main St"},
        {shapeYearAndMonth, {"24-09", "2024/09", "202409", "24/9", "2024-9", "2409"}, "24-09"},
        {shapeYearAndMonth, {"", "2024", "24-13", "September", "249"}, nullptr},
    };
    for (const auto& [shape, typed, shaped] : cases) {
        for (const char* text : typed)
            EXPECT_EQ(shape(text), shaped ? shaped : text);
    }
}

TEST(Addresses, AreThoseOfOneHouseHoweverTheyAreWritten)
{
    const char* const home = "12 Elm Street";
    for (const char* same : {"12 ELM ST", "12  elm st.", "Apt. 3, 12 Elm Street", "3-12 Elm St, Ottawa", "12B Elm Street", "#3 12, Elm St"})
        EXPECT_TRUE(isSameHouse(home, same)) << same;
    for (const char* other : {"", "112 Elm Street", "12 Elmwood Drive", "Elm Street", "12", "14 Elm Street Apt 12"})
        EXPECT_FALSE(isSameHouse(home, other)) << other;
    EXPECT_TRUE(isSameHouse("1208 4th Avenue", "1208 4TH AVE"));
    EXPECT_FALSE(isSameHouse("1208 4th Avenue", "1208 5th Avenue"));
    EXPECT_TRUE(isSameHouse("Rose Cottage", "rose  cottage"));
    EXPECT_FALSE(isSameHouse("", ""));
}

TEST(Checkers, KnowTheProvinceOfAPostalCode)
{
    const auto& codes = CPostCodeInfo::GetInstance();
    EXPECT_TRUE(codes.IsPostCodeFromProv("H3Z", Quebec));
    EXPECT_TRUE(codes.IsPostCodeFromProv("x0a", Nunavut));
    EXPECT_TRUE(codes.IsPostCodeFromProv("X1A", NorthwestTerritories));
    EXPECT_FALSE(codes.IsPostCodeFromProv("H3Z", Ontario));
    EXPECT_TRUE(codes.IsPostCodeFromProv("", Ontario));
    EXPECT_TRUE(codes.IsPostCodeFromProv("H3Z", ENUMTYPE_PROVINCE(0)));
}
