#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** The bank account into which refunds and the GST/HST credit are paid. Whoever gives none gets cheques. */
class WRENFOLD_API CTaxData_T1DD : public CTaxData_Form {
public:
    CTaxData_T1DD();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Calculate01() override;
    int Validate(unsigned char mode, std::list<CString>& messages) override;
    void WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing) override;
    /** Files the whole account, and nothing while a part of it is wrong: the money would go to somebody else's. */
    void privWriteNetfile(NetfileGenObjParamStru& filing);

    // The taxpayer, as the return tells
    FIELD(CStringField, fld_firstname, .maxLength = 80);
    FIELD(CStringField, fld_lastname, .maxLength = 80);
    FIELD(CStringField, fld_SIN, .maxLength = 20);
    FIELD(CStringField, fld_addr, .maxLength = 160);
    FIELD(CStringField, fld_pobox, .maxLength = 40);
    FIELD(CStringField, fld_city, .maxLength = 60);
    FIELD(CProvinceField, fld_prov);
    FIELD(CStringField, fld_postcode, .maxLength = 12);

    // The account
    FIELD(CStringField, fld_460, .line = 460, .maxLength = 10);         // branch
    FIELD(CStringField, fld_461, .line = 461, .maxLength = 10);         // institution
    FIELD(CStringField, fld_462, .line = 462, .maxLength = 20);         // account number
};
