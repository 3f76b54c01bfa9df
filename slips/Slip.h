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

    bool m_isLastReturn = false;            // of somebody who died in the year, as the host tells it

protected:
    explicit Slip(ENUMTYPE_SLIP kind) : CTaxData_Form(kind) {}
    /** The list shows the slip by this text, once it has one. */
    Slip(ENUMTYPE_SLIP kind, const CStringField& name) : CTaxData_Form(kind), m_name(&name) {}

    /** What counts here of a death benefit: the estate or the heir reports the one for the person's own death. */
    double countedHere(const CFloatField& deathBenefit, const CIntField& isForOwnDeath) const
    {
        return m_isLastReturn && isForOwnDeath == Yes ? 0 : deathBenefit.value;
    }
    void askWhoseDeath(const ReportIf& reportIf, const CFloatField& deathBenefit, const CIntField& isForOwnDeath) const
    {
        reportIf(m_isLastReturn && deathBenefit.isPresent() && isForOwnDeath == NotAnswered, isForOwnDeath,
                 "Is this death benefit for the death of the person whose return this is? Please choose “Yes” or “No”.");
    }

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
