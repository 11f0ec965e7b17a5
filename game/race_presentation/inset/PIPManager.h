#pragma once

#include <boost/describe/enum.hpp>

#include "game/bike/events/RacePIPCrashEvent.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/race/events/RacePIPFinishedEvent.h"
#include "game/race_presentation/inset/RacePIPView.h"

namespace Orvane::Race {

enum class PIPState : std::int32_t { None, Crash, Finish };
BOOST_DESCRIBE_ENUM(PIPState, None, Crash, Finish)

/// Decides what the small picture shows: who has just fallen, the finish of a rider whom the main
/// camera doesn't follow, or, over the map, the followed one.
class PIPManager final : public Engine::Component {
public:
    /// The player may switch the picture off.
    bool PIPSettingEnabled() const;

    void OnCreated() override;

private:
    void OnCrash(const RacePIPCrashEvent& event);
    void OnFinish(const RacePIPFinishedEvent& event);
    void OnTopView(bool isOpen);
    void OnSettingChanged();
    void StartTimer(float seconds);
    void EndPIP();
    void TellCrashIsOver();
    void RefreshVisibility();
    void ShowPlayer();

    Engine::Ref<RacePIPView> _view;
    float _displayTime = 5;  // s, of a crash

    PIPState _state = PIPState::None;
    Engine::Ref<PIPCameraController> _pipCameraController;
    Engine::Ref<Vehicle::RacingVehicle> _crashVehicle;
    Engine::Ref<Vehicle::RacingVehicle> _finishVehicle;
    Engine::Ref<Vehicle::RacingVehicle> _playerVehicle;  // whom the main camera follows
    bool _topView = false;
    Engine::Share<Timer::CountdownTimer> _pipTimer;

    BOOST_DESCRIBE_CLASS(PIPManager, (Component), (), (), (_view, _displayTime))
};

}  // namespace Orvane::Race
