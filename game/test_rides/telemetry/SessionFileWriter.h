#pragma once

#include "engine/base/Task.h"
#include "game/test_rides/telemetry/SessionData.h"

namespace Orvane::Telemetry::IO {

/// Keeps the newest runs as files, for people to read.
class SessionFileWriter {
public:
    static constexpr std::size_t MaxSessions = 5;

    /// What changes afterwards doesn't reach the file.
    static Engine::Task<> WriteAsync(const SessionData& session);
};

}  // namespace Orvane::Telemetry::IO
