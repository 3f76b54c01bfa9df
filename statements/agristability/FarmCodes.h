#pragma once
#include "core/Export.h"
#include <QString>

// The codes of the AgriStability and AgriInvest programs. In their lists, the number that begins a line is a code. No code at all is
// always valid.

/**
 * Whether the list of commodities and program payments, `misc/section4.txt`, has every code that is in use. Until somebody replaces it
 * by the whole one of guide RC4060, a code that it lacks may be valid.
 */
constexpr bool HasEverySection4Code = false;

/** Whether it is a listed commodity or program payment, of three digits. */
WRENFOLD_API bool IsSection4CodeValid(const QString& code);
/** Whether it may be one, as far as the list can tell. */
WRENFOLD_API bool MayBeSection4Code(const QString& code);

// Form T1163 has no place for the codes that follow.

/** Whether `misc/t1273-inv.txt` lists it as a commodity in an inventory, of four digits. */
WRENFOLD_API bool IsInventoryCodeValid(const QString& code);
/** The same as for section 4, but without leading zeros, and with the lines of the allowable expenses. */
WRENFOLD_API bool IsBuiltInOrSection4CodeValid(const QString& code);
