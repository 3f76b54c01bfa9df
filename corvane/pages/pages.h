#pragma once
// All that the pages of a form build on.
#include "corvane/pages/LineLayout.h"
#include "corvane/pages/QuestionLayout.h"
