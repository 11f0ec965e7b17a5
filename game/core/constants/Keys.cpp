/*
 * Turns part types, rarities and tyre types into text keys: the enum's number is a place in a
 * table, and Find checks it against the table's length. The order of each table therefore has to
 * follow its enum.
 */
#include "game/core/constants/Keys.h"

#include <fmt/format.h>

#include <span>

#include "engine/base/Error.h"

namespace Keys {
namespace {

using namespace Orvane;

constexpr std::string_view PartKeys[] = {LOCA_ENGINE,     LOCA_GEARBOX, LOCA_BRAKES,
                                         LOCA_SUSPENSION, LOCA_CHASSIS, LOCA_ELECTRONICS};
// Place 0 is empty, so a rarity of 0 reads like an unknown one.
constexpr std::string_view RarityKeys[] = {"", "Rarity.Common", "Rarity.Rare", "Rarity.Epic",
                                           "Rarity.Legendary"};
constexpr std::string_view TireKeys[] = {"Tires.Type.Soft", "Tires.Type.Medium", "Tires.Type.Hard",
                                         "Tires.Type.Soft", "Tires.Type.Medium"};

template <class E>
std::string_view Find(std::span<const std::string_view> keys, E value, std::string_view fallback) {
    const auto place = static_cast<std::size_t>(value);  // a negative one lies beyond the end
    return place < keys.size() ? keys[place] : fallback;
}

}  // namespace

std::string_view GetBikePartTypeLocaKey(BikePartType type) {
    const std::string_view key = Find(PartKeys, type, "");
    // No entry of PartKeys is empty, so an empty key means a type outside 0 to 5.
    if (key.empty())
        throw Engine::InvalidOperation(
            fmt::format("type: there is no bike part type {}", static_cast<int>(type)));
    return key;
}

std::string_view GetRarityLocaKey(Rarity rarity) {
    return Find(RarityKeys, rarity, "");
}
std::string_view GetTireTypeKey(TireType type) {
    return Find(TireKeys, type, "Tires.Type.Unknown");
}

}  // namespace Keys
