/*
 * Measures the frame rate shortly after the scene opens and lowers the quality by one level if it
 * stays too low. Check leads the way: it waits, lets StaysSlow judge the times that NextPicture
 * delivers, calls ReduceQuality if needed and then marks the check as done.
 */
#include "game/services/quality/PerformanceAutoAdjuster.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Waits.h"
#include "engine/input/Window.h"
#include "engine/render/Display.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/ISaveLoadService.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/services/settings/Settings.h"

namespace Orvane {

using Engine::Preferences;
using Engine::Task;

REGISTER_COMPONENT(PerformanceAutoAdjuster);

void PerformanceAutoAdjuster::OnStarted() {
    // The tutorial leaves the key unset, so a later start outside it still does the check.
    if (OnboardingUtils::IsInTutorial() || Preferences::Shared().Has(PerformanceCheckDoneKey))
        return Destroy();
    Check().Forget("the check of the frame rate");
}

Task<> PerformanceAutoAdjuster::Check() {
    co_await Engine::GameDelay(1, DestructionToken());  // the scene has only just opened
    const bool isSlow = co_await StaysSlow();
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    // The wait may have outlasted this component or the services, and ReduceQuality needs the
    // stored settings.
    if (!IsAlive() || !services.Has<LocalSave::ISaveLoadService>())
        co_return;  // the game restarts, and checks again
    if (isSlow) ReduceQuality();
    // Set only after a complete check, even if nothing was lowered. One that was cut short is
    // repeated at the next start.
    Preferences::Shared().Set(PerformanceCheckDoneKey, 1);
    Preferences::Shared().Flush();
    Destroy();
}

Task<bool> PerformanceAutoAdjuster::StaysSlow() {
    float slow = 0;
    for (float total = 0; total < CheckDuration;) {
        const float picture = co_await NextPicture();
        // At 25 frames per second, a picture of 0.05 s gives 1.25 and adds to the slow time, while
        // one of 0.03 s gives 0.75 and sets it back to 0. So about 60 pictures of 0.05 s in a row
        // make up the 3 s.
        slow = TargetFPS * picture > 1 ? slow + picture : 0;
        if (slow >= DurationBelowThreshold) co_return true;
        total += picture;
    }
    co_return false;
}

Task<float> PerformanceAutoAdjuster::NextPicture() {
    float seconds = 0;
    do {
        co_await Engine::NextFrame(DestructionToken());
        // What nobody sees isn't drawn, and tells nothing of the device.
        const Engine::Window* const window = Engine::Window::Main();
        // A 0 ends the slow run in StaysSlow and adds nothing to its total, so time out of sight
        // prolongs the check.
        if (window && !window->IsOnScreen()) co_return 0;
        // One long standstill is no slow device.
        seconds += std::min(Engine::Time::UnscaledFrameTime(), Engine::FrameLoop::LongestFrame);
    } while (Engine::Display::IsBehind());
    co_return seconds;
}

void PerformanceAutoAdjuster::ReduceQuality() const {
    const int level = static_cast<int>(Settings::QualityInForce());
    if (level <= 0)
        return Engine::Log::Info(
            "[PerformanceAutoAdjuster] FPS low, but Quality Level is already at minimum.");
    const bool hasInset = Settings::Stored().PictureInPictureEnabled;  // his own choice stays
    Settings::ChooseQuality(static_cast<Settings::GraphicQuality>(level - 1));
    // This comes after ChooseQuality, so that whatever SetQuality does to the inset doesn't last.
    Edit(Settings::Stored())->PictureInPictureEnabled = hasInset;
    Engine::Log::Info(
        fmt::format("[PerformanceAutoAdjuster] FPS stayed below {} for {}s. Reducing Quality Level "
                    "from {} to {}.",
                    TargetFPS, DurationBelowThreshold, level, level - 1));
}

}  // namespace Orvane
