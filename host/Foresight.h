#pragma once
#include "corvane/Fields.h"
#include <map>
#include <optional>

/**
 * What steps of a calculation have to know of later ones. Each run of all steps settles that for one more step, in their order, so that
 * a step foresees lines on which the earlier ones have had their effect, but not yet its own. There is one run more than such steps.
 */
class Foresight {
public:
    void begin(int step) { m_step = step; }
    /** What the line has come to; nothing until a run has settled that for the step under way. */
    std::optional<double> of(const CFloatField& line) { return m_lines[{m_step, &line}]; }
    /**
     * The first amount, or another with which the returns cost clearly less, and from there the nearest one up to the most that is possible
     * at which a dollar more or less saves nothing. Each amount tried gets a run. Only the last step that foresees can ask for that, since
     * later ones would know of no amount but the first.
     */
    double cheapest(const std::vector<double>& amounts, double most);
    /** Whether the run under way only tries an amount. */
    bool isTrial() const { return m_trial.has_value(); }
    /** After a run, with what the returns cost by it: whether a step now knows more, for which all have to run again. */
    bool learn(double cost);

private:
    bool mustTry(double amount);
    double cheapestNear(double amount, double most);

    int m_step = 0;
    std::map<std::pair<int, const CFloatField*>, std::optional<double>> m_lines;       // by the step that asked
    std::optional<double> m_trial;          // the amount that this run tries,
    std::map<double, double> m_costs;       // and what the earlier ones led to
};
