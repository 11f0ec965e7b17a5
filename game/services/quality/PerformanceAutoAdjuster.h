#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// Once in the life of an installation, it lowers the graphics quality by a level if the device is
/// too slow for the present one. Then, and while the tutorial lasts, it takes itself away.
class PerformanceAutoAdjuster : public Engine::Component {
public:
    static constexpr const char* PerformanceCheckDoneKey = "PerformanceCheckDone";

    float TargetFPS = 25;              // below it a frame counts as slow
    float DurationBelowThreshold = 3;  // seconds without a single faster frame
    float CheckDuration = 10;          // seconds

    void OnStarted() override;

private:
    Engine::Task<> Check();
    Engine::Task<bool> StaysSlow();
    /// Until it is seen, in seconds: a driver that lags leaves out frames.
    Engine::Task<float> NextPicture();
    void ReduceQuality() const;

    BOOST_DESCRIBE_CLASS(PerformanceAutoAdjuster, (Component),
                         (TargetFPS, DurationBelowThreshold, CheckDuration), (), ())
};

}  // namespace Orvane
