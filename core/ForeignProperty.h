#pragma once

/** Stands below the question about it, on the return and among the general ones. */
constexpr char ForeignPropertyHint[] =
    "If so, also send Form T1135 to the CRA, unless you first became a resident of Canada in that year. What counts: accounts, shares and"
    " land abroad, foreign shares at a Canadian broker and, of joint property, what you paid for. What doesn't: an RRSP or TFSA, a Canadian"
    " fund, and a home for your own use.";
