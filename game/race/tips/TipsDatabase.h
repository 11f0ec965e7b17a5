#pragma once

#include <deque>

#include "game/core/data/Database.h"
#include "game/core/service/ForOneGame.h"
#include "game/race/Keys.h"
#include "game/race/tips/TipsData.h"

namespace Orvane {

class TipsDatabase : public Database<TipsData, TipsDatabase> {
public:
    /// The text of the best advice after the player's last duel, if possible one that he hasn't
    /// read after the ones just before; empty when none fits.
    static std::string GetRandomTipEntry();

private:
    static inline const ForOneGame<std::deque<std::uint16_t>> _latest;  // IDs

    std::string_view Key() const override { return Keys::TIPS; }
};

}  // namespace Orvane
