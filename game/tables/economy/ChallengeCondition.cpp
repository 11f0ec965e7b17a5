/*
 * Matches a challenge's condition against those that tell what happened, and lists the condition
 * classes that JSON can name. IsSatisfiedBy compares the classes, then leaves the value to the
 * class's own Equals.
 */
#include "game/tables/economy/ChallengeCondition.h"
#include <algorithm>

namespace Orvane::Challenges {

bool ChallengeCondition::IsSatisfiedBy(const ChallengeConditions& actionConditions) const {
    // False for an empty list: an action that tells nothing does not meet a condition.
    return std::ranges::any_of(actionConditions,
                               [&](const std::shared_ptr<ChallengeCondition>& condition) {
                                   if (!condition) return false;
                                   const ChallengeCondition& other = *condition;
                                   // The class check must stay first, since each Equals casts
                                   // without a check of its own. Only the exact class matches, not
                                   // one derived from it.
                                   return typeid(other) == typeid(*this) && Equals(other);
                               });
}

bool CurrencyTypeCondition::Equals(const ChallengeCondition& other) const {
    return static_cast<const CurrencyTypeCondition&>(other).CurrencyType == CurrencyType;
}

bool SerieCondition::Equals(const ChallengeCondition& other) const {
    return static_cast<const SerieCondition&>(other).Serie == Serie;
}

bool BoosterTypeCondition::Equals(const ChallengeCondition& other) const {
    return static_cast<const BoosterTypeCondition&>(other).BoosterType == BoosterType;
}

bool ChallengeTypeCondition::Equals(const ChallengeCondition& other) const {
    return static_cast<const ChallengeTypeCondition&>(other).ChallengeType == ChallengeType;
}

}  // namespace Orvane::Challenges

std::span<const Engine::JsonKind<Orvane::Challenges::ChallengeCondition>>
Engine::JsonKinds<Orvane::Challenges::ChallengeCondition>::Table() {
    using namespace Orvane::Challenges;
    using Base = ChallengeCondition;
    // Static, because the returned span only refers to these rows.
    static const JsonKind<Base> kinds[] = {
        MakeJsonKind<CurrencyTypeCondition, Base>("CurrencyTypeCondition"),
        MakeJsonKind<SerieCondition, Base>("SerieCondition"),
        MakeJsonKind<BoosterTypeCondition, Base>("BoosterTypeCondition"),
        MakeJsonKind<ChallengeTypeCondition, Base>("ChallengeTypeCondition"),
    };
    return kinds;
}
