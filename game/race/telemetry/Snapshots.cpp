/*
 * Copies live cards, teams and results into plain records. The constructors nest: an opponent
 * copies his team, a team its pilots, a pilot his bike, and both cards their stats. The free
 * functions copy the results of a qualifying or a race, the player's choices and the start of a
 * session, with small helpers that also take an empty pilot slot.
 */
#include "game/race/telemetry/Snapshots.h"

#include "engine/base/Reflection.h"
#include "game/core/text/CountryHelper.h"
#include "game/race/parties/SerieParty.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/tables/cards/DrinkData.h"

namespace Orvane {

namespace Telemetry::Utils {

namespace {

// Stats are kept under the name of their enum value, so a record doesn't depend on the numbers
// behind the enum, but renaming a value changes what new records say.
std::vector<StatData> SnapshotOf(const StatsSystem::StatValues& stats) {
    std::vector<StatData> copies;
    for (const auto& [type, value] : stats)
        copies.push_back({.StatType = Engine::EnumName(type), .Value = value});
    return copies;
}

}  // namespace

BikeSetup::BikeSetup(const Bikes::Bike& bike)
    : BikeName(bike.Data->NameKey),
      BikeID(bike.Data->ID),
      BikeRarity(Engine::EnumName(bike.Data->Rarity)),
      BikeSerie(bike.Data->SerieID),
      BikeStats(SnapshotOf(bike.Data->Stats)),
      BikeScore(bike.GetScore()) {}

// Needs a pilot who has a bike, as the bike is copied with him.
PilotSetup::PilotSetup(const Pilot& pilot)
    : PilotName(pilot.Data->GetDisplayName()),
      PilotID(pilot.Data->ID),
      PilotRarity(Engine::EnumName(pilot.Data->Rarity)),
      PilotSerie(pilot.Data->SerieID),
      PilotStats(SnapshotOf(pilot.Data->Stats)),
      PilotScore(pilot.GetScore()),
      BikeSetup(*pilot.Bike) {}

// An empty slot becomes a default PilotSetup, so both fields exist even for a team of one.
TeamSetup::TeamSetup(const Teams::Team& team)
    : PilotA_Setup(team.PilotA ? PilotSetup(*team.PilotA) : PilotSetup()),
      PilotB_Setup(team.PilotB ? PilotSetup(*team.PilotB) : PilotSetup()),
      TeamScore(team.GetScore()) {}

OpponentData::OpponentData(const Parties::Participant& participant)
    : OpponentName(participant.Data->Name),
      OpponentID(participant.ID),
      OpponentCountry(CountryHelper::GetLocalizedName(participant.Data->Country)),
      TeamSetup(participant.Team),
      Trophies(participant.Trophies) {}

}  // namespace Telemetry::Utils

namespace Race {

using Parties::ParticipantType;
using Telemetry::Utils::OpponentData;
using Telemetry::Utils::PilotResultData;
using Telemetry::Utils::PlayerResultData;

namespace {

// The score is that of the level which ProgressionUtils gives at the moment of copying.
PilotResultData SnapshotOf(const PilotData& pilot, int position, double time) {
    return {.PilotName = pilot.GetDisplayName(),
            .PilotID = pilot.ID,
            .PilotPosition = position,
            .PilotScore = pilot.GetScoreAt(ProgressionUtils::GetLevel(pilot)),
            .PilotTime = time};
}

PlayerResultData SnapshotOf(const TeamResult& result) {
    std::vector<PilotResultData> pilots;
    // Slot order, A before B, whatever their positions. An empty slot adds no entry, so a team
    // with one rider has one result. The time is written as 0 here; the copy of a qualifying fills
    // it.
    for (const PilotRaceResult* pilot : {&result.PilotAResult, &result.PilotBResult})
        if (pilot->Pilot) pilots.push_back(SnapshotOf(*pilot->Pilot->Data, pilot->Position, 0));
    return {.PlayerName = result.Participant->Data->Name,
            .PlayerID = result.Participant->ID,
            .TeamScore = result.TotalScore(),
            .Results = std::move(pilots)};
}

BikeTires TiresOf(const Pilot* pilot) {
    if (!pilot) return {};
    return {.FrontTireID = pilot->Bike->FrontTire, .RearTireID = pilot->Bike->RearTire};
}

// 0 stands both for an empty slot and for a pilot without a drink.
std::uint16_t DrinkOf(const Pilot* pilot) {
    return pilot && pilot->EquippedDrink() ? pilot->EquippedDrink()->ID : 0;
}

}  // namespace

Telemetry::Utils::RaceResultData SnapshotOf(const QualifyingResults& results) {
    Telemetry::Utils::RaceResultData copy;
    // Nothing is sorted here: all three lists keep the order in which GetAllResults() gives the
    // riders.
    for (const Engine::Share<QualifyingPilotResult>& result : results.GetAllResults()) {
        const PilotResultData pilot =
            SnapshotOf(*result->Pilot->Data, result->Position, result->TotalTime);
        if (result->ParticipantType == ParticipantType::PLAYER)
            copy.PlayerTeamResult.push_back(pilot);
        if (result->ParticipantType == ParticipantType::RIVAL)
            copy.RivalTeamResult.push_back(pilot);
        copy.Results.push_back(pilot);
    }
    return copy;
}

Telemetry::Utils::PlayersRaceResultData SnapshotOf(const RaceResults& results) {
    Telemetry::Utils::PlayersRaceResultData copy;
    for (const TeamResult& result : results.TeamResults()) {
        // Must come before the checks below, which take this team's copy from the back of the
        // list.
        copy.Results.push_back(SnapshotOf(result));
        // When no team has this type, the field stays a default PlayerResultData.
        if (result.Participant->Type == ParticipantType::PLAYER)
            copy.PlayerTeamResult = copy.Results.back();
        if (result.Participant->Type == ParticipantType::RIVAL)
            copy.RivalTeamResult = copy.Results.back();
    }
    return copy;
}

RacePlayerSetup PlayerSetupOf(const Parties::Party& party) {
    const Pilot* const first = party.GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_A).Rider;
    const Pilot* const second = party.GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_B).Rider;
    return {.FirstBikeTires = TiresOf(first),
            .SecondBikeTires = TiresOf(second),
            .FirstDrinkID = DrinkOf(first),
            .SecondDrinkID = DrinkOf(second)};
}

RaceSessionSignature SessionSignatureOf(const Parties::Party& party) {
    RaceSessionSignature signature{.StartTime = Engine::DateTime::LocalNow(),
                                   .SelectedMap = party.GetTrack()->NameKey};
    // Compares pointers, not IDs: the player is left out because the list holds the same object
    // that Player() returns.
    for (const std::shared_ptr<Parties::Participant>& participant : party.Participants())
        if (participant != party.Player()) signature.Opponents.emplace_back(*participant);
    // Without a series both fields stay 0, and IsDuel() answers false because of that.
    if (const std::shared_ptr<SerieData> serie = party.GetSerie()) {
        signature.SerieID = serie->ID;
        signature.SessionCost = serie->EntryCost;
    }
    // Outside a series the player stands in as his own rival, so the field is filled as long as
    // there is a player.
    const auto& rival = party.GetSerie() ? party.Rival() : party.Player();
    if (rival) signature.Rival = OpponentData(*rival);
    return signature;
}

}  // namespace Race

}  // namespace Orvane
