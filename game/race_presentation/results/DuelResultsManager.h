/*
 * Ties the separate displays of the result screen together under one scene manager. Loading runs
 * Show for the outcome and Explain for the analysis, and the button hands over to a sequencer.
 * Reflection finds the members through the description at the end of the class, so a new field
 * needs an entry there as well.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/LocalizedText.h"
#include "game/cards/display/GameStateSerieDisplayer.h"
#include "game/competition/matchmaking/MatchupDisplayer.h"
#include "game/competition/series/SerieInfoDisplayer.h"
#include "game/competition/series/SerieTrophyDisplayer.h"
#include "game/competition/track/TrackDisplayer.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/race_presentation/results/DuelResultsBestLapTimeDisplayer.h"
#include "game/race_presentation/results/DuelResultsPartsManager.h"
#include "game/race_presentation/results/DuelResultsPositionGraph.h"
#include "game/race_presentation/results/DuelResultsRiderManager.h"
#include "game/race_presentation/results/DuelRiders.h"
#include "game/race_presentation/results/DuelTeamDisplayer.h"

namespace Orvane::Parties {
class SerieParty;
}

namespace Orvane::Race::DuelResults {

/// Shows how a duel has ended and what it has brought, and leads out of the race.
class DuelResultsManager final : public BaseSceneManager {
public:
    /// The first press counts.
    void ContinueButtonInvoke();

protected:
    // Throws if the current party is no SerieParty or its duel isn't scored. The results are saved
    // before anything is shown.
    Engine::Task<> OnLoadingComplete() override;

private:
    // Needs the party's outcome and race results. The pictures of the circuit and the team's
    // riders are started but not waited for.
    void Show(const Parties::SerieParty& party);
    // Draws the graph before it returns; the task ends when laps, riders and parts have loaded.
    Engine::Task<> Explain(const Parties::SerieParty& party);

    Engine::Ref<Engine::LocalizedText> _resultText;
    Engine::Ref<TrackDisplayer> _track;
    // Hidden in the tutorial.
    Engine::Ref<SerieInfoDisplayer> _serie;
    // Exactly one of the two backgrounds is active after Show.
    Engine::Ref<Engine::Object> _wonBackground;
    Engine::Ref<Engine::Object> _lostBackground;
    // Both teams are shown against the same best lap, that of all four riders.
    Engine::Ref<DuelTeamDisplayer> _player;
    Engine::Ref<DuelTeamDisplayer> _rival;
    Engine::Ref<DuelRiders> _teamRiders;
    Engine::Ref<Engine::LocalizedText> _levelOnPoints;  // says what decides then
    Engine::Ref<Matchmaking::MatchupDisplayer> _globalMatchup;
    Engine::Ref<Matchmaking::MatchupDisplayer> _debriefMatchup;  // above the analysis
    Engine::Ref<Engine::Object> _prize;                          // only for a win
    Engine::Ref<Engine::Label> _prizeText;
    Engine::Ref<Engine::Object> _trophies;  // only where the duel counts for its series
    Engine::Ref<GameStateSystem::GameStateSerieDisplayer> _serieProgress;
    Engine::Ref<Engine::Object> _passPoints;  // there, too, but not in the tutorial
    // Gets its state from win or defeat first, then the trophies and pass points of the outcome.
    Engine::Ref<SerieTrophyDisplayer> _booked;
    Engine::Ref<DuelResultsPositionGraph> _positionGraph;
    Engine::Ref<DuelResultsBestLapTimeDisplayer> _bestLaps;
    Engine::Ref<DuelResultsRiderManager> _riders;
    Engine::Ref<DuelResultsPartsManager> _parts;
    // Also guards against a second press: once it isn't interactable, the handler returns at once.
    Engine::Ref<Engine::Button> _continueButton;
    // For a defeat, the tutorial, or a series that isn't his most advanced one.
    Engine::Ref<CommandSequencer> _hubSequencer;
    Engine::Ref<CommandSequencer> _leaderboardSequencer;  // after a win that his league counts

    BOOST_DESCRIBE_CLASS(DuelResultsManager, (BaseSceneManager), (ContinueButtonInvoke), (),
                         (_resultText, _track, _serie, _wonBackground, _lostBackground, _player,
                          _rival, _teamRiders, _levelOnPoints, _globalMatchup, _debriefMatchup,
                          _prize, _prizeText, _trophies, _serieProgress, _passPoints, _booked,
                          _positionGraph, _bestLaps, _riders, _parts, _continueButton,
                          _hubSequencer, _leaderboardSequencer))
};

}  // namespace Orvane::Race::DuelResults
