/*
 * Fills the places %1 to %9 of a text with formatted amounts and keeps each result until the
 * program ends. Other characters, a lone % included, are copied as they are.
 */
#include "corvane/CString.h"
#include "corvane/Amounts.h"
#include <QLocale>
#include <set>

namespace {

QString inPercent(double rate) { return QString::number(rounded(rate * 100, 4), 'g', 8); }

QString inDollars(double amount, bool hasCents)
{
    static const QLocale canadian(QLocale::English, QLocale::Canada);
    return canadian.toString(amount, 'f', hasCents || amount != std::floor(amount) ? 2 : 0);
}

}

const char* filled(const char* text, std::initializer_list<Quoted> amounts)
{
    // A std::set never moves its elements, so pointers handed out earlier stay valid, and equal
    // texts share one entry.
    static std::set<QByteArray> texts;
    QByteArray whole;
    for (const char* next = text; *next;) {
        if (next[0] != '%' || next[1] < '1' || next[1] > '9') {
            whole += *next++;
            continue;
        }
        // %3 takes the third amount, so the caller must pass at least three.
        const Quoted& amount = amounts.begin()[next[1] - '1'];
        next += 2;
        const bool hasCents = !qstrncmp(next, ".00", 3);
        if (const auto* dollars = std::get_if<double>(&amount))
            whole += (*next == '%' ? inPercent(*dollars) : inDollars(*dollars, hasCents)).toUtf8();
        else if (const auto* number = std::get_if<int>(&amount))
            whole += QByteArray::number(*number);
        else
            whole += std::get<QString>(amount).toUtf8();
        next += hasCents ? 3 : 0;
    }
    return texts.insert(whole).first->constData();
}
