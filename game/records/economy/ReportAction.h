#pragma once

#include "game/tables/economy/ChallengeAction.h"
#include "game/tables/economy/ChallengeTarget.h"
#include "game/terms/ChallengeProgressionType.h"

namespace Orvane::Challenges {

/// Tells the player's challenges what he has done. Nothing happens while nobody counts.
void ReportAction(ChallengeAction action, NullableEnum<ChallengeObjective> objective,
                  std::uint64_t amount = 1, ChallengeConditions conditions = {},
                  ChallengeProgressionType progressionType = ChallengeProgressionType::INCREMENT);

}  // namespace Orvane::Challenges
