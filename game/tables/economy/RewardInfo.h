#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/assets/Picture.h"
#include "game/terms/Rarity.h"

namespace Orvane::RewardSystem {

/// How a reward is shown.
struct RewardInfo {
    std::uint16_t ID = 0;
    Engine::Share<Engine::Picture> Icon;
    std::optional<Orvane::Rarity> Rarity;
    std::string RewardName;   // a text's key; a rider's own name
    std::string SubtitleKey;  // may be empty
    std::uint32_t Amount = 0;
};

}  // namespace Orvane::RewardSystem
