/*
 * Finds the look of a card by its rarity in a configured list of rows. The getters share one
 * search; a missing row gives an empty material, a null gradient or a default color, and of these
 * the color comes without a warning.
 */
#include "game/cards/display/CardVisualHelper.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/RegisterData.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"

namespace Orvane {

REGISTER_DATA(CardVisualHelper);

// The first matching row wins, so a second one for the same rarity is ignored. The pointer aims
// into the vector and holds until that changes.
const RarityMaterial* CardVisualHelper::Find(Rarity rarity) const {
    const auto found = std::ranges::find(_rarityMaterials, rarity, &RarityMaterial::Rarity);
    return found == _rarityMaterials.end() ? nullptr : &*found;
}

Engine::Share<Engine::Material> CardVisualHelper::GetBackgroundMaterialForRarity(
    Rarity rarity) const {
    if (const RarityMaterial* found = Find(rarity)) return found->BackgroundMaterial;
    Engine::Log::Warning(
        fmt::format("No background material found for rarity {}", Engine::EnumName(rarity)));
    return {};
}

Engine::Color CardVisualHelper::GetEdgeColorForRarity(Rarity rarity) const {
    const RarityMaterial* const found = Find(rarity);
    return found ? found->EdgeColor : Engine::Color();
}

const Engine::Gradient* CardVisualHelper::GetGradientForRarity(Rarity rarity) const {
    if (const RarityMaterial* found = Find(rarity)) return &found->Gradient;
    Engine::Log::Warning(fmt::format("No gradient found for rarity {}", Engine::EnumName(rarity)));
    return nullptr;
}

}  // namespace Orvane
