#pragma once

#include "engine/scene/Template.h"
#include "game/race_presentation/results/TeamRaceResultsDisplayer.h"

namespace Orvane::Race {

/// All teams of a race, in the order of their points.
class RaceResultsDisplayer final : public Engine::Component {
public:
    /// Of the current party. It ends when every picture is there.
    Engine::Task<> ShowResults();

private:
    const Engine::Share<Engine::Template>& LineOf(const TeamResult& result) const;

    Engine::Ref<Engine::Object> _resultsContainer;
    Engine::Share<Engine::Template> _opponentLine;
    Engine::Share<Engine::Template> _playerLine;
    Engine::Share<Engine::Template> _rivalLine;

    BOOST_DESCRIBE_CLASS(RaceResultsDisplayer, (Component), (), (),
                         (_resultsContainer, _opponentLine, _playerLine, _rivalLine))
};

}  // namespace Orvane::Race
