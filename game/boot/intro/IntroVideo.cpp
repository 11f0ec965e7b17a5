/*
 * Switches to scene 1, the boot scene, as soon as its component starts.
 */
#include "game/boot/intro/IntroVideo.h"

#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"

namespace Orvane {

REGISTER_COMPONENT(IntroVideo);

void IntroVideo::OnStarted() {
    constexpr int BootScene = 1;
    Engine::Scenes::Load(BootScene);
}

}  // namespace Orvane
