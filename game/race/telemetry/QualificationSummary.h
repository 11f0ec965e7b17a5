#pragma once

#include "game/race/telemetry/RaceResultData.h"

namespace Orvane::Race {

/// How a qualifying ended.
struct QualificationSummary {
    Telemetry::Utils::RaceResultData Results;

    BOOST_DESCRIBE_CLASS(QualificationSummary, (), (Results), (), ())
};

}  // namespace Orvane::Race
