/*
 * Declares a race pass panel for one Grand Prix at a time, whose record reaches the base class
 * through Progress.
 */
#pragma once

#include "game/cards/display/RacePassDisplayers.h"
#include "game/economy/race_pass/RacePassControllerBase.h"

namespace Orvane::RacePass {

/// That of a Grand Prix weekend.
class GrandPrixRacePassController final : public RacePassControllerBase {
public:
    // Hides the base's Load without parameters, so callers of this type have to name a Grand Prix.
    void Load(std::uint16_t grandPrixID);

protected:
    const RacePassPlayerData& Progress() const override;

private:
    std::vector<Engine::Ref<GameStateSystem::GrandPrixRacePointDisplayer>> _racePointDisplayers;
    Engine::Ref<GameStateSystem::GrandPrixRacePassProgressionDisplayer> _progressionDisplayer;

    // Before Load this is 0, and Progress would look up that ID.
    std::uint16_t _grandPrixID = 0;

    BOOST_DESCRIBE_CLASS(GrandPrixRacePassController, (RacePassControllerBase), (), (),
                         (_racePointDisplayers, _progressionDisplayer))
};

}  // namespace Orvane::RacePass
