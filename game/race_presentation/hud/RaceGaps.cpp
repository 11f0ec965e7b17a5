/*
 * Measures gaps in time from where riders have been. OnFrame adds a mark of distance and time to
 * the trails; Between takes the newest mark of the rider behind and asks the other's trail when he
 * was there. Load has to run once the party has its vehicles.
 */
#include "game/race_presentation/hud/RaceGaps.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/race/RaceManager.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane::Race {

using Vehicle::RacingVehicle;

REGISTER_COMPONENT(RaceGaps);

void RaceGaps::Load() {
    _riders.clear();
    Parties::CurrentParty()->ForEachVehicle(
        [this](RacingVehicle& vehicle) { _riders.push_back({.Vehicle = &vehicle}); });
}

// By one clock: each rider's own begins when he starts.
void RaceGaps::OnFrame() {
    const RaceManager* const race = RaceManager::Instance();
    if (!race) return;
    _now = race->Session().Timers.GeneralTimer();
    // A trail ends at the finish, but its marks stay, so those still riding can be measured
    // against a finisher.
    for (Rider& rider : _riders)
        if (rider.Vehicle && !rider.Vehicle->IsFinished() && rider.Vehicle->HasCrossedStartLine())
            rider.Trail.Add(rider.Vehicle->ProgressDistance(), _now);
}

RacingVehicle* RaceGaps::At(int position) const {
    // Whoever is out of the race is passed over, even if he still carries that position. For the
    // leader Ahead asks for 0 and gets nobody.
    for (const Rider& rider : _riders)
        if (rider.Vehicle && !rider.Vehicle->IsDNF() &&
            rider.Vehicle->CurrentPosition() == position)
            return rider.Vehicle.Get();
    return nullptr;
}

RacingVehicle* RaceGaps::Ahead(const RacingVehicle& vehicle) const {
    return At(vehicle.CurrentPosition() - 1);
}

const RaceTrail* RaceGaps::TrailOf(const RacingVehicle& vehicle) const {
    const auto rider = std::ranges::find_if(
        _riders, [&](const Rider& one) { return one.Vehicle.Get() == &vehicle; });
    return rider == _riders.end() ? nullptr : &rider->Trail;
}

// Both trails end with the same frame, unlike what the bikes themselves say in between.
std::optional<float> RaceGaps::Between(const RacingVehicle& ahead,
                                       const RacingVehicle& behind) const {
    const RaceTrail* const first = TrailOf(ahead);
    const RaceTrail* const second = TrailOf(behind);
    if (!first || !second || behind.IsFinished()) return std::nullopt;
    const std::optional<RaceTrail::Mark> to = first->Newest();
    const std::optional<RaceTrail::Mark> from = second->Newest();
    if (!to || !from) return std::nullopt;
    // He has just gone past, and their places follow.
    if (from->Distance > to->Distance) return 0.0f;
    // If the one behind is at 1200, the other passed there at 61.0 and it is now 62.5, the gap is
    // 1.5 s.
    const std::optional<float> passed = first->TimeAt(from->Distance);
    if (!passed) return std::nullopt;
    return std::max(_now - *passed, 0.0f);  // it grows while he stands
}

}  // namespace Orvane::Race
