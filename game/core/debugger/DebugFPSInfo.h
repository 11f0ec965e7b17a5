#pragma once

#include "game/core/debugger/IDebugInfo.h"

namespace Orvane::Debugger {

/// Frames a second, while this device's preference "DEBUG_FPS" is 1.
class DebugFPSInfo : public IDebugInfo {
public:
    static constexpr const char* Preference = "DEBUG_FPS";
    static constexpr double UpdateInterval = 0.2;  // seconds of real time
    static constexpr int LowFPSThreshold = 30;
    static constexpr int HighFPSThreshold = 60;
    static constexpr Engine::Color LowFPSColor{1, 0, 0, 1};
    static constexpr Engine::Color NormalFPSColor{1, 0.92156863f, 0.015686275f, 1};
    static constexpr Engine::Color HighFPSColor{0, 1, 0, 1};

    int FontSize() const override { return _fontSize; }
    Engine::Color FontColor() const override;
    float Draw(Engine::Overlay::Label label) override;

private:
    double _lastInterval = 0;
    int _currentFPS = 0;
    int _fontSize = 0;  // as last drawn
};

}  // namespace Orvane::Debugger
