#include "game/race_presentation/hud/TagPlaces.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numeric>

namespace Orvane::Race::UI {
namespace {

constexpr float OverHorizon = 12;
constexpr float OverHead = 28;   // or a rider near the camera would have it on his helmet
constexpr float Farthest = 240;  // from a rider whom a high camera sees far below the horizon
constexpr float Gap = 8;

bool IsBeside(const TagPlace& one, const TagPlace& other, Engine::Vector2 size) {
    return std::abs(one.Head.X - other.Head.X) >= size.X + Gap;
}

/// Those that would cover it hang below it instead. Who hangs there already stays: he may be so
/// near that his tag would else lie on his face. Where there is no room above a rider, his tag
/// hides him: he is far away and smaller than that.
void KeepFree(const Engine::Rect& room, const std::vector<TagPlace>& places, Engine::Vector2 size,
              std::vector<float>& bottoms) {
    const float below = room.Min.Y - size.Y - Gap;
    std::vector<std::size_t> moving, hanging;
    for (std::size_t i = 0; i < places.size(); ++i) {
        const float x = places[i].Head.X;
        const bool isCovering = x + size.X / 2 > room.Min.X && x - size.X / 2 < room.Max.X &&
                                bottoms[i] > below && bottoms[i] < room.Max.Y;
        (isCovering ? moving : hanging).push_back(i);
    }
    const auto bottomOf = [&](std::size_t i) { return bottoms[i]; };
    std::ranges::stable_sort(moving, std::greater(), bottomOf);
    for (const std::size_t current : moving) {
        float& bottom = bottoms[current] = below;
        // From above, so that one look at each is enough.
        std::ranges::sort(hanging, std::greater(), bottomOf);
        for (const std::size_t other : hanging)
            if (!IsBeside(places[other], places[current], size) &&
                std::abs(bottoms[other] - bottom) < size.Y + Gap)
                bottom = bottoms[other] - size.Y - Gap;
        hanging.push_back(current);
    }
}

}  // namespace

std::vector<float> LiftTags(const std::vector<TagPlace>& places, Engine::Vector2 size,
                            const std::vector<Engine::Rect>& keptFree) {
    std::vector<std::size_t> order(places.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, {}, [&](std::size_t i) { return places[i].Distance; });

    std::vector<float> bottoms(places.size());
    for (auto current = order.begin(); current != order.end(); ++current) {
        const TagPlace& place = places[*current];
        float& bottom = bottoms[*current];
        bottom = std::clamp(place.Horizon + OverHorizon, place.Head.Y + OverHead,
                            place.Head.Y + Farthest);
        // Whoever hangs already, from below, so that one look at each is enough.
        std::vector<std::size_t> others(order.begin(), current);
        std::ranges::sort(others, {}, [&](std::size_t i) { return bottoms[i]; });
        for (const std::size_t other : others) {
            const float room = size.Y + Gap;
            if (!IsBeside(places[other], place, size) && std::abs(bottoms[other] - bottom) < room)
                bottom = bottoms[other] + room;
        }
    }
    for (const Engine::Rect& room : keptFree)
        KeepFree(room, places, size, bottoms);
    std::vector<float> lifts(places.size());
    for (std::size_t i = 0; i < places.size(); ++i)
        lifts[i] = bottoms[i] - places[i].Head.Y;
    return lifts;
}

}  // namespace Orvane::Race::UI
