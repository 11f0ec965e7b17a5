#pragma once

#include <boost/describe/class.hpp>
#include <string>

#include "engine/base/Share.h"
#include "engine/base/Signal.h"

namespace Orvane::GameStateSystem {

/// The player's public profile.
class PlayerData : public Engine::Counted {
public:
    std::string Name;
    std::int32_t DaysStreak = 0;
    std::string JoinedDate;  // UTC, to the last digit

    std::string ID() const { return "offline_player"; }
    Engine::Signal<> OnBecomeDirty;
    /// Saves the record and tells its listeners.
    void SetDirty();

    /// A guest who joins now.
    static Engine::Share<PlayerData> CreateDefault();

private:
    BOOST_DESCRIBE_CLASS(PlayerData, (), (Name, DaysStreak, JoinedDate), (), ())
};

}  // namespace Orvane::GameStateSystem
