#pragma once

#include <boost/describe.hpp>
#include <cstdint>
#include <vector>

#include "game/race/tips/TipMetric.h"

namespace Orvane {

enum class ComparisonOperator { NONE, LESS, LESS_OR_EQUAL, GREATER, GREATER_OR_EQUAL, EQUAL };
BOOST_DESCRIBE_ENUM(ComparisonOperator, NONE, LESS, LESS_OR_EQUAL, GREATER, GREATER_OR_EQUAL, EQUAL)

/// The outcome for which an advice is written.
enum class TipResult { WIN, LOSE, ANY };
BOOST_DESCRIBE_ENUM(TipResult, WIN, LOSE, ANY)

struct TipConditionRule {
    TipMetric Metric = TipMetric::NONE;
    ComparisonOperator Operator = ComparisonOperator::NONE;
    float Value = 0;

    /// By the last race. Without an operator it always holds.
    bool Holds() const;

    BOOST_DESCRIBE_CLASS(TipConditionRule, (), (Metric, Operator, Value), (), ())
};

struct TipEntry {
    std::uint16_t ID = 0;  // of its text
    TipResult Result = TipResult::ANY;
    std::vector<TipConditionRule> Conditions;  // all of them
    std::int32_t Priority = 0;

    BOOST_DESCRIBE_CLASS(TipEntry, (), (ID, Result, Conditions, Priority), (), ())
};

/// What may be advised after a race in one series.
struct TipsData {
    std::uint16_t ID = 0;  // of the series
    std::vector<TipEntry> Tips;

    /// Those that fit the last race, the most important first.
    std::vector<TipEntry> GetMatchingTips(TipResult result) const;

    BOOST_DESCRIBE_CLASS(TipsData, (), (ID, Tips), (), ())
};

}  // namespace Orvane
