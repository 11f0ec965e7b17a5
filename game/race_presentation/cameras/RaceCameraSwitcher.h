#pragma once

#include "game/race_presentation/cameras/RaceCameraController.h"

namespace Orvane::Race {

/// Lets buttons and events of other scenes choose what the race's camera shows.
class RaceCameraSwitcher : public Engine::Component {
public:
    void ShowStart();
    void FollowStart();
    void FocusPilotA();
    void FocusPilotB();
    void ToggleThirdPersonCamera(bool enableThirdPerson);
    /// By the cameras beside the track.
    void WatchTrackside(bool isWatched);

    void OnCreated() override;

private:
    Engine::Ref<RaceCameraController> _controller;

    BOOST_DESCRIBE_CLASS(RaceCameraSwitcher, (Component),
                         (ShowStart, FollowStart, FocusPilotA, FocusPilotB, ToggleThirdPersonCamera,
                          WatchTrackside),
                         (), ())
};

}  // namespace Orvane::Race
