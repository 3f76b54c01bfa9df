#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** Form T1153: who bought the right to a client's refund, and the client. It is only stored, so that it has no page. */
class WRENFOLD_API CTaxData_T1153 : public CTaxData_Form {
public:
    CTaxData_T1153();

    // The discounter
    FIELD(CStringField, fld_busi_name, .maxLength = 160);
    FIELD(CStringField, fld_discountercode, .maxLength = 20);
    FIELD(CStringField, fld_busi_addr, .maxLength = 160);
    FIELD(CStringField, fld_efilenum, .maxLength = 20);
    FIELD(CStringField, fld_busi_city, .maxLength = 80);
    FIELD(CStringField, fld_busi_prov, .maxLength = 30);
    FIELD(CStringField, fld_busi_postcode, .maxLength = 10);

    // The client
    FIELD(CStringField, fld_client_name, .maxLength = 160);
    FIELD(CStringField, fld_SIN, .initial = "000000000", .maxLength = 20);
    FIELD(CStringField, fld_client_addr, .maxLength = 160);
    FIELD(CDateField, fld_DOB);
    FIELD(CStringField, fld_client_city, .maxLength = 80);
    FIELD(CStringField, fld_client_prov, .maxLength = 30);
    FIELD(CStringField, fld_client_postcode, .maxLength = 10);

    FIELD(CStringField, fld_retyear, .maxLength = 20, .yearly = true);
};
