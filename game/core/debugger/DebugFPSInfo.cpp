/*
 * Shows the rate of a single sampled frame, not a mean, and keeps that number between samples so
 * that it can be read. A frame of 0.025 s gives about 40, which lies between the two thresholds
 * and gets the normal colour.
 */
#include "game/core/debugger/DebugFPSInfo.h"

#include <fmt/format.h>

#include "engine/base/Preferences.h"
#include "engine/base/Time.h"
#include "game/core/utils/MathExtensions.h"

namespace Orvane::Debugger {

using Engine::Time;

Engine::Color DebugFPSInfo::FontColor() const {
    if (_currentFPS < LowFPSThreshold) return LowFPSColor;
    return _currentFPS < HighFPSThreshold ? NormalFPSColor : HighFPSColor;
}

float DebugFPSInfo::Draw(Engine::Overlay::Label label) {
    // A height of 0 lets the next line take this place.
    if (Engine::Preferences::Shared().Integer(Preference) != 1) return 0;
    if (Time::RealTime() >= _lastInterval + UpdateInterval) {
        _currentFPS = Utils::ToInt(1 / Time::UnscaledFrameTime());
        _lastInterval = Time::RealTime();
    }
    label.Text = fmt::format("FPS: {}", _currentFPS);
    label.Color = FontColor();
    _fontSize = static_cast<int>(label.FontSize);
    Engine::Overlay::Draw(std::move(label));
    return static_cast<float>(_fontSize);
}

}  // namespace Orvane::Debugger
