#pragma once
#include "returns/TaxReturn.h"
#include <optional>
#include <span>

class TaxData_T1New;

/**
 * What people can do next in one of the returns, as text with links, whose addresses name the steps. Each link stays where it is for as
 * long as people work, or a click would take another step: only the last one comes and goes.
 */
QString nextSteps(const Household& household, int person);

/** A step that leads to what many people can claim or have to report, in words that they look for. */
struct ClaimStep {
    const char* text;                               // of the link, and its address
    CFloatField TaxData_T1New::*line;               // where the amount counts
    FormKind form;                                  // where people enter it
    std::optional<Need> need = {};                  // for which the menu has it, and not a link
    int place = 0;                                  // the form's own line where it opens, if that isn't where people start
};
std::span<const ClaimStep> claimSteps();
/** Null for a step of another kind. */
const ClaimStep* claimOf(const QString& step);
