#pragma once

#include "game/test_rides/telemetry/SessionData.h"

namespace Orvane::Telemetry {

/// A run of several races begins.
struct TelemetrySessionStarted {
    SessionSignature Signature;
};

/// Its last race is over.
struct TelemetrySessionEnded {};

}  // namespace Orvane::Telemetry
