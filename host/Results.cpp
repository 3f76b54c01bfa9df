#include "host/Results.h"
#include "schedules/Sch7.h"
#include <QLocale>

QString resultsOf(const TaxReturn& taxReturn)
{
    const QLocale canadian(QLocale::English, QLocale::Canada);
    QStringList results;
    for (const TaxData_Sch7* form : taxReturn.all<TaxData_Sch7>()) {
        results += "RRSP deduction: $" + canadian.toString(form->fld_208.value, 'f', 2);
        results += "Carried forward: $" + canadian.toString(form->fld_Unused.value, 'f', 2);
    }
    return results.join("      ");
}
