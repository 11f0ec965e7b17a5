/*
 * Flattens a found player into a map of texts, with the id as its first entry.
 */
#include "game/core/utils/PlayerExtensions.h"

#include "engine/base/Error.h"

namespace Orvane::Utils {

Engine::OrderedMap<std::string, std::string> ToDict(const Engine::Cloud::FoundPlayer& player) {
    // Checked before the map is filled, since an entry of that name would overwrite the player's
    // own id below.
    if (player.Items.Contains("id"))
        throw Engine::InvalidOperation("a player's entry is called \"id\"");
    Engine::OrderedMap<std::string, std::string> texts = {{"id", player.PlayerId}};
    for (const auto& [key, item] : player.Items)
        texts[key] = item.Text();
    return texts;
}

}  // namespace Orvane::Utils
