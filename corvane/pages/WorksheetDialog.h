#pragma once
#include "corvane/pages/LineLayout.h"

/**
 * Shows a worksheet in a dialog above the page. What is typed there is in the worksheet at once; Cancel takes all of it back,
 * and `edited` is called on OK.
 */
void openWorksheet(QWidget* page, CWSBaseData& worksheet, const QString& title, const std::function<void(LineLayout&)>& lines,
                   const std::function<void()>& edited);
