#pragma once
#include <QByteArray>
#include <QCryptographicHash>

inline constexpr int BodyStart = 8 + 32;    // after the mark and the checksum

inline QByteArray withRightChecksum(QByteArray file)
{
    return file.replace(8, 32, QCryptographicHash::hash(file.mid(BodyStart), QCryptographicHash::Sha256));
}

/** The same return file, as the program of another year wrote it. */
inline QByteArray ofYear(const QByteArray& file, int year)
{
    return withRightChecksum(file.left(file.size() - 4) + char(year) + char(year >> 8) + QByteArray(2, 0));
}
