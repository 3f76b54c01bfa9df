#pragma once
#include "corvane/ReturnInfo.h"

class QWidget;
class WorksheetDialog;

WorksheetDialog* newDependantsDialog(QWidget* parent, DependantInfoStruct& dependants);
