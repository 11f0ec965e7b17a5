/*
 * Turns the race sessions gathered in a run into its figures, and makes the random id that tells
 * runs apart. Compute goes through the sessions once, collecting durations and positions in
 * separate lists, and then reduces each list to averages and medians. The figures are built in a
 * local and replace the old ones at the end, so computing again doesn't add to them.
 */
#include "game/test_rides/telemetry/SessionData.h"

#include <fmt/format.h>

#include <numeric>

#include "engine/base/Random.h"

namespace Orvane::Telemetry {

using Engine::DateTime;
using Engine::TimeSpan;

std::string SessionSignature::NewId() {
    std::vector<std::byte> bytes = Engine::SystemRandomBytes(16);
    // The upper half of this byte holds the version of a UUID, 4: 0xAB becomes 0x4B.
    bytes[6] = (bytes[6] & std::byte{0x0F}) | std::byte{0x40};  // made at random
    // The top two bits are the variant and must be 10, so 0xFF becomes 0xBF.
    bytes[8] = (bytes[8] & std::byte{0x3F}) | std::byte{0x80};
    std::string id;
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        // The dashes leave groups of 8, 4, 4, 4 and 12 digits.
        if (i == 4 || i == 6 || i == 8 || i == 10) id += '-';
        id += fmt::format("{:02x}", std::to_integer<int>(bytes[i]));
    }
    return id;
}

namespace {

float AverageOf(const std::vector<int>& values) {
    if (values.empty()) return 0;
    // Starting from 0.0 makes the sum a double, so it neither overflows an int nor loses the
    // fraction.
    return static_cast<float>(std::accumulate(values.begin(), values.end(), 0.0) /
                              static_cast<double>(values.size()));
}

}  // namespace

void SessionData::Compute() {
    std::vector<TimeSpan> sessions;
    std::vector<TimeSpan> races;
    std::vector<TimeSpan> qualifyings;
    std::vector<int> qualifyingPositions;
    std::vector<int> racePositions;
    SessionComputedData computed;
    for (const Race::RaceSessionData& session : Summary.RacesSessionsData) {
        if (session.ComputedData) sessions.push_back(session.ComputedData->Duration);
        const auto& race = session.Summary.RaceData;
        // A race that started but didn't end has no summary yet, and is neither won nor lost.
        if (race && race->Summary && race->ComputedData) {
            ++(race->Summary->HasPlayerWon ? computed.RacesWonCount : computed.RacesLostCount);
            races.push_back(race->ComputedData->Duration);
            racePositions.push_back(race->Summary->PlayerPosition);
        }
        const auto& qualifying = session.Summary.QualificationData;
        if (qualifying && qualifying->Summary && qualifying->ComputedData) {
            qualifyings.push_back(qualifying->ComputedData->Duration);
            // One qualifying adds a position for each result of the player's team, so this list
            // can be longer than that of the durations.
            for (const auto& result : qualifying->Summary->Results.PlayerTeamResult)
                qualifyingPositions.push_back(result.PilotPosition);
        }
    }
    // Local like StartTime; UTC here would put the time zone's offset into the duration.
    computed.EndTime = DateTime::LocalNow();
    computed.SessionDuration = computed.EndTime - Signature.StartTime;
    computed.FinishedRaces = static_cast<std::uint32_t>(Summary.RacesSessionsData.size());
    computed.RacesSessionsDurationData = Utils::DurationData(std::move(sessions));
    computed.RacesDurationData = Utils::DurationData(std::move(races));
    computed.QualificationsDurationData = Utils::DurationData(std::move(qualifyings));
    // The share of wins among races with a result: 3 won and 1 lost give 0.75. With none it stays
    // 0, and nothing is divided by zero.
    if (const std::uint32_t scored = computed.RacesWonCount + computed.RacesLostCount; scored > 0)
        computed.WinLoseRatio =
            static_cast<float>(computed.RacesWonCount) / static_cast<float>(scored);
    computed.AverageQualificationPosition = AverageOf(qualifyingPositions);
    computed.MedianQualificationPosition =
        static_cast<float>(Utils::ComputeMedian(qualifyingPositions));
    computed.AverageRacePosition = AverageOf(racePositions);
    computed.MedianRacePosition = static_cast<float>(Utils::ComputeMedian(racePositions));
    ComputedData = computed;
}

}  // namespace Orvane::Telemetry
