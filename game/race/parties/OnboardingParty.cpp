/*
 * Builds the riders of the tutorial's first race from OnboardingData and fixes the outcome of its
 * qualifying. CreateOnboardingParticipants makes the player, the rival and the remaining teams.
 * Once they have bikes on the circuit, CheatQualifyingResults writes their times between
 * StartQualifying and EndQualifying of SerieParty, whose sort by time then gives the grid. Booking
 * goes through SerieParty as well, and then marks the first race as done.
 */
#include "game/race/parties/OnboardingParty.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/constants/K.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/records/PlayerDataFactory.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/records/onboarding/OnboardingData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/records/teams/TeamFactory.h"

namespace Orvane::Parties {
namespace {

// The team ID picks the player data, while the team is built from the config alone. They match
// only if the caller takes both from the same team.
std::shared_ptr<Participant> CreateParticipant(ParticipantType type, std::string id,
                                               std::uint16_t teamID,
                                               const Teams::TeamConfig& config) {
    const auto participant = std::make_shared<Participant>();
    participant->ID = std::move(id);
    participant->Type = type;
    participant->Data = GameStateSystem::PlayerDataFactory::CreateSpecificTeamPlayerData(teamID);
    participant->Team = Teams::Team(config);
    return participant;
}

// The first pilot decides which team the duellist belongs to. The list must hold at least two
// pilots, since both are read without a check.
std::shared_ptr<Participant> CreateDuellist(ParticipantType type,
                                            const std::vector<std::uint16_t>& pilots,
                                            const std::vector<std::uint16_t>& parts) {
    return CreateParticipant(
        type, Engine::EnumName(type), ProgressionUtils::GetTeamIdFromPilotId(pilots[0]),
        Teams::TeamFactory::CreateSpecificTeamConfig(pilots[0], pilots[1], parts));
}

void SetQualifyingTime(const Pilot* pilot, int place) {
    const Vehicle::BikeControllerComponent* bike = pilot ? pilot->BikeController() : nullptr;
    if (!bike) return;
    // Place 3 becomes a time of 3.0, so sorting by time puts the riders in the order of their
    // places.
    bike->RacingVehicle().QualifyingPilotResult()->TotalTime = static_cast<float>(place);
    Engine::Log::Info(fmt::format("[CHEATED QUALIFICATION] ${} - POS : {}",
                                  pilot->Data->GetDisplayName(), place));
}

// No table has it.
std::shared_ptr<SerieData> CreateSerie() {
    auto serie = std::make_shared<SerieData>();
    serie->TrackIDs = {OnboardingData::Get().Track};
    serie->Initialize();
    return serie;
}

}  // namespace

OnboardingParty::OnboardingParty() : SerieParty(CreateSerie()) {}

std::vector<std::shared_ptr<Participant>> OnboardingParty::CreateOnboardingParticipants() {
    const OnboardingData data = OnboardingData::Get();
    const auto player =
        CreateDuellist(ParticipantType::PLAYER, data.PlayerPilots, data.PlayerParts);
    // He has just said who he is.
    const GameStateSystem::PlayerData& himself = Record<PlayerData>();
    // A copy, so that the name and country written below don't reach the data the factory
    // returned. An empty name leaves the factory's own in place, whereas the country is taken over
    // as it is.
    const auto shown = Engine::MakeShare<GameStateSystem::PlayerData>(*player->Data);
    if (!himself.Name.empty()) shown->Name = himself.Name;
    shown->Country = himself.Country;
    player->Data = shown;
    // Nobody chooses them here, and soft ones would be worn out at the flag.
    for (const auto& pilot : player->Team.Riders())
        pilot->Bike->SetTireType(TirePosition::REAR, TireType::MEDIUM);

    std::vector participants = {
        player, CreateDuellist(ParticipantType::RIVAL, data.RivalPilots, data.RivalParts)};
    // Of MAX_OPPONENTS + 1 teams the two duellists' own are skipped. The rival and the opponents
    // together then make MAX_OPPONENTS, as long as the two teams differ and both lie in this
    // range.
    for (std::uint16_t team = 1; team <= K::MAX_OPPONENTS + 1; ++team) {
        if (team == ProgressionUtils::GetTeamIdFromPilotId(data.PlayerPilots[0]) ||
            team == ProgressionUtils::GetTeamIdFromPilotId(data.RivalPilots[0]))
            continue;
        participants.push_back(
            CreateParticipant(ParticipantType::OPPONENT, "opponent", team,
                              Teams::TeamFactory::CreateSpecificTeamConfig(team)));
    }
    return participants;
}

void OnboardingParty::CheatQualifyingResults() const {
    const OnboardingData data = OnboardingData::Get();
    const std::array given = {data.PlayerPositions[0], data.PlayerPositions[1],
                              data.RivalPositions[0], data.RivalPositions[1]};
    // The places that the duellists don't take, handed out in rising order. If 2, 5, 1 and 4 are
    // given, the first call skips 1 and 2 and returns 3, the second skips 4 and 5 and returns 6,
    // and then come 7, 8 and so on.
    int next = 1;
    const auto nextFree = [&] {
        while (std::ranges::count(given, next) > 0)
            ++next;
        return next++;
    };
    for (const std::shared_ptr<Participant>& participant : Participants()) {
        const bool isRival = participant->Type == ParticipantType::RIVAL;
        const bool isGiven = isRival || participant->Type == ParticipantType::PLAYER;
        const std::vector<std::uint16_t>& places =
            isRival ? data.RivalPositions : data.PlayerPositions;
        // The place is drawn before the bike is looked for, so an opponent without a bike still
        // uses one up.
        SetQualifyingTime(participant->Team.PilotA.Get(), isGiven ? places[0] : nextFree());
        SetQualifyingTime(participant->Team.PilotB.Get(), isGiven ? places[1] : nextFree());
    }
}

int OnboardingParty::GetLapCount() const {
    // Replaces the circuit's count, and with it the lower bound of 1 that Party::GetLapCount
    // keeps, so LapNumber itself has to be at least 1.
    return OnboardingData::Get().LapNumber;
}

void OnboardingParty::Book() {
    SerieParty::Book();
    OnboardingUtils::CompleteFirstRace();
}

}  // namespace Orvane::Parties
