#include "corvane/Texts.h"
#include "statements/IndustryCodes.h"
#include "statements/agristability/FarmCodes.h"
#include "statements/agristability/T1163.h"

namespace {

using Form = TaxData_T1163New;

constexpr char NoCode[] = "00000000";                       // of who isn't in the programs yet

bool hasReserved(const CStringField& text) { return StringHasChars(text, ReservedCharacters); }

void checkContact(const ReportIf& reportIf, const Form& f)
{
    if (!f.fld_hasContact)
        return;
    reportIf(firstOf({&f.fld_contact_fn, &f.fld_contact_ln}, &CStringField::IsEmptyIfRemoveBlank),
             "Please complete contact person first name and last name.");
    reportIf(f.fld_iContactProv <= 0, f.fld_iContactProv, "The province of contact person is not answered.");
    const bool isPhoneRight = CheckPhoneFlatEditNumber(f.fld_contact_tel);
    const bool isFaxRight = !ChkPhoneStrHasSomething(f.fld_contact_fax) || CheckPhoneFlatEditNumber(f.fld_contact_fax);
    reportIf(!isPhoneRight || !isFaxRight, isPhoneRight ? f.fld_contact_fax : f.fld_contact_tel,
             "Contact person's telephone and/or fax number is not correct.");
}

void checkAnswers(const ReportIf& reportIf, const Form& f)
{
    reportIf(f.fld_CompleteCycle < 0, f.fld_CompleteCycle,
             "Answer whether a production cycle on at least one of the commodities was completed.");
    reportIf(f.fld_CompleteCycle == Form::No && f.fld_UnableDisaster < 0, f.fld_UnableDisaster,
             "Answer whether you are unable to complete a production cycle due to disaster circumstances.");
    reportIf(f.fld_bPublicOfficer < 0, f.fld_bPublicOfficer,
             "Answer whether any current or former federal public office holder or employee of Agriculture and Agri-Food Canada"
             " participated in the preparation of this form.");
    reportIf(f.fld_farmsteadprov == 0, f.fld_farmsteadprov, "Please choose the province of main farmstead on page 1.");
}

void checkFarm(const ReportIf& reportIf, Form& f)
{
    const bool isPartnership = f.fld_soleowner == Form::Partnership;
    reportIf(f.fld_farmname.IsEmptyIfRemoveBlank() || f.fld_farmname.GetTrimedString().size() > LongestBusinessName, f.fld_farmname,
             "Please enter the farm name and make sure the name is less than 24 characters.");
    reportIf(firstOf({&f.fld_addr, &f.fld_postcode}, &CStringField::IsEmptyIfRemoveBlank),
             "Please enter the address and postcode of the farm.");
    reportIf(!isPartnership && f.fld_soleowner != Form::SoleProprietorship, f.fld_soleowner,
             "Please specify the ownership type on page 2.");
    const std::vector<Owner> partners = f.filedPartners();
    const bool hasPartner = std::any_of(partners.begin(), partners.end(), [](const Owner& partner) {
        return !partner.programNumber->IsEmptyIfRemoveBlank();
    });
    reportIf(isPartnership && !hasPartner, f.partners[1].fld_partner_PIN,
             "Fill the partnership name, number and partner information on page 4.");
    const bool hasNumber = !f.fld_partnernumber.IsEmptyIfRemoveBlank();
    reportIf(hasNumber && !CheckPartnershipIDOrFileID(f.fld_partnernumber), f.fld_partnernumber,
             "Invalid partnership number was entered. It should be of format NNNNNNNNN.");
    reportIf(!hasNumber && isPartnership, f.fld_partnernumber,
             "Please enter partnership number on page 4, and make sure it's in format NNNNNNNNN.");
    reportIf(f.fld_accountmethod < 0, f.fld_accountmethod, "Select the accounting method on page 2.");
    const bool isAdjusted =
        !f.otherExpenses[9937].isZero() || !f.otherExpenses[9938].isZero() || !f.fld_9941.isZero() || !f.fld_9942.isZero();
    reportIf(isAdjusted && f.fld_accountmethod != Form::Cash, f.fld_accountmethod,
             "Accounting method should be Cash since field 9937, 9938, 9941, and/or 9942 is claimed.");
    reportIf(!CheckNAICS(f.fld_industry_code), f.fld_industry_code, NoIndustryCode);
    reportIf(!CheckNISAPIN(f.fld_NISA_number), f.fld_NISA_number, "AgriStability and AgriInvest PIN is invalid, make sure it's 8 digits.");
}

/** Unlike that of other statements, it ends in the tax year. */
void checkPeriod(const ReportIf& reportIf, const Form& f)
{
    if (!reportIf(f.fld_endperiod.getYear() != TaxYear, f.fld_endperiod, WrongPeriod))
        checkPeriod(reportIf, f.activity, WrongPeriod);
}

void checkPostalCodes(const ReportIf& reportIf, const Form& f)
{
    reportIf(!f.fld_contact_postcode.value.isEmpty() && !CheckCAPostCode(f.fld_contact_postcode), f.fld_contact_postcode,
             WrongPostalCode);
    reportIf(!f.fld_postcode.IsEmptyIfRemoveBlank() && !CheckCAPostCode(f.fld_postcode), f.fld_postcode, WrongPostalCode);
}

template <int Count>
void checkCodes(const ReportIf& reportIf, const Rows<Commodity, Count>& commodities, const char* wrong, const char* missing)
{
    const auto report = [&](bool (*isWrong)(const Commodity&), const char* message) {
        const auto found = std::find_if(commodities.begin(), commodities.end(), isWrong);
        reportIf(found == commodities.end() ? nullptr : &found->fld_code, message);
    };
    report([](const Commodity& each) { return !MayBeSection4Code(each.fld_code); }, wrong);
    report([](const Commodity& each) { return each.fld_code.value.isEmpty() && !each.amount.isZero(); }, missing);
}

void checkCharacters(const ReportIf& reportIf, Form& f)
{
    const auto report = [&](const CStringField* reserved, const CStringField& address, const char* message) {
        reportIf(reserved || !CheckAddress(address), reserved ? *reserved : address, message);
    };
    report(firstOf({&f.fld_BusinessNumber, &f.fld_partnernumber, &f.fld_farmname, &f.fld_addr}, hasReserved), f.fld_addr,
           "Farm name/address, business number and partnership ID have invalid characters.");
    report(firstOf({&f.fld_contact_fn, &f.fld_contact_ln, &f.fld_contact_addr, &f.fld_contact_city}, hasReserved), f.fld_contact_addr,
           "AgriStability and AgriInvest contact person's name, address and city have invalid characters.");
    for (const Owner& partner : f.filedPartners()) {
        if (reportIf(firstOf({partner.programNumber, &partner.firstName, &partner.lastName, partner.company}, hasReserved),
                     "Partner's names and numbers have invalid characters."))
            break;
    }
}

/** Each has a number of their own, except those who have none yet. */
void checkDuplicates(const ReportIf& reportIf, Form& f)
{
    std::set<QString> known = {f.fld_NISA_number};
    for (const Owner& partner : f.filedPartners()) {
        const CStringField& number = *partner.programNumber;
        const bool isNumber = !number.IsEmptyIfRemoveBlank() && number.value != NoCode;
        if (isNumber && reportIf(!known.insert(number).second, number, "Duplicate partners' PIN. numbers were entered."))
            return;
    }
}

void checkPartners(const ReportIf& reportIf, Form& f)
{
    for (const Owner& partner : f.filedPartners()) {
        if (!partner.percent.isPresent())
            continue;
        if (partner.company->IsEmptyIfRemoveBlank())
            reportIf(firstOf({&partner.firstName, &partner.lastName}, &CStringField::IsEmptyIfRemoveBlank),
                     "Partner's first or last name, or business name is missing at row %d.", partner.row);
        const CStringField& number = *partner.programNumber;
        const bool hasNumber = !number.IsEmptyIfRemoveBlank();
        reportIf(!hasNumber, number, "Partner's PIN at row %d is empty.", partner.row);
        reportIf(hasNumber && !CheckNISAPIN(number), number, "Partner's PIN at row %d invalid", partner.row);
    }
}

/** What the list lacks may be a slip of the finger. */
template <int Count> void askForCodes(const ReportIf& reportIf, const Rows<Commodity, Count>& commodities, const char* message)
{
    for (const Commodity& each : commodities) {
        const bool isUnknown = MayBeSection4Code(each.fld_code) && !IsSection4CodeValid(each.fld_code);
        reportIf(isUnknown && !each.amount.isZero(), each.fld_code, message, each.fld_code.value.toUtf8().constData());
    }
}

}

/** Returns of earlier versions have the home's expenses on line 9896, perhaps with others or as they were before a correction. */
void TaxData_T1163New::askForTypedHome(const ReportIf& reportIf) const
{
    if (!fld_areaB_subtotal.isPresent())
        return;
    const QByteArray expenses = dollars(fld_areaB_subtotal).toUtf8();
    if (const OtherNonAllowableExpense* typed = typedHome()) {
        reportIf(true, typed->amount,
                 "The home expenses of page 5 count on line 9896 (page 3) by themselves: please delete the %s that you typed"
                 " there or, if they are for something else, divide them between two rows.", expenses.constData());
        return;
    }
    const auto found = std::find_if(furtherExpenses.begin(), furtherExpenses.end(), [](const OtherNonAllowableExpense& each) {
        const QString what = each.fld_9896_spec.value.simplified();
        return each.amount.isPresent() && (what.isEmpty() || what.contains("home", Qt::CaseInsensitive));
    });
    reportIf(found == furtherExpenses.end() ? nullptr : &found->amount,
             "Please confirm that what you typed on line 9896 (page 3) is not for your home: the %s of page 5 count there by themselves.",
             expenses.constData());
}

int TaxData_T1163New::Validate(unsigned char, std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(ChkPhoneStrHasSomething(fld_fax) && !CheckPhoneFlatEditNumber(fld_fax), fld_fax,
             "Telephone and/or fax number is not correct.");
    checkContact(reportIf, *this);
    checkAnswers(reportIf, *this);
    checkFarm(reportIf, *this);
    checkPeriod(reportIf, *this);
    checkPostalCodes(reportIf, *this);
    checkCodes(reportIf, sales, "There is invalid commodity or program payment code in page 2 section 4.",
               "Some qualifying commodities and program payments code is missing.");
    checkCodes(reportIf, purchases, "There is invalid commodity or program payment code in page 3 section 5.",
               "Some qualifying commodities and repayments of program benefits code is missing.");
    askToReview(reportIf, supporting.fld_bReviewSupportFld, supporting.all());
    checkCharacters(reportIf, *this);
    checkDuplicates(reportIf, *this);
    constexpr double LostByRounding = 0.0005;
    checkShares(reportIf, filedPartners(), 100 - LostByRounding,
                "The total of all partners' ownership percentage doesn't equal 100 percent.");
    checkPartners(reportIf, *this);
    capitalCost.checkClasses(reportIf);
    return reportIf.count();
}

void TaxData_T1163New::Warning(std::list<CString>& messages)
{
    const ReportIf reportIf{*this, messages};
    reportIf(fld_NISA_number.value == NoCode, fld_NISA_number,
             "Please confirm you want the AgriStability and AgriInvest PIN entered as 8 zeros on page 1 of form T1163?");
    if (isCopy)
        return;                                             // the spouse is asked about what both have
    askForCodes(reportIf, sales, "Please confirm code %s on page 2, section 4.");
    askForCodes(reportIf, purchases, "Please confirm code %s on page 3, section 5.");
    if (mayConcernSpouse() && !fld_bSpouseHasCopy)
        askForOwners(reportIf, "on page 4", 4);
    askForTypedHome(reportIf);
    reportIf(exceeds(fld_areaB_CCAforward, fld_9940), fld_9940,
             "Please enter amount 10 of page 5, %s, on line 9940 as well. It is deducted only there.",
             dollars(fld_areaB_CCAforward).toUtf8().constData());
    askForFirstDay(reportIf, activity, capitalCost);
    capitalCost.askForRecapture(reportIf, otherIncomes[9575]);
    if (hasEnded())
        capitalCost.askForEnd(reportIf, hasOwnerDied, otherIncomes[9575]);
    capitalCost.askForDetails(reportIf, {areas.equipmentBought.rows, areas.buildingsBought.rows});
}
