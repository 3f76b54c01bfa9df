#pragma once
#include "returns/TaxReturn.h"

class TaxData_T1New;

/** What people can do next in one of the returns, as text with links, whose addresses name the steps. */
QString nextSteps(const Household& household, int person);

/** A step that leads to what many people can claim. */
struct ClaimStep {
    const char* text;                               // of the link, and its address
    CFloatField TaxData_T1New::*line;               // where the claim counts
    FormKind form;                                  // where people enter it
    bool (*isPossible)(const TaxReturn& own);
};
/** Null for a step of another kind. */
const ClaimStep* claimOf(const QString& step);
