#pragma once

#include <optional>
#include <vector>

#include "game/records/IGameStateData.h"
#include "game/records/teams/Team.h"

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

    static void SelectTeam(std::int32_t teamIndex);
    /// None when there is no such line-up, and the log then says so.
    const TeamConfig* GetSelectedTeamConfig() const;

    /// It stays the same until the line-up changes. Who needs it with a given bike and riders asks
    /// this team for another one.
    const Team& GetSelectedTeam() const;
    /// Makes the team of the line-up anew. One that can't ride is repaired, which is saved with the
    /// next edit.
    void UpdateSelectedTeam() const;

    // Equips the selected line-up.
    void AssignNewPilot(const PilotData& pilotData, TeamSlot slot);
    void AssignNewBike(const Bikes::BikeData& bikeData);
    void AssignNewPart(const BikePartData& partData);
    /// After an upgrade, in all line-ups.
    static void UpdateData(std::uint16_t id, DataType dataType);

    // Of the selected line-up, as it rides.
    std::vector<std::shared_ptr<BikePartData>> GetPartsData() const;
    /// None without a part of that type.
    std::shared_ptr<BikePartData> GetPartDataOfType(BikePartType type) const;
    std::optional<std::uint16_t> TryGetPartIdOfType(BikePartType type) const;
    std::optional<IDWithLevel> TryGetEquippedPartIdWithLevel(BikePartType type) const;
    std::uint16_t GetEquippedBike() const;
    bool IsPilotEquipped(std::uint16_t pilotID) const;
    bool IsPartEquipped(std::uint16_t partID) const;

    std::string ToString() const;

private:
    /// The selected line-up, in which others stand in for cards that were taken out of their
    /// tables. What he has chosen stays saved, and is back with its table.
    TeamConfig Riding() const;
    /// Changes the selected line-up, if there is one.
    template <class Assign>
    void Equip(const Assign& assign);
    /// The line-up to be built, in order.
    const TeamConfig& RepairSelected() const;

    mutable std::optional<Team> _selectedTeam;
    mutable std::int32_t _lastSelectedTeamIndex = 0;  // of that team

    BOOST_DESCRIBE_CLASS(AllTeamsData, (IGameStateData), (teamConfigs, selectedTeamIndex), (), ())
};

}  // namespace Orvane::Teams
