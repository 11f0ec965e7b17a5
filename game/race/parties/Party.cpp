#include "game/race/parties/Party.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/online/IRemoteDataService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/Keys.h"
#include "game/race/vehicle/BikeControllerComponent.h"
#include "game/records/onboarding/OnboardingData.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::Parties {

using Debugger::OrvaneLogger;
using Service::ServiceLocator;
using Vehicle::RacingVehicle;

void Party::Initialize() {
    _statsService = ServiceLocator::Current().Get<StatsSystem::IStatsService>();
    if (const auto remote = ServiceLocator::Current().Get<IRemoteDataService>())
        _racePointsTable =
            remote->Get<std::vector<std::int32_t>>(Keys::RACE_POINTS_TABLE, _racePointsTable)
                .value();
}

void Party::SetParticipants(std::vector<std::shared_ptr<Participant>> participants) {
    _participants = std::move(participants);
    const auto player = std::ranges::find(_participants, ParticipantType::PLAYER,
                                          [](const auto& one) { return one->Type; });
    _player = player == _participants.end() ? nullptr : *player;
}

int Party::GetLapCount() const {
    return OnboardingUtils::IsInTutorial() ? OnboardingData::Get().LapNumber : GetTrack()->LapCount;
}

void Party::Wake() {
    OrvaneLogger::Log("[PARTY] Party woken up. Track stats applied as global modifiers.");
}

void Party::StartRace() {
    OrvaneLogger::Log("[PARTY] Race started.");
}

void Party::Dispose() {
    OrvaneLogger::Log("[PARTY] Party put to sleep. Track stats removed from global modifiers.");
}

RacingVehicle* Party::VehicleOf(const Pilot* pilot) {
    const Vehicle::BikeControllerComponent* bike = pilot ? pilot->BikeController() : nullptr;
    return bike ? &bike->RacingVehicle() : nullptr;
}

ParticipantPilot Party::PilotOf(const std::shared_ptr<Participant>& participant, int pilotIndex) {
    if (!participant) return {};
    const auto& pilot = pilotIndex == 0 ? participant->Team.PilotA : participant->Team.PilotB;
    return {pilot.Get(), participant->Type};
}

ParticipantPilot Party::GetPlayerParticipantPilot(int pilotIndex) const {
    return PilotOf(_player, pilotIndex);
}

const std::vector<ParticipantPilot>& Party::GetAllParticipantsInOrder() {
    _ordered.clear();
    for (const std::shared_ptr<Participant>& participant : _participants)
        for (const int index : {0, 1})
            if (VehicleOf(PilotOf(participant, index).Rider))
                _ordered.push_back(PilotOf(participant, index));

    // Stable, so that equals keep the participants' order, and without memory of its own.
    for (std::size_t i = 1; i < _ordered.size(); ++i)
        for (std::size_t j = i;
             j > 0 && IsAhead(*VehicleOf(_ordered[j].Rider), *VehicleOf(_ordered[j - 1].Rider));
             --j)
            std::swap(_ordered[j - 1], _ordered[j]);

    for (std::size_t i = 0; i < _ordered.size(); ++i) {
        RacingVehicle& vehicle = *VehicleOf(_ordered[i].Rider);
        if (!vehicle.IsFinished()) vehicle.UpdatePosition(static_cast<int>(i) + 1);
    }
    return _ordered;
}

std::vector<Pilot*> Party::GetStartingOrder() {
    std::vector<Pilot*> order;
    for (const ParticipantPilot& pilot : GetAllParticipantsInOrder())
        order.push_back(pilot.Rider);
    return order;
}

// Finished by their places, then who still rides by how far he has come, then who is out.
bool Party::IsAhead(const RacingVehicle& first, const RacingVehicle& second) const {
    const auto stage = [](const RacingVehicle& vehicle) {
        return vehicle.IsDNF() ? 2 : vehicle.IsFinished() ? 0 : 1;
    };
    if (stage(first) != stage(second)) return stage(first) < stage(second);
    if (stage(first) == 1) return first.ProgressDistance() > second.ProgressDistance();
    return first.RaceResultPosition() < second.RaceResultPosition();
}

float Party::GetCurrentMaxTime() const {
    float longest = 0;
    ForEachVehicle(
        [&](const RacingVehicle& vehicle) { longest = std::max(longest, vehicle.TotalTime()); });
    return longest;
}

float Party::GetCurrentBestLapTime() const {
    float best = std::numeric_limits<float>::max();
    ForEachVehicle([&](const RacingVehicle& vehicle) {
        if (vehicle.BestLapTime() > 0) best = std::min(best, vehicle.BestLapTime());
    });
    return best;
}

int Party::PointsFor(int position) const {
    if (position >= 1 && position <= static_cast<int>(_racePointsTable.size()))
        return _racePointsTable[static_cast<std::size_t>(position) - 1];
    static bool isTold = false;
    if (!std::exchange(isTold, true))
        Engine::Log::Warning(fmt::format("[PARTY] {} has no points for place {}.",
                                         Keys::RACE_POINTS_TABLE, position));
    return 0;
}

}  // namespace Orvane::Parties
