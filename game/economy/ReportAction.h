#pragma once

#include "game/economy/ChallengeAction.h"
#include "game/economy/ChallengeProgressionType.h"
#include "game/economy/ChallengeTarget.h"

namespace Orvane::Challenges {

/// Tells the player's challenges what he has done. Nothing happens while nobody counts.
void ReportAction(ChallengeAction action, NullableEnum<ChallengeObjective> objective,
                  std::uint64_t amount = 1, ChallengeConditions conditions = {},
                  ChallengeProgressionType progressionType = ChallengeProgressionType::INCREMENT);

}  // namespace Orvane::Challenges
