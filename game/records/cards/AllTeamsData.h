#pragma once

#include <optional>
#include <vector>

#include "game/records/IGameStateData.h"
#include "game/records/cards/Team.h"

namespace Orvane::Teams {

/// The player's line-ups, one of which is selected. Other players' records are read into this, too.
class AllTeamsData : public GameStateSystem::IGameStateData {
public:
    AllTeamsData();

    std::vector<TeamConfig> teamConfigs;
    std::int32_t selectedTeamIndex = 0;

    bool IsValid() const { return !teamConfigs.empty(); }
    /// None for an empty text; fails for a broken one.
    static Engine::Share<AllTeamsData> FromJson(std::string_view json);

    void SelectTeam(std::int32_t teamIndex);
    /// None when there is no such line-up, and the log then says so.
    TeamConfig* GetSelectedTeamConfig();
    const TeamConfig* GetSelectedTeamConfig() const {
        return const_cast<AllTeamsData*>(this)->GetSelectedTeamConfig();
    }

    /// It stays the same until the line-up changes.
    const Team& GetSelectedTeam();
    /// For an opponent who must ride this bike with these riders, numbers with levels.
    const Team& GetSelectedTeam(std::uint16_t bikeID, std::int16_t pilotAIDLevel,
                                std::int16_t pilotBIDLevel);
    /// Repairs the line-up and makes its team anew. Not saved by itself.
    void UpdateSelectedTeam();
    void UpdateSelectedTeam(std::uint16_t bikeID, std::int16_t pilotAIDLevel,
                            std::int16_t pilotBIDLevel);

    // Equips the selected line-up.
    void AssignNewPilot(const PilotData& pilotData, TeamSlot slot);
    void AssignNewBike(const Bikes::BikeData& bikeData);
    void AssignNewPart(const BikePartData& partData);
    /// After an upgrade, in all line-ups.
    void UpdateData(std::uint16_t id, DataType dataType);

    // Of the selected line-up.
    std::vector<std::shared_ptr<BikePartData>> GetPartsData() const;
    /// None without a part of that type.
    std::shared_ptr<BikePartData> GetPartDataOfType(BikePartType type) const;
    std::optional<std::uint16_t> TryGetPartIdOfType(BikePartType type) const;
    std::optional<std::int16_t> TryGetEquippedPartIdWithLevel(BikePartType type) const;
    std::uint16_t GetEquippedBike() const;
    bool IsPilotEquipped(std::uint16_t pilotID) const;
    bool IsPartEquipped(std::uint16_t partID) const;

    std::string ToString() const;

private:
    /// The line-up to be built, in order.
    TeamConfig& RepairSelected(std::optional<std::uint16_t> bikeID = {});

    std::optional<Team> _selectedTeam;
    std::int32_t _lastSelectedTeamIndex = 0;  // of that team

    BOOST_DESCRIBE_CLASS(AllTeamsData, (IGameStateData), (teamConfigs, selectedTeamIndex), (), ())
};

}  // namespace Orvane::Teams
