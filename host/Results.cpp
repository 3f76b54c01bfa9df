#include "host/Results.h"
#include "core/T1.h"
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
