#include "game/race_presentation/hud/TagPlaces.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace Orvane::Race::UI {
namespace {

constexpr float OverHorizon = 12;
constexpr float Farthest = 240;  // from a rider whom a high camera sees far below the horizon
constexpr float Gap = 8;

}  // namespace

std::vector<float> LiftTags(const std::vector<TagPlace>& places, Engine::Vector2 size) {
    std::vector<std::size_t> order(places.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, {}, [&](std::size_t i) { return places[i].Distance; });

    std::vector<float> bottoms(places.size());
    for (auto current = order.begin(); current != order.end(); ++current) {
        const TagPlace& place = places[*current];
        float& bottom = bottoms[*current];
        bottom = std::clamp(place.Horizon + OverHorizon, place.Head.Y, place.Head.Y + Farthest);
        // Whoever hangs already, from below, so that one look at each is enough.
        std::vector<std::size_t> others(order.begin(), current);
        std::ranges::sort(others, {}, [&](std::size_t i) { return bottoms[i]; });
        for (const std::size_t other : others) {
            const bool isBeside = std::abs(places[other].Head.X - place.Head.X) >= size.X + Gap;
            const float room = size.Y + Gap;
            if (!isBeside && std::abs(bottoms[other] - bottom) < room)
                bottom = bottoms[other] + room;
        }
    }
    std::vector<float> lifts(places.size());
    for (std::size_t i = 0; i < places.size(); ++i)
        lifts[i] = bottoms[i] - places[i].Head.Y;
    return lifts;
}

}  // namespace Orvane::Race::UI
