#pragma once

#include "game/race/telemetry/PlayersRaceResultData.h"
#include "game/race/telemetry/RacePlayerSetup.h"
#include "game/race/telemetry/RaceResultData.h"
#include "game/race/telemetry/RaceSessionSignature.h"

namespace Orvane::Parties {
class Party;
}

namespace Orvane::Race {

class QualifyingResults;
class RaceResults;

// What the records of a race keep of it: copies, which nothing changes afterwards.
Telemetry::Utils::RaceResultData SnapshotOf(const QualifyingResults& results);
Telemetry::Utils::PlayersRaceResultData SnapshotOf(const RaceResults& results);
RacePlayerSetup PlayerSetupOf(const Parties::Party& party);
/// Of the race that begins now.
RaceSessionSignature SessionSignatureOf(const Parties::Party& party);

}  // namespace Orvane::Race
