/*
 * Counts frames in which the display isn't behind until the timer reaches UpdateTime, then writes
 * their rate to the label and starts again.
 */
#include "game/proving_ground/display/FPSCounter.h"

#include "engine/base/Time.h"
#include "engine/render/Display.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"

namespace Zelvic {

REGISTER_COMPONENT(FPSCounter);

void FPSCounter::OnFrame() {
    if (_timer < UpdateTime) {
        _timer += Engine::Time::FrameTime();
        if (!Engine::Display::IsBehind()) ++_fpsCount;
        return;
    }
    // At scale 1, 18 counted frames in 0.3 s show 60.
    const float perSecond = Engine::Time::Scale() * static_cast<float>(_fpsCount) / _timer;
    Text->SetText(std::to_string(Orvane::Utils::ToInt(perSecond)));
    _timer = 0;
    _fpsCount = 0;
}

}  // namespace Zelvic
