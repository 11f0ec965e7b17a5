#pragma once

#include <string_view>

#include "game/terms/BikePartType.h"
#include "game/terms/Rarity.h"
#include "game/terms/TireType.h"

/// The key of the text that names a value to the player.
namespace Keys {

/// Throws for anything that is no part type.
std::string_view GetBikePartTypeLocaKey(Orvane::BikePartType type);
/// Empty for an unknown rarity.
std::string_view GetRarityLocaKey(Orvane::Rarity rarity);
/// Rain tyres read as the dry ones of their hardness.
std::string_view GetTireTypeKey(Orvane::TireType type);

}  // namespace Keys
