#pragma once

#include "game/economy/IChallengesService.h"

namespace Orvane::Challenges {

class ChallengesService : public IChallengesService {};

}  // namespace Orvane::Challenges
