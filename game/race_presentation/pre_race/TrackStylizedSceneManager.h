#pragma once

#include "game/core/commands/CommandSequencer.h"
#include "game/core/commands/PlayAnimationCommand.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/race_presentation/pre_race/PresentationAnimationData.h"
#include "game/race_presentation/pre_race/TrackStylizedMaterialsModifier.h"

namespace Orvane::Race {

class RaceStateController;

/// Shows the circuit before a race: a camera flies over its small model while a light runs along
/// the racing line, in a duel with the qualifying. It then has the tyre selection loaded.
class TrackStylizedSceneManager : public BaseSceneManager {
public:
    void OnCreated() override;
    void OnFrame() override;

protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    void ShowCurrentTrack();
    void JoinRace(RaceStateController& race);
    void SkipRacePresentation();
    void StartSequencePresentation();
    void StartSequenceQualif();
    void SkipSequencePresentation();
    void SkipSequenceQualif();

    Engine::Ref<CommandSequencer> _tireSelectionLoader;
    Engine::Ref<PlayAnimationCommand> _presentationSequencer;
    Engine::Ref<PlayAnimationCommand> _qualifResultsPresentationSequencer;
    Engine::Ref<Engine::Object> _trackModels;  // their parent
    Engine::Ref<TrackStylizedMaterialsModifier> _visualisationTrackMaterialsModifier;
    bool _canSkipPresentation = true;

    std::vector<Engine::Ref<PresentationAnimationData>> _tracks;  // by number, from 1
    Engine::Ref<PresentationAnimationData> _currentTrack;         // none for one without a model
    TrackCurvatureProfile _trackProfile;
    bool _isPresenting = false;
    float _presented = 0;  // s

    BOOST_DESCRIBE_CLASS(TrackStylizedSceneManager, (BaseSceneManager), (), (),
                         (_tireSelectionLoader, _presentationSequencer,
                          _qualifResultsPresentationSequencer, _trackModels,
                          _visualisationTrackMaterialsModifier, _canSkipPresentation))
};

}  // namespace Orvane::Race
