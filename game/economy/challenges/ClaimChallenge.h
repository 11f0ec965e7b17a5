#pragma once

#include "game/tables/economy/ChallengeData.h"

namespace Orvane::Challenges {

/// Pays the tickets of a complete challenge, once. False, and nothing has changed, for any other.
bool ClaimChallenge(std::shared_ptr<const ChallengeData> challenge);

}  // namespace Orvane::Challenges
