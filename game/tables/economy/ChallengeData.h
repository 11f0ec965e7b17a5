#pragma once

#include "game/tables/economy/ChallengeAction.h"
#include "game/tables/economy/ChallengeTarget.h"

namespace Orvane::Challenges {

/// A goal for the day or the season.
struct ChallengeData {
    std::uint16_t ID = 0;
    ChallengeType Type = ChallengeType::Daily;
    ChallengeAction Action = ChallengeAction::Collect;
    ChallengeTarget Target;
    std::string AchievementID;
    std::string LocalizationKey;
    std::uint64_t Amount = 0;                // to be reached
    std::uint64_t ChallengeCoinsAmount = 0;  // season currency for it
    bool Consecutive = false;                // a failure begins it anew

    BOOST_DESCRIBE_CLASS(ChallengeData, (),
                         (ID, Type, Action, Target, AchievementID, LocalizationKey, Amount,
                          ChallengeCoinsAmount, Consecutive),
                         (), ())
};

/// How a table of challenges is published.
struct ChallengeDefinition {
    std::vector<std::shared_ptr<ChallengeData>> Items;

    BOOST_DESCRIBE_CLASS(ChallengeDefinition, (), (Items), (), ())
};

}  // namespace Orvane::Challenges
