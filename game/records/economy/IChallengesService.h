#pragma once

#include "game/core/service/IService.h"
#include "game/tables/economy/ChallengeAction.h"
#include "game/tables/economy/ChallengeTarget.h"
#include "game/terms/ChallengeProgressionType.h"

namespace Orvane::Challenges {

/// Whoever does what a challenge may count tells it here.
class IChallengesService : public Service::IService {
public:
    /// It happened so many times, or has come to that number.
    virtual void RegisterAction(ChallengeAction action, const ChallengeTarget& target,
                                std::uint64_t amount, ChallengeProgressionType progressionType) = 0;
    /// A row of successes is over. Challenges that count one begin anew from `resetAmount`.
    virtual void RegisterFailure(ChallengeAction action, const ChallengeTarget& target,
                                 std::uint64_t resetAmount) = 0;
};

}  // namespace Orvane::Challenges
