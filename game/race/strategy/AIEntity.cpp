/*
 * Collects a team's bikes, fits tyres to those of the computer, and then passes each frame on to
 * the drive mode. A timed session is only noted when it is added and begins with the next update.
 */
#include "game/race/strategy/AIEntity.h"

#include "game/bike/model/RaceTires.h"
#include "game/race/strategy/AITireSelection.h"

namespace Orvane::Race {

namespace {

AIDriveMode::Bikes BikesOf(const Teams::Team& team) {
    AIDriveMode::Bikes bikes;
    for (const auto& pilot : team.Riders())
        if (pilot->BikeController()) bikes.emplace_back(pilot->BikeController());
    return bikes;
}

}  // namespace

AIEntity::AIEntity(const Setup& setup, const Parties::Participant& participant)
    : _bikes(BikesOf(participant.Team)),
      _isPlayer(participant.Type == Parties::ParticipantType::PLAYER),
      _driveMode(setup.Config, setup.Difficulty, _bikes, !_isPlayer) {
    // The player's bikes keep the tyres they have.
    if (_isPlayer) return;
    const AITireSelection selection(setup.Config, setup.Party, setup.Difficulty);
    // Drawn once, ahead of the loop, so both riders of a team start on the same pair.
    const TireType front = selection.ChooseFrontTire();
    const TireType rear = selection.ChooseRearTire();
    for (const Engine::Ref<Vehicle::BikeControllerComponent>& bike : _bikes) {
        bike->RaceTires().FrontTire.SetTire(front);
        bike->RaceTires().RearTire.SetTire(rear);
    }
}

void AIEntity::UpdateEntity(float delta) {
    _driveMode.UpdateType(delta);
    // The exchange empties the callback, so the departures are planned once and not anew in each
    // frame.
    if (_startBike)
        _testSession = std::make_unique<AITestSession>(_bikes, std::exchange(_startBike, nullptr));
}

void AIEntity::AddTimedSession(AITestSession::StartBike startBike) {
    if (!_isPlayer) _startBike = std::move(startBike);
}

}  // namespace Orvane::Race
