#pragma once
#include "core/Export.h"
#include "corvane/Worksheet.h"

class LineLayout;

/** A worksheet whose fields are three amounts: what slips have, what they lack, and the total. */
class WRENFOLD_API SlipsAndOther : public CWSBaseData {
public:
    using CWSBaseData::CWSBaseData;
    int Calculate() override;

    CFloatField& fromSlips() const { return amount(0); }
    CFloatField& other() const { return amount(1); }
    CFloatField& total() const { return amount(2); }

protected:
    ~SlipsAndOther() = default;

private:
    CFloatField& amount(int place) const { return static_cast<CFloatField&>(*fields()[place]); }
};

/** The same where the other amount can't be negative. */
class WRENFOLD_API SlipsAndMore : public SlipsAndOther {
public:
    using SlipsAndOther::SlipsAndOther;
    int Calculate() override;

protected:
    ~SlipsAndMore() = default;
};

/** What slips have is only shown, or typed while there are none. */
enum class FromSlips { Shown, Typed };

/** The page of such a worksheet, with the captions of its amounts. Some have no heading. */
void slipsAndOther(LineLayout& page, const SlipsAndOther& worksheet, const char* heading, const char* fromSlips, const char* other,
                   const char* total, FromSlips use = FromSlips::Shown);
