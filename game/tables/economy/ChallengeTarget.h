#pragma once

#include "game/core/data/NullableEnum.h"
#include "game/tables/economy/ChallengeCondition.h"
#include "game/tables/economy/ChallengeObjective.h"

namespace Orvane::Challenges {

/// What a challenge asks for, or what has happened.
struct ChallengeTarget {
    NullableEnum<ChallengeObjective> Objective;
    ChallengeConditions Conditions;

    BOOST_DESCRIBE_CLASS(ChallengeTarget, (), (Objective, Conditions), (), ())
};

}  // namespace Orvane::Challenges
