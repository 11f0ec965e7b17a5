/*
 * Looks up the text key of a bike part type or a rarity in constant tables; a part type without a
 * row is an error, a rarity without one gives an empty key.
 */
#include "game/core/text/ValueKeys.h"

#include <fmt/format.h>

#include "engine/base/EnumRows.h"
#include "engine/base/Error.h"
#include "game/core/Keys.h"

namespace Keys {
namespace {

using namespace Orvane;

template <class E>
struct Named {
    E Type;
    std::string_view Key;
};
constexpr Engine::EnumRows Parts(std::to_array<Named<BikePartType>>({
    {BikePartType::ENGINE, LOCA_ENGINE},
    {BikePartType::GEARBOX, LOCA_GEARBOX},
    {BikePartType::BRAKES, LOCA_BRAKES},
    {BikePartType::SUSPENSION, LOCA_SUSPENSION},
    {BikePartType::CHASSIS, LOCA_CHASSIS},
    {BikePartType::ELECTRONICS, LOCA_ELECTRONICS},
}));
// The unknown rarity has a row with an empty key, so callers get the same for it as for a value
// outside the table.
constexpr Engine::EnumRows Rarities(std::to_array<Named<Rarity>>({
    {Rarity::UNKNOWN, ""},
    {Rarity::COMMON, "Rarity.Common"},
    {Rarity::RARE, "Rarity.Rare"},
    {Rarity::EPIC, "Rarity.Epic"},
    {Rarity::LEGENDARY, "Rarity.Legendary"},
}));

}  // namespace

std::string_view GetBikePartTypeLocaKey(BikePartType type) {
    // A new part type needs a row above, or this throws with its number.
    if (const auto* const row = Parts.Find(type)) return row->Key;
    throw Engine::InvalidOperation(
        fmt::format("type: there is no bike part type {}", static_cast<int>(type)));
}

std::string_view GetRarityLocaKey(Rarity rarity) {
    const auto* const row = Rarities.Find(rarity);
    return row ? row->Key : "";
}

}  // namespace Keys
