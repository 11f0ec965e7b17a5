#include "game/records/AllTeamsData.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/core/utils/DataUtils.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/records/Keys.h"
#include "game/records/economy/ProgressReport.h"
#include "game/records/teams/TeamFactory.h"
#include "game/tables/cards/BikePartDatabase.h"

namespace Orvane::Teams {

namespace Log = Engine::Log;
using Engine::Share;
using Utils::DataUtils::GetIDWithLevel;
using Utils::DataUtils::GetItemID;

namespace {

// A card the player doesn't own counts as level 1.
std::uint8_t OwnedLevel(std::uint16_t id, DataType type) {
    const auto* item = Record<Inventory>().Data->TryGetData(id, type);
    return item ? static_cast<std::uint8_t>(item->Level) : 1;
}

/// The card at the level at which the player owns it.
IDWithLevel AsOwned(std::uint16_t id, DataType type) {
    return GetIDWithLevel(id, OwnedLevel(id, type));
}

/// What a line-up rides with that has no full set of its own. Opponents have them at level 1.
std::vector<IDWithLevel> RepairParts(bool arePlayers) {
    std::vector<IDWithLevel> parts;
    for (const std::uint16_t id : {100, 200, 300, 400, 500, 600})
        parts.push_back(arePlayers ? AsOwned(id, DataType::PART) : GetIDWithLevel(id, 1));
    return parts;
}

std::shared_ptr<BikePartData> PartOf(IDWithLevel idLevel) {
    return BikePartDatabase::GetInstance()->GetDataByID(GetItemID(idLevel));
}

BikePartType TypeOf(IDWithLevel idLevel) {
    return PartOf(idLevel)->BikePartType;
}

void ReportEquipped(const std::string& eventName, const IInventoryData& card) {
    if (Record<Inventory>().HasItem(card))
        GameStateSystem::ReportCard(eventName, OwnedLevel(card.ID, card.Type()));
}

}  // namespace

AllTeamsData::AllTeamsData() : IGameStateData(Keys::GAME_STATE_TEAM) {}

Share<AllTeamsData> AllTeamsData::FromJson(std::string_view json) {
    if (json.empty()) return nullptr;
    return Engine::MakeShare<AllTeamsData>(
        Engine::FromJson<AllTeamsData>(json, "a player's teams"));
}

void AllTeamsData::SelectTeam(std::int32_t teamIndex) {
    const AllTeamsData& present = Record<AllTeamsData>();
    if (teamIndex == present.selectedTeamIndex) return;
    if (teamIndex < 0 || teamIndex >= std::ssize(present.teamConfigs))
        return Log::Error(fmt::format("Team index {} is out of range. Total teams: {}", teamIndex,
                                      present.teamConfigs.size()));
    Edit<AllTeamsData> teams;
    teams->selectedTeamIndex = teamIndex;
    teams->UpdateSelectedTeam();
}

const TeamConfig* AllTeamsData::GetSelectedTeamConfig() const {
    if (selectedTeamIndex >= 0 && selectedTeamIndex < std::ssize(teamConfigs))
        return &teamConfigs[static_cast<std::size_t>(selectedTeamIndex)];
    Log::Error(teamConfigs.empty()
                   ? "No team configs available."
                   : fmt::format("Selected team index {} is out of range. Total teams: {}",
                                 selectedTeamIndex, teamConfigs.size()));
    return nullptr;
}

const Team& AllTeamsData::GetSelectedTeam() const {
    // Builds the team at the first call and when the index was changed without SelectTeam. A
    // change inside the line-up isn't noticed here, so whoever makes one has to call
    // UpdateSelectedTeam.
    if (!_selectedTeam || _lastSelectedTeamIndex != selectedTeamIndex) UpdateSelectedTeam();
    return *_selectedTeam;
}

void AllTeamsData::UpdateSelectedTeam() const {
    _selectedTeam.emplace(TeamFactory::WithStandIns(RepairSelected()));
    // Read after the repair, which may have reset the index. Had -1 been noted before it became 0,
    // the next GetSelectedTeam would find a difference and build the team again.
    _lastSelectedTeamIndex = selectedTeamIndex;
}

const TeamConfig& AllTeamsData::RepairSelected() const {
    AllTeamsData& self = WithoutSaving(*this);
    // Records also come from other players.
    if (teamConfigs.empty()) self.teamConfigs.emplace_back();
    // This has to come after the check for an empty list, which makes sure that index 0 exists.
    // With three line-ups, an index of 3 or -1 becomes 0.
    if (selectedTeamIndex < 0 || selectedTeamIndex >= std::ssize(teamConfigs))
        self.selectedTeamIndex = 0;
    TeamConfig& config = self.teamConfigs[static_cast<std::size_t>(selectedTeamIndex)];
    if (config.IsCorrectlySetUp()) return config;
    // A broken line-up first becomes a copy of the first one, riders and bike included. Only if
    // that one is broken too are its parts replaced by the set from RepairParts.
    config = teamConfigs.front();
    const bool isPlayers = &Record<AllTeamsData>() == this;
    if (!config.IsCorrectlySetUp()) config.bikePart_IDLevels = RepairParts(isPlayers);
    return config;
}

template <class Assign>
void AllTeamsData::Equip(const Assign& assign) {
    // Besides logging a bad index, this check is what makes the indexing below valid.
    if (!GetSelectedTeamConfig()) return;
    assign(teamConfigs[static_cast<std::size_t>(selectedTeamIndex)]);
    UpdateSelectedTeam();
}

void AllTeamsData::AssignNewPilot(const PilotData& pilotData, TeamSlot slot) {
    Equip([&](TeamConfig& config) {
        const IDWithLevel pilot = AsOwned(pilotData.ID, DataType::PILOT);
        if (slot == TeamSlot::PILOT_A) config.pilotA_IDLevel = pilot;
        if (slot == TeamSlot::PILOT_B) config.pilotB_IDLevel = pilot;
        pilotData.SetDirty();
    });
    ReportEquipped("RiderEquipped", pilotData);
}

void AllTeamsData::AssignNewBike(const Bikes::BikeData& bikeData) {
    // A bike is stored by ID alone, so UpdateData has no level of it to refresh.
    Equip([&](TeamConfig& config) { config.bike_ID = bikeData.ID; });
}

void AllTeamsData::AssignNewPart(const BikePartData& partData) {
    Equip([&](TeamConfig& config) {
        // A stand-in has the place of the part that was chosen.
        const std::vector<IDWithLevel> fitted = Riding().bikePart_IDLevels;
        const auto present = std::ranges::find(fitted, partData.BikePartType, TypeOf);
        if (present != fitted.end()) {
            config.bikePart_IDLevels.erase(config.bikePart_IDLevels.begin() +
                                           (present - fitted.begin()));
        } else {
            Log::Error(
                fmt::format("[TEAM] AssignNewPart: Part of type {} not found in current team. "
                            "Should not be possible.",
                            Engine::EnumName(partData.BikePartType)));
        }
        config.bikePart_IDLevels.push_back(AsOwned(partData.ID, DataType::PART));
        partData.SetDirty();
    });
    ReportEquipped("PartEquipped", partData);
}

void AllTeamsData::UpdateData(std::uint16_t id, DataType dataType) {
    const AllTeamsData& present = Record<AllTeamsData>();
    // The work is done on a copy, so that an upgrade of a card nobody rides with ends without an
    // edit.
    std::vector<TeamConfig> configs = present.teamConfigs;
    // A stand-in is in no line-up.
    bool isEquipped =
        dataType == DataType::PILOT ? present.IsPilotEquipped(id) : present.IsPartEquipped(id);
    // Only the level changes: a card stored at level 2 and now owned at 3 is written again with
    // the same ID and level 3. Empty places are skipped.
    const auto refresh = [&](IDWithLevel& idLevel) {
        if (idLevel == IDWithLevel::None || GetItemID(idLevel) != id) return;
        idLevel = AsOwned(id, dataType);
        isEquipped = true;
    };
    for (TeamConfig& config : configs) {
        if (dataType == DataType::PILOT) {
            refresh(config.pilotA_IDLevel);
            refresh(config.pilotB_IDLevel);
        } else if (dataType == DataType::PART) {
            std::ranges::for_each(config.bikePart_IDLevels, refresh);
        }
    }
    // The flag is also set when the card only stands in for another in the selected line-up: no
    // stored entry changes then, but the team has to be built again for the new level.
    if (!isEquipped) return;
    Edit<AllTeamsData> teams;
    std::ranges::copy(configs, teams->teamConfigs.begin());  // whoever looks at one still does
    teams->UpdateSelectedTeam();
}

TeamConfig AllTeamsData::Riding() const {
    const TeamConfig* const chosen = GetSelectedTeamConfig();
    return chosen ? TeamFactory::WithStandIns(*chosen) : TeamConfig();
}

std::vector<std::shared_ptr<BikePartData>> AllTeamsData::GetPartsData() const {
    std::vector<std::shared_ptr<BikePartData>> parts;
    std::ranges::transform(Riding().bikePart_IDLevels, std::back_inserter(parts), PartOf);
    return parts;
}

std::optional<IDWithLevel> AllTeamsData::TryGetEquippedPartIdWithLevel(BikePartType type) const {
    // Kept in a variable because Riding returns a new copy each time, and the iterator must be
    // compared with the end of the same list.
    const std::vector<IDWithLevel> fitted = Riding().bikePart_IDLevels;
    const auto found = std::ranges::find(fitted, type, TypeOf);
    return found == fitted.end() ? std::nullopt : std::optional(*found);
}

std::shared_ptr<BikePartData> AllTeamsData::GetPartDataOfType(BikePartType type) const {
    const auto idLevel = TryGetEquippedPartIdWithLevel(type);
    return idLevel ? PartOf(*idLevel) : nullptr;
}

std::optional<std::uint16_t> AllTeamsData::TryGetPartIdOfType(BikePartType type) const {
    const auto part = GetPartDataOfType(type);
    return part ? std::optional(part->ID) : std::nullopt;
}

std::uint16_t AllTeamsData::GetEquippedBike() const {
    return Riding().bike_ID;
}

bool AllTeamsData::IsPilotEquipped(std::uint16_t pilotID) const {
    const TeamConfig lineUp = Riding();
    return GetItemID(lineUp.pilotA_IDLevel) == pilotID ||
           GetItemID(lineUp.pilotB_IDLevel) == pilotID;
}

bool AllTeamsData::IsPartEquipped(std::uint16_t partID) const {
    return std::ranges::count(Riding().bikePart_IDLevels, partID, GetItemID) > 0;
}

std::string AllTeamsData::ToString() const {
    std::string text = "[ALL TEAMS DATA] ";
    for (std::size_t i = 0; i < teamConfigs.size(); ++i) {
        const TeamConfig& config = teamConfigs[i];
        text += fmt::format(
            "Team {}: (PilotA_IDLevel: {}, PilotB_IDLevel: {}, Bike_ID: {}, BikePart_IDLevels: "
            "[{}]) ",
            i, config.pilotA_IDLevel, config.pilotB_IDLevel, config.bike_ID,
            fmt::join(config.bikePart_IDLevels, ", "));
    }
    return text + fmt::format("SelectedTeamIndex: {}", selectedTeamIndex);
}

}  // namespace Orvane::Teams
