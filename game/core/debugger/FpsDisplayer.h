#pragma once

#include "engine/render/Overlay.h"
#include "engine/scene/Component.h"

namespace Orvane::Debugger {

/// The mean frames a second of real time in a corner of the screen, beside the present ones that a
/// GUIScreenLogger shows.
class FpsDisplayer final : public Engine::Component {
public:
    /// Counts for the last one that was made, and for those to come.
    static bool Enabled() { return _enabled; }
    static void SetEnabled(bool isEnabled) { _enabled = isEnabled; }

    void OnCreated() override;
    void OnStarted() override;
    void OnFrame() override;

private:
    void RefreshFps();
    void Draw() const;

    static inline bool _enabled = false;

    bool _keepAfterBoot = false;
    float _updateInterval = 0.5f;  // seconds

    float _remainingTime = 0;  // of the interval
    int _frames = 0;           // in it
    int _fps = 0;

    BOOST_DESCRIBE_CLASS(FpsDisplayer, (Component), (), (), (_keepAfterBoot, _updateInterval))
};

}  // namespace Orvane::Debugger
