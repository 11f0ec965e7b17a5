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

/// Those that would cover it hang below it instead, and push down those below them: so nobody's tag
/// changes places with another's as he rides past it. Where there is no room above a rider, his tag
/// hides him: he is far away and smaller than that.
void KeepFree(const Engine::Rect& room, const std::vector<TagPlace>& places, Engine::Vector2 size,
              std::vector<float>& bottoms) {
    std::vector<std::size_t> order(places.size());
    std::iota(order.begin(), order.end(), 0);
    std::erase_if(order, [&](std::size_t i) { return bottoms[i] >= room.Max.Y; });
    std::ranges::stable_sort(order, std::greater(), [&](std::size_t i) { return bottoms[i]; });
    for (auto current = order.begin(); current != order.end(); ++current) {
        const TagPlace& place = places[*current];
        float& bottom = bottoms[*current];
        const float x = place.Head.X;
        if (x + size.X / 2 > room.Min.X && x - size.X / 2 < room.Max.X)
            bottom = std::min(bottom, room.Min.Y - size.Y - Gap);
        for (auto higher = order.begin(); higher != current; ++higher)
            if (!IsBeside(places[*higher], place, size))
                bottom = std::min(bottom, bottoms[*higher] - size.Y - Gap);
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

float RightEndOf(Engine::Vector2 head, Engine::Vector2 size, float edge,
                 const std::vector<Engine::Rect>& keptFree) {
    float end = edge;
    for (const Engine::Rect& room : keptFree) {
        const bool isRoomBelow = head.Y + OverHead + size.Y + Gap <= room.Min.Y;
        const bool isRoomBeside = room.Max.X + size.X <= edge;
        if (head.X < room.Min.X && !isRoomBelow && !isRoomBeside)
            end = std::min(end, room.Min.X - Gap);
    }
    return end;
}

}  // namespace Orvane::Race::UI
