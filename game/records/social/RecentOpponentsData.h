#pragma once

#include <string>
#include <vector>
#include "engine/base/Task.h"
#include "game/records/IGameStateData.h"

namespace Orvane {

/// The rivals of the last duels, whom the player may ask to be friends.
class RecentOpponentsData : public GameStateSystem::IGameStateData {
public:
    static constexpr std::size_t MaxCapacity = 5;

    RecentOpponentsData();

    std::vector<std::string> RecentOpponentsID;  // the oldest first; one may be there twice

    void Add(std::string id) const;
    /// Leaves out who is gone, and saves.
    Engine::Task<> EnsureValidity() const;

private:
    BOOST_DESCRIBE_CLASS(RecentOpponentsData, (IGameStateData), (RecentOpponentsID), (), ())
};

}  // namespace Orvane
