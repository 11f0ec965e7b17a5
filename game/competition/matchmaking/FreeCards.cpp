/*
 * Keeps a pool of bike IDs and a pool of riders, and draws from them at random. Take removes a
 * team's cards, and the draws shrink the pools further; one that has run empty is filled again
 * from the whole catalogue, independently of the other. WithFreeCards replaces just what is taken,
 * while Redrawn replaces both riders and the bike.
 */
#include "game/competition/matchmaking/FreeCards.h"

#include <algorithm>

#include "game/core/utils/ListExtensions.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::Matchmaking {

namespace {

std::vector<std::uint16_t> AllBikes() {
    return Bikes::BikeDatabase::GetInstance()->IDs();
}

// Keeps the first card met for each ShortName, so a rider with three cards is one entry and no
// likelier to be drawn than others.
std::vector<std::shared_ptr<PilotData>> AllRiders() {
    std::vector<std::shared_ptr<PilotData>> riders;
    for (const std::shared_ptr<PilotData>& card : PilotDatabase::GetInstance()->Items())
        if (std::ranges::none_of(
                riders, [&](const auto& rider) { return rider->ShortName == card->ShortName; }))
            riders.push_back(card);
    std::ranges::stable_sort(riders, {}, [](const auto& rider) { return rider->ShortName; });
    return riders;
}

}  // namespace

FreeCards::FreeCards() : _bikes(AllBikes()), _riders(AllRiders()) {}

// Compares names, since the pool may hold a different card of the same rider.
bool FreeCards::Has(const PilotData& rider) const {
    return std::ranges::any_of(
        _riders, [&](const Rider& free) { return free->ShortName == rider.ShortName; });
}

bool FreeCards::Has(const Bikes::BikeData& bike) const {
    return std::ranges::find(_bikes, bike.ID) != _bikes.end();
}

bool FreeCards::HasAllOf(const Teams::Team& team) const {
    return Has(*team.PilotA->Data) && Has(*team.PilotB->Data) && Has(*team.Bike().Data);
}

void FreeCards::Take(const Teams::Team& team) {
    std::erase(_bikes, team.Bike().Data->ID);
    std::erase_if(_riders, [&](const Rider& free) {
        return free->ShortName == team.PilotA->Data->ShortName ||
               free->ShortName == team.PilotB->Data->ShortName;
    });
}

std::uint16_t FreeCards::DrawBike() {
    // The new pool holds bikes already handed out as well, so repeats are possible from here on.
    if (_bikes.empty()) _bikes = AllBikes();
    return Utils::PopRandom(_bikes);
}

std::shared_ptr<PilotData> FreeCards::DrawRider() {
    if (_riders.empty()) _riders = AllRiders();
    return Utils::PopRandom(_riders);
}

Teams::Team FreeCards::WithFreeCards(const Teams::Team& team) {
    // The pools stay as they are on this path; the team's cards still count as free until Take is
    // called.
    if (HasAllOf(team)) return team;
    // All three answers are needed before Take, after which Has would deny each of them. If only
    // rider A is taken, Take removes B and the bike from the pools, and the one draw that follows
    // can't return B.
    const bool keepsA = Has(*team.PilotA->Data);
    const bool keepsB = Has(*team.PilotB->Data);
    const bool keepsBike = Has(*team.Bike().Data);
    Take(team);  // nobody is replaced by his own team-mate
    const Rider riderA = keepsA ? team.PilotA->Data : DrawRider();
    const Rider riderB = keepsB ? team.PilotB->Data : DrawRider();
    const std::uint16_t bike = keepsBike ? team.Bike().Data->ID : DrawBike();
    return team.WithRiders(bike, *riderA, *riderB);
}

Teams::Team FreeCards::Redrawn(const Teams::Team& team) {
    const std::uint16_t bike = DrawBike();
    const Rider riderA = DrawRider();
    const Rider riderB = DrawRider();
    return team.WithRiders(bike, *riderA, *riderB);
}

}  // namespace Orvane::Matchmaking
