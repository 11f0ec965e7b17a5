#pragma once

#include "game/core/service/IService.h"

namespace Orvane::Challenges {

/// Counts what the player does towards his challenges. Nothing asks for it yet.
class IChallengesService : public Service::IService {};

}  // namespace Orvane::Challenges
