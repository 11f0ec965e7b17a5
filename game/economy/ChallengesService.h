#pragma once

#include "game/records/economy/IChallengesService.h"

namespace Orvane::Challenges {

/// Counts what is reported towards the challenges of the day and the season.
class ChallengesService : public IChallengesService {
public:
    void RegisterAction(ChallengeAction action, const ChallengeTarget& target, std::uint64_t amount,
                        ChallengeProgressionType progressionType) override;
    void RegisterFailure(ChallengeAction action, const ChallengeTarget& target,
                         std::uint64_t resetAmount) override;
};

}  // namespace Orvane::Challenges
