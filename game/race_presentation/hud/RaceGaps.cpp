#include "game/race_presentation/hud/RaceGaps.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/competition/parties/IPartyService.h"

namespace Orvane::Race {

using Vehicle::RacingVehicle;

REGISTER_COMPONENT(RaceGaps);

void RaceGaps::Load() {
    _riders.clear();
    Parties::CurrentParty()->ForEachVehicle(
        [this](RacingVehicle& vehicle) { _riders.push_back({.Vehicle = &vehicle}); });
}

void RaceGaps::OnFrame() {
    for (Rider& rider : _riders)
        if (rider.Vehicle && !rider.Vehicle->IsFinished() && rider.Vehicle->HasCrossedStartLine())
            rider.Trail.Add(rider.Vehicle->ProgressDistance(), rider.Vehicle->TotalTime());
}

RacingVehicle* RaceGaps::At(int position) const {
    for (const Rider& rider : _riders)
        if (rider.Vehicle && !rider.Vehicle->IsDNF() &&
            rider.Vehicle->CurrentPosition() == position)
            return rider.Vehicle.Get();
    return nullptr;
}

RacingVehicle* RaceGaps::Ahead(const RacingVehicle& vehicle) const {
    return At(vehicle.CurrentPosition() - 1);
}

std::optional<float> RaceGaps::Between(const RacingVehicle& ahead,
                                       const RacingVehicle& behind) const {
    const auto rider = std::ranges::find_if(
        _riders, [&](const Rider& one) { return one.Vehicle.Get() == &ahead; });
    if (rider == _riders.end() || behind.IsFinished()) return std::nullopt;
    const std::optional<float> passed = rider->Trail.TimeAt(behind.ProgressDistance());
    if (!passed) return std::nullopt;
    return std::max(behind.TotalTime() - *passed, 0.0f);
}

}  // namespace Orvane::Race
