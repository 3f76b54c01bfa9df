#pragma once
#include "host/TaxReturn.h"

/** The filled-in lines of a return as its pages show them, a line of text each. Needs a QApplication. */
QString linesAsTable(const TaxReturn& taxReturn);
