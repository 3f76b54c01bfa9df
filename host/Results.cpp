#include "host/Results.h"
#include "core/T1.h"
#include "host/SlipAmounts.h"
#include <QLocale>

QString resultsOf(const TaxReturn& taxReturn)
{
    const TaxData_T1New& t1 = taxReturn.the<TaxData_T1New>();
    const bool isRefund = isPresent(t1.fld_484);
    const QLocale canadian(QLocale::English, QLocale::Canada);
    const auto line = [&](const char* name, double exact) {
        const double amount = rounded(exact, 2);
        return name + QString(amount < 0 ? "-$" : "$") + canadian.toString(std::abs(amount), 'f', 2);
    };
    return QStringList{line("Total income: ", t1.fld_150), line("Net income: ", t1.fld_236), line("Taxable income: ", t1.fld_260),
                       isRefund ? line("Refund: ", t1.fld_484) : line("Balance owing: ", t1.fld_485)}.join("      ");
}

std::vector<TaxReturn::Message> messagesOf(const TaxReturn& taxReturn)
{
    std::vector<TaxReturn::Message> messages = taxReturn.messages();
    TaxData_T1New& t1 = taxReturn.the<TaxData_T1New>();
    const int province = taxReturn.info.province;
    if (!province)
        messages.insert(messages.begin(), {nullptr, "Please choose the province of residence on December 31, at the upper left.", true});
    else if (province != Quebec && t1.fld_428.isZero() && t1.fld_420.isPresent())
        messages.push_back({&t1, "Please work out the provincial tax and type it on line 42800: this program only computes the federal tax.",
                            false});
    for (const CField* field : t1.fields()) {
        const auto* line = dynamic_cast<const CFloatField*>(field);
        if (const auto typed = line ? taxReturn.displaced(*line) : std::nullopt)
            messages.push_back({&t1, QString("Line %1 was $%2 as you typed it. Another form fills it now, and has no amount for it yet:"
                                             " please enter it there.").arg(line->line).arg(*typed, 0, 'f', 2), false});
    }
    for (TaxReturn::Message& message : linesToComplete(taxReturn))
        messages.push_back(std::move(message));
    return messages;
}
