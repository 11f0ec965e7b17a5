#pragma once

#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "game/records/IGameStateData.h"
#include "game/records/teams/Team.h"

namespace Orvane {

/// The rivals of the last duels, whom the player may ask to be friends.
class RecentOpponentsData : public GameStateSystem::IGameStateData {
public:
    static constexpr std::size_t MaxCapacity = 5;

    RecentOpponentsData();

    std::vector<std::string> RecentOpponentsID;  // the oldest first; one may be there twice
    /// Who rode for the last rivals, by their short names, the oldest first. Made-up rivals count.
    std::vector<std::string> RivalsRiders;

    void Add(std::string id);
    void AddRiders(const Teams::Team& ofRival);
    /// In how many of the last rivals' teams he was.
    int CountMeetings(const std::string& rider) const;
    /// Leaves out who is gone, and saves.
    static Engine::Task<> EnsureValidity();

private:
    BOOST_DESCRIBE_CLASS(RecentOpponentsData, (IGameStateData), (RecentOpponentsID, RivalsRiders),
                         (), ())
};

}  // namespace Orvane
