/*
 * Translates between the levels that the player chooses and those for races by their names alone:
 * a race level bears the base level's name after a prefix.
 */
#include "game/services/quality/RaceQuality.h"

#include <algorithm>
#include <string>

#include "engine/device/Quality.h"

namespace Orvane::Race::RaceQuality {
namespace {

constexpr std::string_view Prefix = "Race ";

int Find(std::string_view name) {
    // A name that isn't in the list gives the count of names, so each base level needs its twin.
    return static_cast<int>(std::ranges::find(Engine::Quality::Names, name) -
                            Engine::Quality::Names.begin());
}

std::string_view NameOf(int level) {
    // A level outside the list throws.
    return Engine::Quality::Names.at(static_cast<std::size_t>(level));
}

}  // namespace

int RaceLevelOf(int level) {
    const std::string_view name = NameOf(level);
    return name.starts_with(Prefix) ? level : Find(std::string(Prefix) + std::string(name));
}

int BaseLevelOf(int level) {
    const std::string_view name = NameOf(level);
    return name.starts_with(Prefix) ? Find(name.substr(Prefix.size())) : level;
}

}  // namespace Orvane::Race::RaceQuality
