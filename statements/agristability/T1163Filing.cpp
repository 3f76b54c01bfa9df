#include "corvane/Filing.h"
#include "statements/agristability/T1163.h"

namespace {

using Form = TaxData_T1163New;

/** In the order of the filing, whichever table they belong to. */
constexpr int FiledExpenses[] = {
    9661, 9662, 9663, 9665, 9713, 9714, 9760, 9764, 9792, 9795, 9798, 9799, 9801, 9802, 9804, 9807, 9808, 9809, 9815, 9816, 9819, 9820,
    9821, 9822, 9823, 9824, 9836, 9953, 9765, 9796, 9805, 9810, 9811, 9825, 9826, 9827, 9829, 9936, 9937, 9938,
};

const char* filedAnswer(const CIntField& answer) { return answer == Form::Yes ? "1" : "2"; }
const char* filedTick(const CBoolField& tick) { return tick ? "1" : "0"; }

void writePhone(CString& xml, const char* element, const CString& phone)
{
    if (!ChkPhoneStrHasSomething(phone))
        return;
    constexpr int AreaCode = 3, LocalNumber = 7;
    const CString digits = GetRawPhoneStr(phone);
    writeXMLOpenTagString(xml, element);
    writeXMLString(xml, "comm:TelephoneAreaCode", digits.left(AreaCode));
    writeXMLString(xml, "comm:TelephoneLocalNumber", digits.mid(AreaCode, LocalNumber));
    writeXMLCloseTagString(xml, element);
}

void writeContactName(CString& xml, const Form& f)
{
    if (!f.fld_contact_businessname.IsEmptyIfRemoveBlank()) {
        writeXMLString(xml, "sfd:ContactBusinessName", f.fld_contact_businessname);
        return;
    }
    writeXMLOpenTagString(xml, "sfd:ContactName");
    writeXMLString(xml, "comm:GivenName", f.fld_contact_fn);
    writeXMLString(xml, "comm:FamilyName", f.fld_contact_ln);
    writeXMLCloseTagString(xml, "sfd:ContactName");
}

void writeContact(CString& xml, const Form& f)
{
    writeXMLOpenTagString(xml, "sfd:ContactData");
    writeXMLString(xml, "sfd:ContactPersonIndicator", f.fld_hasContact ? "1" : "2");
    if (f.fld_hasContact) {
        writeContactName(xml, f);
        writeXMLOpenTagString(xml, "sfd:ContactAddress");
        writeXMLString(xml, "comm:BusinessAddressStreetText", f.fld_contact_addr);
        writeXMLString(xml, "comm:AddressMunicipalityName", f.fld_contact_city);
        writeXMLString(xml, "comm:AddressProvinceCode", codeOf(Global_Provs_Info, f.fld_iContactProv));
        writeXMLString(xml, "comm:AddressPostalCode", GetCARawPostcode(f.fld_contact_postcode));
        writeXMLCloseTagString(xml, "sfd:ContactAddress");
        writePhone(xml, "sfd:ContactTelephoneNumber", f.fld_contact_tel);
        writePhone(xml, "sfd:ContactCellPhoneNumber", f.fld_contact_cell);
        writePhone(xml, "sfd:ContactFaxNumber", f.fld_contact_fax);
    }
    writeXMLCloseTagString(xml, "sfd:ContactData");
}

template <int Count>
void fileCommodities(const CFloatField& total, const Rows<Commodity, Count>& commodities, NetfileGenObjParamStru& filing)
{
    if (total <= 0)
        return;
    writeXMLOpenTagString(filing.text, "sfd:CommodityTotalReturnLine");
    NETFILE_COMMODITY_TOTAL_FIELD_Func(total.line, total, filing);
    for (const Commodity& each : commodities)
        NETFILE_DOLLAR_CCMMODITY_FIELD_Func(each.fld_code, each.amount, filing);
    writeXMLCloseTagString(filing.text, "sfd:CommodityTotalReturnLine");
}

}

void TaxData_T1163New::WriteXmlFileHeader(unsigned char, NetfileGenObjParamStru& filing)
{
    CString& xml = filing.text;
    writeXMLOpenTagString(xml, ActivityElement::AgriStability.element);
    writeXMLString(xml, "sfd:MainFarmsteadProvinceCode", codeOf(Global_Provs_Info, fld_farmsteadprov));
    writeXMLString(xml, "sfd:AccountingMethodCode", fld_accountmethod == Accrual ? "1" : "2");
    writeXMLString(xml, "sfd:NAICSCode", fld_industry_code);
    writeXMLString(xml, "sfd:FarmName", fld_farmname);
    writeXMLString(xml, "sfd:PartnershipNumber", fld_partnernumber);
    writeAddress(xml, "sfd:FarmAddress", activity);
    writePhone(xml, "sfd:ClientCellPhoneNumber", fld_cellphone);
    writePhone(xml, "sfd:ClientFaxNumber", fld_fax);
    writeXMLString(xml, "sfd:FeederAssociationMemberIndicator", filedTick(fld_feeder));
    writeXMLString(xml, "sfd:LandlordCropShareIndicator", filedTick(fld_landlord));
    writeXMLString(xml, "sfd:TenantCropShareIndicator", filedTick(fld_tenant));
    writeXMLString(xml, "sfd:FiscalPeriodStartDate", GetDateStr(fld_beginperiod));
    writeXMLString(xml, "sfd:FiscalPeriodEndDate", GetDateStr(fld_endperiod));
    const bool isAnswered = fld_soleowner == SoleProprietorship || fld_soleowner == Partnership;
    writeXMLString(xml, "sfd:AgriStabilityAgriInvestProgramBusinessTypeCode", QString::number(isAnswered ? fld_soleowner + 1 : 0));
    writeOwnership(xml, activity, filedPartners());
    writeContact(xml, *this);
    writeXMLString(xml, "sfd:FarmedYearCount", QString::number(int(fld_years)));
    writeXMLString(xml, "sfd:AgriStabilityAgriInvestProgramParticipantIDNumber", fld_NISA_number);
    writeXMLString(xml, "sfd:PublicOfficeAAFCEmployeeIndicator", filedAnswer(fld_bPublicOfficer));
    writeXMLString(xml, "sfd:ProductionCycleCompletionIndicator", filedAnswer(fld_CompleteCycle));
    if (fld_CompleteCycle != Yes)
        writeXMLString(xml, "sfd:ProductionCycleDisasterIndicator", filedAnswer(fld_UnableDisaster));
}

void TaxData_T1163New::WriteXmlFileTrailer(unsigned char, NetfileGenObjParamStru& filing)
{
    writeXMLCloseTagString(filing.text, ActivityElement::AgriStability.element);
}

void TaxData_T1163New::WriteFreeData(unsigned char, NetfileGenObjParamStru& filing)
{
    fileCommodities(fld_9950, sales, filing);
    fileCommodities(fld_9960, purchases, filing);
    const FileAmounts file{filing};
    file(otherIncomes);
    NETFILE_DOLLAR_VALUE_Func(9600, m_dOtherIncomeTotal, filing);
    for (const int line : FiledExpenses) {
        const CFloatField* const allowable = allowableExpenses.find(line);
        file({allowable ? allowable : otherExpenses.find(line)});
    }
    NETFILE_DOLLAR_VALUE_Func(9896, m_dOtherExpensesTotal, filing);
    file.always(fld_9959);
    file({&fld_9968});
    file.always(fld_9969);
    file({&fld_9940, &fld_9941, &fld_9942, &fld_9951});
    file.always(fld_9944);
    file({&fld_9934, &fld_9974});
    file.always(fld_9946);
    file({&areas.equipmentBought.total, &areas.buildingsBought.total, &areas.equipmentSold.total, &areas.buildingsSold.total,
          &areas.fld_9923, &areas.fld_9924, &fld_9929, &fld_9930, &equity.fld_9931, &equity.fld_9932, &equity.fld_9933});
}
