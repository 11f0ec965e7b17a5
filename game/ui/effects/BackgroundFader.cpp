/*
 * Starts a fade of _duration seconds on the assigned canvas group; without a group nothing
 * happens.
 */
#include "game/ui/effects/BackgroundFader.h"

#include "engine/scene/Register.h"
#include "game/core/utils/Fade.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(BackgroundFader);

}  // namespace

void BackgroundFader::FadeIn() {
    if (_canvasGroup) Engine::MakeShare<Utils::Fade>(*_canvasGroup, _duration)->Start();
}

}  // namespace Orvane
