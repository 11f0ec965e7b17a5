/*
 * Declares the overlay that presents a circuit's name and figures. It is driven from outside: an
 * event begins it and the completed presentation state ends it, so it has no public method to
 * call.
 */
#pragma once

#include "engine/ui/CanvasGroup.h"
#include "game/competition/track/TrackDisplayer.h"
#include "game/core/commands/PlayAnimationCommand.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/core/utils/Fade.h"

namespace Orvane::Race {

/// Welcomes to the circuit while it is shown: its name, where it is, and three figures.
class TrackWelcomeManager : public BaseSceneManager {
public:
    // BeginSequence checks this reference before use; the others are used unchecked and must be
    // set.
    static constexpr std::string_view Optional[] = {"TrackPresentationSequencer"};

protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    void BeginSequence();
    void InitializeTrackPresentation();
    void FadeOverlay(bool out);

    Engine::Ref<PlayAnimationCommand> _trackPresentationSequencer;
    Engine::Ref<TrackDisplayer> _header;
    Engine::Ref<Engine::CanvasGroup> _contentCanvas;
    Engine::Ref<Engine::Label> _topSpeedValue;
    Engine::Ref<Engine::Label> _turnCountValue;
    Engine::Ref<Engine::Label> _lengthTrackValue;
    float _fadeDuration = 0.5f;  // s

    // Renewed by each BeginSequence and cancelled when the presentation completes.
    Engine::CancellationSource _presentation;
    // The latest fade, kept so that the next can dispose of it; none before the first.
    Engine::Share<Utils::Fade> _fade;

    BOOST_DESCRIBE_CLASS(TrackWelcomeManager, (BaseSceneManager), (), (),
                         (_trackPresentationSequencer, _header, _contentCanvas, _topSpeedValue,
                          _turnCountValue, _lengthTrackValue, _fadeDuration))
};

}  // namespace Orvane::Race
