/*
 * Counts frames over an interval of unscaled time and shows their number divided by its length.
 * OnFrame counts, RefreshFps closes the interval, and Draw repeats the last result at each drawing
 * of the overlay until the next one is ready.
 */
#include "game/core/debugger/FpsDisplayer.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/debugger/IScreenLoggerService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Debugger {
namespace {

REGISTER_COMPONENT(FpsDisplayer);

Engine::Ref<FpsDisplayer> instance;

}  // namespace

void FpsDisplayer::OnCreated() {
    // A later instance takes over, and the counting of the earlier one stops.
    instance = this;
    _remainingTime = _updateInterval;
    Engine::Overlay::Drawing().Add(*this, [this] { Draw(); });
}

void FpsDisplayer::OnStarted() {
    if (_keepAfterBoot) GetObject().SurviveSceneLoads();
}

void FpsDisplayer::OnFrame() {
    // While switched off, the count and the remaining time stand still, and the interval goes on
    // from there afterwards.
    if (!_enabled || instance.Get() != this) return;
    ++_frames;
    _remainingTime -= Engine::Time::UnscaledFrameTime();
    if (_remainingTime <= 0) RefreshFps();
}

void FpsDisplayer::RefreshFps() {
    // With 0.5 s, 29 counted frames give 58.
    _fps = static_cast<int>(std::nearbyint(static_cast<float>(_frames) / _updateInterval));
    _frames = 0;
    _remainingTime = _updateInterval;
}

void FpsDisplayer::Draw() const {
    if (!_enabled || !IsWorking()) return;
    const auto& services = Service::ServiceLocator::Current();
    const bool hasNeighbour = services.Has<IScreenLoggerService>();  // shows the present frame's
    // The screen logger's lines start at x = 10, so 220 moves this text to their right.
    Engine::Overlay::Draw({.Position = {hasNeighbour ? 220.0f : 10.0f, 10},
                           .Size = {200, 40},
                           .Text = fmt::format("FPS: {}", _fps),
                           .FontSize = 30,
                           .Color = {1, 1, 1, 1}});
}

}  // namespace Orvane::Debugger
