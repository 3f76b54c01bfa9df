#pragma once
#include "corvane/corvane.h"
#include <gtest/gtest.h>

template <class Form> using AmountsOf = std::vector<std::pair<CFloatField Form::*, double>>;

template <class Form> void expectAmounts(const std::string& what, const Form& form, const AmountsOf<Form>& expected)
{
    for (const auto& [field, amount] : expected)
        EXPECT_NEAR(form.*field, amount, 0.001) << what << ": " << (form.*field).name;
}
