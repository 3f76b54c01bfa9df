#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/** The taxpayer's dependants other than the spouse. They are entered here once, and every form reads them in the return. */
class WRENFOLD_API CWizData_Dependant : public CTaxData_Form {
public:
    CWizData_Dependant();

    bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent) override;
    int Calculate02() override;

    WORKSHEET(DependantInfoStruct, table);
};
