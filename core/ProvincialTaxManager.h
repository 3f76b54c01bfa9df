#pragma once
#include "core/Export.h"
#include "corvane/CString.h"
#include "corvane/Kinds.h"
#include "corvane/ReturnInfo.h"
#include "corvane/TaxStairs.h"

class CTaxData_Form;
class CTaxData_T1219;
class TaxData_Sch2;
class TaxData_Sch3;
class TaxData_Sch5;
class TaxData_Sch9;
class TaxData_Sch11;
class TaxData_T1206New;
class TaxData_T1KSNew;
class TaxData_T1New;
class TaxData_T2017New;
class TaxData_T2203;
class TaxData_T2209_2036;
class TaxData_T691New;
class TaxData_WS_D1;

/**
 * What a provincial library does for one return. It derives its own class; the host makes one for the return's province, hands it
 * the return's forms, and calls the hooks around the federal steps, before it shows messages, and before it files. A hook that a
 * province does not need does nothing.
 */
class WRENFOLD_API CProvincialTaxManager {
public:
    explicit CProvincialTaxManager(ENUMTYPE_PROVINCE province) : m_province(province) {}
    virtual ~CProvincialTaxManager();
    CProvincialTaxManager(const CProvincialTaxManager&) = delete;
    CProvincialTaxManager& operator=(const CProvincialTaxManager&) = delete;

    // The forms and the table stay the host's.
    void setTaxFormInfo(TaxData_T1New* t1, TaxData_Sch5* schedule5);
    void setDepInfo(DependantInfoStruct* dependants);

    virtual ENUMTYPE_PROVINCE GetProvince() { return m_province; }

    // Free for what a province and the host agree on
    virtual void ProvHookA(int, int) {}
    virtual void ProvHookB(int, int) {}
    virtual int ProvQueryA(int, int) { return 0; }
    virtual int ProvQueryB(int, int) { return 0; }
    virtual int ProvQueryC(int, double) { return 0; }
    virtual CTaxData_Form* FindRelatedForm1(ENUMTYPE_FORM) { return nullptr; }
    virtual int ProvQueryD() { return 0; }
    virtual int ProvQueryE() { return 0; }
    virtual void ProvHookC() {}
    virtual void ProvHookD() {}

    /** The table of dependants has been set. */
    virtual void OnDepInfoSet() {}

    // Around the federal steps. Federal Schedules 2 and 5 ask the first two.
    virtual bool CalcSpouseTaxIncForS2(double taxableIncome, double& atLowestRate)
    {
        return m_provTaxStairs.CalcAlgoForSpouseF260S2(taxableIncome, atLowestRate);
    }
    virtual bool existsOneDepNetIncLessThanAnAmountAndNotClaimedForF305(TaxData_Sch5*, double) { return false; }
    virtual void CalcLoggingCredit(TaxData_T1New*) {}
    virtual void CalcProvCredit(TaxData_T1New*, TaxData_T2203*, TaxData_Sch5*, const std::list<TaxData_T2209_2036*>&) {}
    virtual void ExchangeDataBeforeCalc(bool, int, TaxData_T1New*) {}
    virtual void CalcProvTax_BeforeExchData(TaxData_T1New*, TaxData_Sch2*, TaxData_Sch3*, TaxData_WS_D1*, TaxData_Sch5*, TaxData_Sch9*,
                                            TaxData_Sch11*, TaxData_T1206New*, const std::list<TaxData_T2209_2036*>&, TaxData_T691New*,
                                            CTaxData_T1219*) {}
    virtual void CalcProvTax_AfterExchData(TaxData_T1New*, TaxData_T2203*, TaxData_Sch2*, TaxData_Sch3*, TaxData_Sch9*, TaxData_T1206New*,
                                           const std::list<TaxData_T2209_2036*>&, TaxData_T691New*, CTaxData_T1219*, TaxData_T2017New*) {}
    virtual int beforeCalcFormData(int, CTaxData_Form*) { return 0; }
    virtual int afterCalcFormData(int, CTaxData_Form*) { return 0; }
    virtual void CalcBenefit(bool, TaxData_T1New*, TaxData_T1KSNew*) {}

    // With the manager of the spouse's return
    virtual void ExchangeCoupledInfoAfterCalcTaxableIncome(CProvincialTaxManager*) {}
    virtual void ExchangeCoupledInfoForProvTax_MainlyS2(CProvincialTaxManager*) {}
    virtual void ExchangeCoupledInfoForProvTax_MainlyUnusedLowIncCredit_MXOption(CProvincialTaxManager*) {}

    // Amounts by their number; false where the province has none of that number.
    virtual bool ProvFlagA() { return false; }
    virtual bool getProvAmountClaimed(int, double&) { return false; }
    virtual bool getProvAmountClaimed(int, int&) { return false; }
    virtual bool getProvAmountClaimed(int, CString&) { return false; }
    virtual bool setProvAmountClaimed(int, double) { return false; }

    // Messages for the user, appended to the list
    virtual void Validate(std::list<CString>&, TaxData_T1New*, TaxData_Sch2*, TaxData_Sch5*, TaxData_Sch9*, TaxData_Sch11*,
                          TaxData_T691New*, TaxData_T1206New*) {}
    virtual void ValidateWithCoupled(std::list<CString>&, CProvincialTaxManager*) {}
    virtual bool AnyMsgBeforeNetfile(TaxData_T1New*, TaxData_Sch11*, std::list<CString>&) { return false; }

    virtual void UpdateT1KST2203(TaxData_T1KSNew*, TaxData_T2203*, TaxData_Sch5*, TaxData_Sch9*) {}
    virtual void GetIncomeThresholds(std::list<double>& thresholds) { m_provTaxStairs.GetIncomeThresholds(thresholds); }
    virtual bool ProvFlagB() { return true; }

protected:
    TaxData_T1New* m_pT1 = nullptr;
    TaxData_Sch5* m_pSch5 = nullptr;
    const ENUMTYPE_PROVINCE m_province;
    STRUCT_TAX_STAIRS_JURISDICTION m_provTaxStairs;             // empty until the province fills it
    DependantInfoStruct* m_pDepInfo = nullptr;
};
