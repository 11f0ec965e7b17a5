#pragma once

#include "engine/assets/Picture.h"
#include "engine/base/Task.h"
#include "game/terms/Rarity.h"

namespace Orvane::RarityUtils {

/// Brings the backgrounds of cards into memory, all or none.
Engine::Task<> Load();
/// None for cards without a rarity, and before they are loaded.
Engine::Share<Engine::Picture> Background(Rarity rarity);

}  // namespace Orvane::RarityUtils
