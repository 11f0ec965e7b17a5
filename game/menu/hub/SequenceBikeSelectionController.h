#pragma once

#include "engine/animation/TimelinePlayer.h"
#include "engine/animation/VirtualCamera.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/menu/hub/TransformRotationController.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane {

/// Asks for the short sequence around the bike that nothing but another page interrupts.
struct StartBikeSelectionSequenceEvent {};
struct EndBikeSelectionSequenceEvent {};

/// Leads the camera around the bike once the player has left it alone for a while; any touch takes
/// it back.
class SequenceBikeSelectionController final : public Engine::Component {
public:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void StartInTheDark();
    void CutIn();
    void Uncover();
    void StartBikeSelectionSequence();
    void ResetSequence();
    void ResetTimer();
    void Interrupt();

    Engine::Ref<TransformRotationController> _transformRotationController;
    Engine::Ref<Engine::VirtualCamera> _baseVirtualCamera;
    Engine::Ref<Engine::TimelinePlayer> _loopingSequencePlayer;
    Engine::Ref<Engine::TimelinePlayer> _oneShotSequencePlayer;
    float _idleStartDelay = 5;  // s

    Engine::Share<Timer::CountdownTimer> _idleTimer;
    MainMenuScene _currentMainMenuScene = MainMenuScene::Home;
    bool _canStopSequence = true;
    bool _isInSequence = false;
    bool _isGettingDark = false;

    BOOST_DESCRIBE_CLASS(SequenceBikeSelectionController, (Component), (), (),
                         (_transformRotationController, _baseVirtualCamera, _loopingSequencePlayer,
                          _oneShotSequencePlayer, _idleStartDelay))
};

}  // namespace Orvane
