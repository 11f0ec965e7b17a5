/*
 * Between StartRace and EndRace, each Update has the party order its participants; passing a
 * checkpoint changes nothing here.
 */
#pragma once

#include "game/race/parties/Party.h"
#include "game/race/positioning/IRacePositioningService.h"

namespace Orvane::Race {

/// Ranks a timed qualifying, by the party's own rule.
class LapTimePositioningService final : public IRacePositioningService {
public:
    // Shares ownership of the party, so it lives at least as long as this service.
    explicit LapTimePositioningService(Engine::Share<Parties::Party> party)
        : _party(std::move(party)) {}

    void StartRace() override { _isStarted = true; }
    void Update() override {
        if (_isStarted) _party->GetAllParticipantsInOrder();
    }
    void PointUpdate(int) override {}
    void EndRace() override { _isStarted = false; }

private:
    const Engine::Share<Parties::Party> _party;
    bool _isStarted = false;
};

}  // namespace Orvane::Race
