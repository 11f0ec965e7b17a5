#pragma once

#include "engine/scene/Template.h"
#include "game/race_presentation/results/DuelPilots.h"
#include "game/race_presentation/results/DuelResultsPilotBestLapTimeDisplayer.h"

namespace Orvane::Race::DuelResults {

/// The best laps of a duel's riders, the fastest first. Who has none stands last.
class DuelResultsBestLapTimeDisplayer final : public Engine::Component {
public:
    Engine::Task<> ShowResults(const DuelPilots& pilots);

private:
    Engine::Share<Engine::Template> _playerPilotResultDisplayer;
    Engine::Share<Engine::Template> _rivalPilotResultDisplayer;
    Engine::Ref<Engine::Object> _resultsContainer;

    BOOST_DESCRIBE_CLASS(DuelResultsBestLapTimeDisplayer, (Component), (), (),
                         (_playerPilotResultDisplayer, _rivalPilotResultDisplayer,
                          _resultsContainer))
};

}  // namespace Orvane::Race::DuelResults
