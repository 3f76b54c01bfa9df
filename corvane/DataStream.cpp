#include "corvane/DataStream.h"
#include <QtEndian>
#include <cmath>
#include <cstring>

template <class Bits> Bits MyDataStream::number(Bits value)
{
    if (m_storing) {
        const Bits little = qToLittleEndian(value);
        m_data.append(reinterpret_cast<const char*>(&little), sizeof little);
        return value;
    }
    if (remaining() < int(sizeof value))
        m_damaged = true;
    if (m_damaged)
        return 0;
    m_position += sizeof value;
    return qFromLittleEndian<Bits>(m_data.constData() + m_position - sizeof value);
}

MyDataStream& MyDataStream::operator&(char& value)
{
    value = char(number(quint8(value)));
    return *this;
}

MyDataStream& MyDataStream::operator&(bool& value)
{
    value = number(quint8(value)) != 0;
    return *this;
}

MyDataStream& MyDataStream::operator&(int& value)
{
    value = int(number(quint32(value)));
    return *this;
}

MyDataStream& MyDataStream::operator&(double& value)
{
    const double stored = std::isfinite(value) ? value : 0;         // what no calculation could mean
    quint64 bits;
    std::memcpy(&bits, &stored, sizeof bits);
    bits = number(bits);
    if (m_storing)
        return *this;
    std::memcpy(&value, &bits, sizeof bits);
    if (!std::isfinite(value)) {
        m_damaged = true;
        value = 0;
    }
    return *this;
}

/** A date is stored as the number yyyymmdd, no date as 0. */
MyDataStream& MyDataStream::operator&(QDate& value)
{
    int digits = value.isValid() ? value.year() * 10000 + value.month() * 100 + value.day() : 0;
    *this & digits;
    if (!m_storing) {
        value = QDate(digits / 10000, digits / 100 % 100, digits % 100);
        if (digits != 0 && !value.isValid())
            m_damaged = true;
    }
    return *this;
}

MyDataStream& MyDataStream::operator&(QByteArray& value)
{
    const int size = count(value.size(), 1);
    if (m_storing) {
        m_data.append(value);
    } else {
        value = m_data.mid(m_position, size);
        m_position += size;
    }
    return *this;
}

MyDataStream& MyDataStream::operator&(QString& value)
{
    QByteArray utf8 = m_storing ? value.toUtf8() : QByteArray();
    *this & utf8;
    if (!m_storing)
        value = QString::fromUtf8(utf8.constData(), utf8.size());             // past any null character
    return *this;
}

int MyDataStream::count(int stored, int smallest)
{
    *this & stored;
    if (!m_storing && (stored < 0 || stored > remaining() / smallest)) {
        m_damaged = true;
        return 0;
    }
    return stored;
}
