#pragma once

#include <memory>

#include "game/race/parties/Party.h"
#include "game/race/strategy/AITestSession.h"

namespace Orvane::Race {

/// Whoever leads a team from the pits. It is made when the riders stand on the grid, and fits their
/// tyres at once. The player's leads nobody until he hands it a rider.
class AIEntity {
public:
    struct Setup {
        const AIStrategyConfig& Config;
        const Parties::Party& Party;
        float Difficulty = 0;  // from 0 to 1
    };
    AIEntity(const Setup& setup, const Parties::Participant& participant);

    /// In each frame of the race; `delta` is in s.
    void UpdateEntity(float delta);
    void EnableAI(bool active) { _driveMode.EnableAI(active); }
    void EnableIndividualAI(Teams::TeamSlot rider, bool value) {
        _driveMode.SetIndividual(Teams::IndexOf(rider), value);
    }
    /// For a timed qualifying: the team's riders leave by themselves, except the player's.
    void AddTimedSession(AITestSession::StartBike startBike);

    const AIDriveMode::Bikes& GetBikes() const { return _bikes; }
    bool IsPlayer() const { return _isPlayer; }

private:
    const AIDriveMode::Bikes _bikes;
    const bool _isPlayer;
    AIDriveMode _driveMode;
    AITestSession::StartBike _startBike;  // until the riders' departures are planned
    std::unique_ptr<AITestSession> _testSession;
};

}  // namespace Orvane::Race
