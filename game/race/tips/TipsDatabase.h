#pragma once

#include "game/core/data/Database.h"
#include "game/core/service/ForOneGame.h"
#include "game/race/Keys.h"
#include "game/race/tips/TipsData.h"

namespace Orvane {

class TipsDatabase : public Database<TipsData, TipsDatabase> {
public:
    /// The text of the best advice after the player's last duel, of those that he hasn't just read
    /// after the ones before; empty when none fits.
    static std::string GetRandomTipEntry();

private:
    static inline const ForOneGame<std::vector<std::uint16_t>> _read;  // the last one at the end

    std::string_view Key() const override { return Keys::TIPS; }
};

}  // namespace Orvane
