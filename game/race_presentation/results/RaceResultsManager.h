#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/race_presentation/results/RaceResultsDisplayer.h"
#include "game/race_presentation/screens/RaceSceneManager.h"

namespace Orvane::Parties {
class GrandPrixParty;
}

namespace Orvane::Race {

/// The results of all teams. After a duel its own results follow; a part of a Grand Prix weekend
/// ends here.
class RaceResultsManager final : public RaceSceneManager {
public:
    /// The first press counts.
    void Continue();

protected:
    Engine::Task<> LoadScreen() override;

private:
    void EndSession(const Parties::GrandPrixParty& weekend);

    Engine::Ref<RaceResultsDisplayer> _raceResultsDisplayer;
    Engine::Ref<Engine::LocalizedText> _title;
    Engine::Ref<Engine::LocalizedText> _circuit;
    Engine::Ref<Engine::Button> _continueButton;
    Engine::Ref<CommandSequencer> _hubSequencer;

    BOOST_DESCRIBE_CLASS(RaceResultsManager, (RaceSceneManager), (Continue), (),
                         (_raceResultsDisplayer, _title, _circuit, _continueButton, _hubSequencer))
};

}  // namespace Orvane::Race
