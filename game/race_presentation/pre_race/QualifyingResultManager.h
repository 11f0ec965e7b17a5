#pragma once

#include "game/competition/track/TrackDisplayer.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/race/events/QualificationTimeResultsEvent.h"
#include "game/race_presentation/pre_race/QualifyingResultDisplayer.h"
#include "game/race_presentation/screens/RaceSceneManager.h"
#include "game/ui/buttons/TouchButton.h"
#include "game/ui/time/TimedComponent.h"

namespace Orvane::Race {

/// The board of a duel's qualifying. It fills while the circuit is shown, and leads on to the
/// tyres: by its button or by itself.
class QualifyingResultManager final : public RaceSceneManager {
public:
    /// The first call counts.
    void CompleteQualifyingResults();

    void OnCreated() override;

protected:
    Engine::Task<> LoadScreen() override;

private:
    Engine::Task<> HandlePilotFinished(Engine::Share<Pilot> pilot);
    void StartCooldownButton();

    Engine::Ref<CommandSequencer> _qualifyingUnloadSequencer;
    Engine::Ref<TouchButton> _startButton;
    Engine::Ref<TimedComponent> _timedButtonComponent;
    float _cooldownLineResults = 2;  // s from a rider's arrival to his line, and between two lines
    Engine::Ref<TrackDisplayer> _trackDisplayer;
    Engine::Ref<QualifyingResultDisplayer> _qualifyingResultDisplayer;
    Engine::Event<> _onQualifResultsVisible;

    int _resultsCount = 0;
    double _lastLineTime = 0;  // of those that have arrived

    BOOST_DESCRIBE_CLASS(QualifyingResultManager, (RaceSceneManager), (CompleteQualifyingResults),
                         (),
                         (_qualifyingUnloadSequencer, _startButton, _timedButtonComponent,
                          _cooldownLineResults, _trackDisplayer, _qualifyingResultDisplayer,
                          _onQualifResultsVisible))
};

}  // namespace Orvane::Race
