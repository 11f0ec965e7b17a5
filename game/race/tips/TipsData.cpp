/*
 * Picks the tips that fit a result and the measurements in TipContextSystem. GetMatchingTips
 * filters by result, asks each condition through Holds, and then sorts what is left.
 */
#include "game/race/tips/TipsData.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "game/race/tips/TipContextSystem.h"

namespace Orvane {

namespace {

// The tolerance grows with the values: around 100 it is about 0.0001. Against 0 it shrinks along
// with the other value, so only 0 itself equals 0.
bool AreAlike(float a, float b) {
    constexpr float Tolerance = 1e-6f;  // of the larger one
    return std::abs(a - b) <= Tolerance * std::max(std::abs(a), std::abs(b));
}

}  // namespace

bool TipConditionRule::Holds() const {
    const float value = TipContextSystem::GetValue(Metric);
    switch (Operator) {
        case ComparisonOperator::LESS:
            return value < Value;
        case ComparisonOperator::LESS_OR_EQUAL:
            return value <= Value;
        case ComparisonOperator::GREATER:
            return value > Value;
        case ComparisonOperator::GREATER_OR_EQUAL:
            return value >= Value;
        case ComparisonOperator::EQUAL:
            return AreAlike(value, Value);
        case ComparisonOperator::NONE:
            break;
    }
    return true;
}

std::vector<TipEntry> TipsData::GetMatchingTips(TipResult result) const {
    std::vector<TipEntry> matching;
    std::ranges::copy_if(Tips, std::back_inserter(matching), [&](const TipEntry& tip) {
        // A tip without conditions passes on its result alone, as all_of is true for an empty
        // list.
        return (tip.Result == TipResult::ANY || tip.Result == result) &&
               std::ranges::all_of(tip.Conditions, &TipConditionRule::Holds);
    });
    // Higher numbers come first. The sort is stable, so tips of equal priority keep their order in
    // the data.
    std::ranges::stable_sort(matching, std::greater(), &TipEntry::Priority);
    return matching;
}

}  // namespace Orvane
