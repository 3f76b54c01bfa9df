#pragma once
#include "core/Export.h"
#include "corvane/corvane.h"

/**
 * An information slip: people copy its boxes from the paper, and the host carries them to the lines of the return
 * (calculation/SlipTable.cpp). What a slip doesn't override does nothing.
 */
class WRENFOLD_API Slip : public CTaxData_Form {
public:
    void GetDisplayName(CString& caption) override { caption = m_name ? m_name->value : CString(); }
    /** Who it is from, as far as people say; null where they can't. */
    const CStringField* payer() const { return m_name; }

protected:
    explicit Slip(ENUMTYPE_SLIP kind) : CTaxData_Form(kind) {}
    /** The list shows the slip by this text, once it has one. */
    Slip(ENUMTYPE_SLIP kind, const CStringField& name) : CTaxData_Form(kind), m_name(&name) {}

private:
    const CStringField* const m_name = nullptr;
};

// What several slips check

inline void atLeastZero(std::initializer_list<CFloatField*> boxes)
{
    for (CFloatField* box : boxes)
        box->atLeast(0);
}

/** Whether just one of two boxes has an amount that belong together. */
inline bool isOneMissing(double first, double second) { return isZero(first) != isZero(second); }

/** The code for dental benefits is a digit from 1 to 5, or none. */
inline bool isDentalCode(const CStringField& box)
{
    return box.IsEmptyIfRemoveBlank() || CString("12345").contains(box.value[0]);
}
