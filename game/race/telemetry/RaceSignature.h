#pragma once

#include "engine/base/DateTime.h"
#include "game/race/telemetry/RacePlayerSetup.h"

namespace Orvane::Race {

/// What is known when a race starts.
struct RaceSignature {
    Engine::DateTime StartTime;  // local
    RacePlayerSetup PlayerSetup;

    BOOST_DESCRIBE_CLASS(RaceSignature, (), (StartTime, PlayerSetup), (), ())
};

}  // namespace Orvane::Race
