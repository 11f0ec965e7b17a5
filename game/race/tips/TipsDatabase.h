#pragma once

#include "game/core/data/Database.h"
#include "game/race/Keys.h"
#include "game/race/tips/TipsData.h"

namespace Orvane {

class TipsDatabase : public Database<TipsData, TipsDatabase> {
public:
    /// The text of the best advice after the player's last duel; empty when none fits.
    static std::string GetRandomTipEntry();

private:
    std::string_view Key() const override { return Keys::TIPS; }
};

}  // namespace Orvane
