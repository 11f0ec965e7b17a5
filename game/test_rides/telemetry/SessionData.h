#pragma once

#include "game/race/telemetry/RaceSessionData.h"
#include "game/test_rides/telemetry/DurationData.h"

namespace Orvane::Telemetry {

struct SerieTrophies {
    std::uint16_t SerieID = 0;
    std::int32_t Trophies = 0;

    BOOST_DESCRIBE_CLASS(SerieTrophies, (), (SerieID, Trophies), (), ())
};

/// What is known when a run of several races begins.
struct SessionSignature {
    std::string SessionId = NewId();
    Engine::DateTime StartTime;  // local
    std::int32_t TotalRacesPlanned = 0;
    std::string PlannedSeriesType;
    std::vector<Telemetry::SerieTrophies> SerieTrophies;
    Utils::TeamSetup TeamSetup;

    /// Random, in the usual form of 36 letters.
    static std::string NewId();

    BOOST_DESCRIBE_CLASS(SessionSignature, (),
                         (SessionId, StartTime, TotalRacesPlanned, PlannedSeriesType, SerieTrophies,
                          TeamSetup),
                         (), ())
};

struct SessionSummary {
    std::vector<Race::RaceSessionData> RacesSessionsData;  // as they ended

    BOOST_DESCRIBE_CLASS(SessionSummary, (), (RacesSessionsData), (), ())
};

struct SessionComputedData {
    Engine::DateTime EndTime;  // local
    Engine::TimeSpan SessionDuration;
    std::uint32_t FinishedRaces = 0;
    Utils::DurationData RacesSessionsDurationData;
    Utils::DurationData RacesDurationData;
    Utils::DurationData QualificationsDurationData;
    std::uint32_t RacesWonCount = 0;
    std::uint32_t RacesLostCount = 0;
    float WinLoseRatio = 0;
    float AverageQualificationPosition = 0;
    float MedianQualificationPosition = 0;
    float AverageRacePosition = 0;
    float MedianRacePosition = 0;

    BOOST_DESCRIBE_CLASS(SessionComputedData, (),
                         (EndTime, SessionDuration, FinishedRaces, RacesSessionsDurationData,
                          RacesDurationData, QualificationsDurationData, RacesWonCount,
                          RacesLostCount, WinLoseRatio, AverageQualificationPosition,
                          MedianQualificationPosition, AverageRacePosition, MedianRacePosition),
                         (), ())
};

/// One run of several races without a player, and what can be learned from it.
struct SessionData {
    SessionSignature Signature;
    SessionSummary Summary;
    SessionComputedData ComputedData;

    /// The run ends now. A race session that lacks its qualifying or its race counts as finished,
    /// but adds nothing to the figures of what it lacks.
    void Compute();

    BOOST_DESCRIBE_CLASS(SessionData, (), (Signature, Summary, ComputedData), (), ())
};

}  // namespace Orvane::Telemetry
