/*
 * Passes its calls on to the first RaceCameraController found when this component is created. The
 * search is not repeated, so the controller has to be there by then. Without one, the calls do
 * nothing.
 */
#include "game/race_presentation/cameras/RaceCameraSwitcher.h"

#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceCameraSwitcher);

void RaceCameraSwitcher::OnCreated() {
    _controller = Engine::Scenes::FindFirst<RaceCameraController>();
}

void RaceCameraSwitcher::ShowStart() {
    if (_controller) _controller->ShowStart();
}

void RaceCameraSwitcher::FollowStart() {
    if (_controller) _controller->FollowStart();
}

void RaceCameraSwitcher::FocusPilotA() {
    if (_controller) _controller->FocusPilotA();
}

void RaceCameraSwitcher::FocusPilotB() {
    if (_controller) _controller->FocusPilotB();
}

void RaceCameraSwitcher::ToggleThirdPersonCamera(bool enableThirdPerson) {
    if (_controller) _controller->ToggleThirdPersonCamera(enableThirdPerson);
}

void RaceCameraSwitcher::WatchTrackside(bool isWatched) {
    if (_controller) _controller->WatchTrackside(isWatched);
}

}  // namespace Orvane::Race
