#pragma once
#include "corvane/CString.h"
#include "corvane/Export.h"
#include <QByteArray>
#include <QDate>

/**
 * The data of a return file, in one direction: `stream & value` stores the value or loads it. Numbers are little-endian.
 * What can't be right marks the stream as damaged; from then on it loads zeros and empty texts, so that no caller has to ask
 * before the end.
 */
class CORVANE_API MyDataStream {
public:
    MyDataStream() : m_storing(true) {}
    explicit MyDataStream(const QByteArray& stored) : m_data(stored), m_storing(false) {}

    bool IsStoring() const { return m_storing; }
    bool atEnd() const { return m_position == m_data.size(); }
    bool isDamaged() const { return m_damaged; }
    void setDamaged() { m_damaged = true; }
    /** What follows is known only to a newer program, so that this one can't read on, unless damage came before. */
    void setNewer()
    {
        m_newer = m_newer || !m_damaged;
        m_damaged = true;
    }
    bool isNewer() const { return m_newer; }
    const QByteArray& data() const { return m_data; }

    MyDataStream& operator&(bool& value);
    MyDataStream& operator&(char& value);
    MyDataStream& operator&(int& value);
    MyDataStream& operator&(double& value);
    MyDataStream& operator&(QDate& value);
    MyDataStream& operator&(QByteArray& value);
    MyDataStream& operator&(QString& value);

    /** The number of entries that follow. A loaded one is at most what the rest can hold, at `smallest` bytes an entry. */
    int count(int stored, int smallest);

private:
    template <class Bits> Bits number(Bits value);
    int remaining() const { return m_data.size() - m_position; }

    QByteArray m_data;
    int m_position = 0;
    bool m_storing;
    bool m_damaged = false;
    bool m_newer = false;
};
