#pragma once
#include "corvane/CString.h"
#include "corvane/Export.h"
#include <QDate>
#include <optional>
#include <set>

/** Line breaks and control characters, which come with a pasted text or a made-up file, would pass for lines of what is written. */
CORVANE_API QString onOneLine(QString text);

/** The start of a text, as far as there is room for whole characters: a letter keeps its accent. */
CORVANE_API QString startOf(const QString& text, int maxLength);

/**
 * An amount as people type it: "1,234.5", "$1234.50", "1 234,50" or nothing, which is 0. There is none in what could be two amounts,
 * such as "1.234" or, where it can't be in the thousands, "1,234".
 */
CORVANE_API std::optional<double> amountIn(QString typed, int decimals = 2, bool mayHaveThousands = true);

/**
 * Whether two addresses, as people write them, are in the same house, whatever the apartment, the city and the rest are. The numbers of its
 * doors may lie apart.
 */
CORVANE_API bool isSameHouse(const QString& address, const QString& other, int mostApart = 0);

/** Adds the numbers with which the lines of a text file begin, after blanks and tabs: as they stand there, without what follows. */
CORVANE_API void ReadNumberFromLineBeginIntoAList(const QString& path, std::set<QString>& numbers);

/** A count as people write it: "10,000". */
CORVANE_API QString withThousands(int number);

/** A date as people type it, in the digits of this program on every desktop: "2024/03/30". */
CORVANE_API QString withSlashes(const QDate& date);

/** An amount of money as people write it: "-$1,234.50". */
CORVANE_API QString dollars(double amount);
