#pragma once

#include "engine/base/JsonForms.h"

namespace Orvane::Race {

/// When a part of a race session ended, and how long it took.
struct RaceComputedData {
    Engine::DateTime EndTime;  // local
    Engine::TimeSpan Duration;

    /// Ends now.
    static RaceComputedData Since(const Engine::DateTime& start) {
        const Engine::DateTime now = Engine::DateTime::LocalNow();
        return {.EndTime = now, .Duration = now - start};
    }

    BOOST_DESCRIBE_CLASS(RaceComputedData, (), (EndTime, Duration), (), ())
};

}  // namespace Orvane::Race
