#pragma once

#include <string_view>

#include "game/terms/BikePartType.h"
#include "game/terms/Rarity.h"

/// The key of the text that names a value to the player.
namespace Keys {

/// Throws for anything that is no part type.
std::string_view GetBikePartTypeLocaKey(Orvane::BikePartType type);
/// Empty for an unknown rarity.
std::string_view GetRarityLocaKey(Orvane::Rarity rarity);

}  // namespace Keys
