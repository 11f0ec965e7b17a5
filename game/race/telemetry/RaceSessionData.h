/*
 * Nests the record of a race session. The qualifying and the race each have a signature that is
 * always there, and a summary and computed data that may be empty. The session joins the two under
 * a signature and computed data of its own.
 */
#pragma once

#include <optional>

#include "game/race/telemetry/QualificationSignature.h"
#include "game/race/telemetry/QualificationSummary.h"
#include "game/race/telemetry/RaceComputedData.h"
#include "game/race/telemetry/RaceSessionSignature.h"
#include "game/race/telemetry/RaceSignature.h"
#include "game/race/telemetry/RaceSummary.h"

namespace Orvane::Race {

struct QualificationData {
    QualificationSignature Signature;
    std::optional<QualificationSummary> Summary;
    std::optional<RaceComputedData> ComputedData;

    BOOST_DESCRIBE_CLASS(QualificationData, (), (Signature, Summary, ComputedData), (), ())
};

struct RaceData {
    RaceSignature Signature;
    std::optional<RaceSummary> Summary;
    std::optional<RaceComputedData> ComputedData;

    BOOST_DESCRIBE_CLASS(RaceData, (), (Signature, Summary, ComputedData), (), ())
};

struct RaceSessionSummary {
    // The member hides the type of the same name, so the type needs Race:: in front of it here.
    std::optional<Race::QualificationData> QualificationData;
    std::optional<Race::RaceData> RaceData;

    BOOST_DESCRIBE_CLASS(RaceSessionSummary, (), (QualificationData, RaceData), (), ())
};

/// What one race scene has played: a qualifying and a race.
struct RaceSessionData {
    RaceSessionSignature Signature;
    // Always there, but empty in both parts until a qualifying or a race is put in.
    RaceSessionSummary Summary;
    std::optional<RaceComputedData> ComputedData;

    BOOST_DESCRIBE_CLASS(RaceSessionData, (), (Signature, Summary, ComputedData), (), ())
};

}  // namespace Orvane::Race
