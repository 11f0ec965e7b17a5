/*
 * Holds shared debug lines in a list and draws them from the top down, each pushing the next one
 * by the height that its Draw returns. OnRegistered starts the list with the frame rate, and
 * OnUnregistered empties it and destroys the object. Lines added later stay until they are
 * removed, by hand, by type or by a countdown.
 */
#include "game/core/debugger/GUIScreenLogger.h"

#include <algorithm>

#include "engine/input/Screen.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/debugger/DebugFPSInfo.h"
#include "game/core/timer/CountdownTimer.h"

namespace Orvane::Debugger {
namespace {

REGISTER_COMPONENT(GUIScreenLogger);

// In pixels.
constexpr float Left = 10;
constexpr float Top = 20;
constexpr float TextSize = 40;
constexpr float Spacing = 10;

}  // namespace

void GUIScreenLogger::OnCreated() {
    GetObject().SurviveSceneLoads();
    Engine::Overlay::Drawing().Add(*this, &GUIScreenLogger::Draw);
}

Engine::Task<> GUIScreenLogger::OnRegistered() {
    // This replaces the whole list, so a line added before registration is lost.
    _debugInfo = {Engine::MakeShare<DebugFPSInfo>()};
    return {};
}

Engine::Task<> GUIScreenLogger::OnUnregistered() {
    _debugInfo.clear();
    if (IsAlive()) GetObject().Destroy();
    return {};
}

void GUIScreenLogger::AddDebugInfo(Info info) {
    _debugInfo.push_back(std::move(info));
}

void GUIScreenLogger::RemoveDebugInfo(const Info& info) {
    const auto place = std::ranges::find(_debugInfo, info);
    // Takes away one entry at most: a line that was added twice is still drawn once. One that is
    // gone already is no error, which the timer below relies on.
    if (place != _debugInfo.end()) _debugInfo.erase(place);
}

void GUIScreenLogger::AddTemporaryDebugInfo(Info info, float duration) {
    AddDebugInfo(info);
    if (duration <= 0) return;
    const auto timer = Engine::MakeShare<Timer::CountdownTimer>(*this, duration);
    // The closure keeps its own share of the line, to find it in the list when the time is up.
    timer->OnTimerStop.Add(*this, [this, info] { RemoveDebugInfo(info); });
    timer->Start();
}

bool GUIScreenLogger::HasDebugInfo(std::type_index type) const {
    return std::ranges::any_of(_debugInfo, [&](const Info& info) {
        // On a reference to a polymorphic object, typeid gives the class that it has at run time,
        // not IDebugInfo.
        const auto& shown = *info;
        return typeid(shown) == type;
    });
}

void GUIScreenLogger::RemoveAllDebugInfoOfType(std::type_index type) {
    std::erase_if(_debugInfo, [&](const Info& info) {
        const auto& shown = *info;
        return typeid(shown) == type;
    });
}

void GUIScreenLogger::Draw() {
    float y = Top;
    // Goes by index and reads the size anew, because a Draw that changes the list would make
    // iterators invalid.
    for (std::size_t i = 0; i < _debugInfo.size(); ++i) {
        const Info info = _debugInfo[i];  // it may take itself away
        const float height = static_cast<float>(info->FontSize()) + Spacing;
        // Only the returned height moves y; Spacing just enlarges the label's box. After a frame
        // rate line of 40 the next one starts at 60, and when that line is hidden, at 20.
        y += info->Draw({.Position = {Left, y},
                         .Size = {Engine::Screen::Size().X, height},
                         .FontSize = TextSize,
                         .Color = {1, 1, 1, 1}});
    }
}

}  // namespace Orvane::Debugger
