#pragma once
// All that the data and calculation of a form build on. Pages include corvane/pages/pages.h as well.
#include "corvane/Address.h"
#include "corvane/Checkers.h"
#include "corvane/Filing.h"
#include "corvane/Form.h"
#include "corvane/Worksheet.h"
