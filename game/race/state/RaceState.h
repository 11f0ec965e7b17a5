#pragma once

#include <map>

#include "game/core/commands/CommandSequencer.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/race/state/State.h"
#include "game/terms/ParticipantType.h"

namespace Orvane::Parties {
class Party;
}
namespace Orvane::Vehicle {
class RacingVehicle;
}

namespace Orvane::Race {

/// The race itself. It ends a few seconds after it is decided, and then the points are counted.
class RaceState : public State {
public:
    static constexpr float StartRaceDuration = 4;  // s, in which nobody gives orders
    static constexpr float EndRaceDuration = 4;    // s, to see what has decided it

    Engine::Signal<> Skip;  // the start's presentation is cut short

    /// It ends so many seconds before the start does.
    void SetPresentationSequencer(CommandSequencer* sequencer, float timeToRemoved);
    void SkipPresentation();
    /// The start is over, and the player may give orders.
    bool HasPassedControl() const { return IsCurrent() && _activeAI; }

    void Tick(float deltaTime) override;
    void Teardown() override;

protected:
    void OnStateStarted() override;
    void OnStateCompleted() override;
    virtual void EndRace();
    /// Tells the others, and hears from now on who finishes.
    void TellStart();

    bool _activeAI = false;  // the start is over, and all teams give orders

private:
    void EndStart();
    void OnVehicleFinishedRace(Vehicle::RacingVehicle& vehicle);
    void ScoreRiders(Parties::Party& party) const;
    void RegisterAttackEvent();
    void TellAttacks() const;

    Engine::Ref<CommandSequencer> _startRaceSequencer;
    Engine::CancellationSource _skipping;
    Engine::Share<Timer::CountdownTimer> _raceStartTimer;
    Engine::Share<Timer::CountdownTimer> _raceEndTimer;  // from the decision on
    int _vehicleFinishedCount = 0;                       // of those who decide it
    std::map<Parties::ParticipantType, int> _attacks;
};

}  // namespace Orvane::Race
