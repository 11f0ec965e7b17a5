/*
 * Carries what every race shares: its participants, the running order, the points and the booking
 * of the result. Initialize fetches the stats service and the points table, then SetParticipants
 * finds the player and the rival and holds the other teams to limits taken from the player's.
 * During the race the order is worked out anew from the vehicles at each request, which also
 * writes the positions back to them. At the end SaveResults creates a single booking task, in
 * which subclasses take part through NoteResults and Book.
 */
#include "game/race/parties/Party.h"

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "game/bike/model/StatsConfig.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/Keys.h"
#include "game/race/stats/StatsLimits.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/competition/SettleDayAndSeason.h"
#include "game/records/economy/ReportAction.h"

namespace Orvane::Parties {

using Debugger::OrvaneLogger;
using Service::ServiceLocator;
using Vehicle::RacingVehicle;

void Party::Initialize() {
    // Has to be fetched before Wake, because SerieParty registers its circuit factors with this
    // service and skips them without it.
    _statsService = ServiceLocator::Current().Get<StatsSystem::IStatsService>();
    using Points = std::vector<std::int32_t>;
    // If nothing can be loaded the table is empty, and PointsFor then gives 0 for every place.
    _racePointsTable =
        DataLoadingHelper::LoadDataOrBuiltIn<Points>(Keys::RACE_POINTS_TABLE).value_or(Points());
}

// With several participants of one type the first one counts, and with none the pointer stays
// null. The stats configs are loaded before the limits are worked out. The player's own team is
// never held, and without a first pilot on his side nobody is.
void Party::SetParticipants(std::vector<std::shared_ptr<Participant>> participants) {
    _participants = std::move(participants);
    const auto first = [this](ParticipantType type) {
        const auto found =
            std::ranges::find(_participants, type, [](const auto& one) { return one->Type; });
        return found == _participants.end() ? nullptr : *found;
    };
    _player = first(ParticipantType::PLAYER);
    _rival = first(ParticipantType::RIVAL);

    Race::StatsConfigs::Load();
    if (!_player || !_player->Team.PilotA) return;
    const Race::StatsLimits limits(_player->Team, Race::CompetitionLevel::Of(*this));
    for (const std::shared_ptr<Participant>& participant : _participants)
        if (participant != _player && participant->Team.PilotA) limits.Hold(participant->Team);
}

int Party::GetLapCount() const {
    return std::max<int>(GetTrack()->LapCount, 1);  // without any, a race never ends
}

std::shared_ptr<SerieData> Party::GetDifficulty() const {
    const std::shared_ptr<SerieData> own = GetSerie();
    return own ? own : Record<SeriesPlayerData>().GetMostAdvancedSerieData();
}

// Only logs. The factors themselves are registered by an override such as SerieParty::Wake, which
// calls this afterwards.
void Party::Wake() {
    OrvaneLogger::Log("[PARTY] Party woken up. Track stats applied as global modifiers.");
}

void Party::StartRace() {
    OrvaneLogger::Log("[PARTY] Race started.");
}

// The task is kept in the party, so a second call returns the first booking instead of making
// another. The coroutine goes on using the party after its wait, so the party has to stay alive
// until the task is done.
const Engine::Task<>& Party::SaveResults() {
    if (!_booking) _booking = SettleAndBook();
    return *_booking;
}

// A race of the testers has no player to book anything for.
Engine::Task<> Party::SettleAndBook() {
    if (!ServiceLocator::Current().Has<GameStateSystem::IGameStateService>()) co_return;
    NoteResults();
    const Engine::Task<> calendar = GameStateSystem::SettleDayAndSeason();
    // FailureOf hands the exception over as a value, so a failed settlement is logged and the race
    // is still booked below. The result was noted before this wait, while the riders were still
    // there to ask.
    if (const std::exception_ptr failure = co_await Engine::FailureOf(calendar))
        Engine::Log::Exception("the end of a season, before a race is booked", failure);
    Challenges::ReportAction(Challenges::ChallengeAction::Complete,
                             Challenges::ChallengeObjective::Race);
    Book();
}

void Party::Dispose() {
    OrvaneLogger::Log("[PARTY] Party put to sleep. Track stats removed from global modifiers.");
}

// Null for no pilot as well as for a pilot without a bike, so callers need just one check.
RacingVehicle* Party::VehicleOf(const Pilot* pilot) {
    const Vehicle::BikeControllerComponent* bike = pilot ? pilot->BikeController() : nullptr;
    return bike ? &bike->RacingVehicle() : nullptr;
}

// Without a participant the result is the default one: a null Rider and the type OPPONENT, even if
// the player or the rival was asked for. Check Rider before relying on Type.
ParticipantPilot Party::PilotOf(const std::shared_ptr<Participant>& participant,
                                Teams::TeamSlot slot) {
    if (!participant) return {};
    return {participant->Team.GetPilot(slot).Get(), participant->Type};
}

ParticipantPilot Party::GetPlayerParticipantPilot(Teams::TeamSlot slot) const {
    return PilotOf(_player, slot);
}

ParticipantPilot Party::GetRivalParticipantPilot(Teams::TeamSlot slot) const {
    return PilotOf(_rival, slot);
}

// Collects the riders who have a bike, then sorts them by insertion with IsAhead. If C leads A and
// A leads B, the list A, B, C stays as it is for B, and then C moves past B and A, which gives C,
// A, B. As riders without a bike are dropped first, the later steps can dereference VehicleOf
// unchecked.
const std::vector<ParticipantPilot>& Party::GetAllParticipantsInOrder() {
    _ordered.clear();
    for (const std::shared_ptr<Participant>& participant : _participants)
        for (const Engine::Share<Pilot>& rider : participant->Team.Riders())
            if (VehicleOf(rider.Get())) _ordered.push_back({rider.Get(), participant->Type});

    // Stable, so that equals keep the participants' order, and without memory of its own.
    for (std::size_t i = 1; i < _ordered.size(); ++i)
        for (std::size_t j = i;
             j > 0 && IsAhead(*VehicleOf(_ordered[j].Rider), *VehicleOf(_ordered[j - 1].Rider));
             --j)
            std::swap(_ordered[j - 1], _ordered[j]);

    for (std::size_t i = 0; i < _ordered.size(); ++i) {
        RacingVehicle& vehicle = *VehicleOf(_ordered[i].Rider);
        // Index 0 is position 1. A rider who has finished keeps the position he has, however the
        // others move afterwards.
        if (!vehicle.IsFinished()) vehicle.UpdatePosition(static_cast<int>(i) + 1);
    }
    return _ordered;
}

// Goes through the running order, so asking for the grid also updates the positions of the
// vehicles.
std::vector<Pilot*> Party::GetStartingOrder() {
    std::vector<Pilot*> order;
    for (const ParticipantPilot& pilot : GetAllParticipantsInOrder())
        order.push_back(pilot.Rider);
    return order;
}

bool Party::IsAhead(const RacingVehicle& first, const RacingVehicle& second) const {
    return first.IsAheadOf(second);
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
        // A rider without a lap must be left out, or his 0 would win the minimum.
        if (vehicle.BestLapTime() > 0) best = std::min(best, vehicle.BestLapTime());
    });
    return best;
}

int Party::PointsFor(int position) const {
    // Places count from 1 and the table from 0: with 25, 18, 15 in it, place 2 gives 18, while
    // places 0 and 4 give 0.
    if (position >= 1 && position <= static_cast<int>(_racePointsTable.size()))
        return _racePointsTable[static_cast<std::size_t>(position) - 1];
    // Shared by all parties, so the warning appears once per run of the program and not at every
    // request.
    static bool isTold = false;
    if (!std::exchange(isTold, true))
        Engine::Log::Warning(fmt::format("[PARTY] {} has no points for place {}.",
                                         Keys::RACE_POINTS_TABLE, position));
    return 0;
}

}  // namespace Orvane::Parties
