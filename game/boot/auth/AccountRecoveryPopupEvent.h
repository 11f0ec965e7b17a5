#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Promise.h"
#include "engine/base/Share.h"
#include "game/terms/Country.h"

namespace Orvane {

/// The player's choice between two games, made once.
class AccountChoice : public Engine::Counted {
public:
    /// True to go on with the new game and overwrite the found one; false to keep the found one,
    /// which the next start loads.
    Engine::Promise<bool> Completion;
};

/// Another game of this player was found. Tells what is needed to recognise it.
struct AccountRecoveryPopupEvent {
    std::string TeamName;
    std::string ID;
    std::optional<Orvane::Country> Country;
    std::uint32_t TeamScore = 0;
    std::string League;   // the key of its name
    std::string Series;   // the most advanced one that was reached, by its ID
    bool IsOlder = true;  // than the one on this device, which has only just begun
    Engine::Share<AccountChoice> Answer;
};

}  // namespace Orvane
