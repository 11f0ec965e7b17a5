#pragma once

#include "game/core/data/Database.h"
#include "game/rewards/Keys.h"
#include "game/rewards/boosters/Booster.h"

namespace Orvane::Boosters {

class BoosterDatabase : public Database<BoosterData, BoosterDatabase> {
public:
    // What the completed tracks of upgrades are paid with.
    static constexpr std::uint16_t BoosterRidersId = 5;
    static constexpr std::uint16_t BoosterPartsId = 6;
    static constexpr std::uint16_t StarterBoosterId = 999;  // in no table

    /// None while it has to wait.
    Engine::Share<Booster> CreateBoosterFromID(std::uint16_t id, std::uint16_t serieID) const;
    /// For one that was taken out, the plainest that is at least as good; without any, the best.
    Row FindAsGood(std::uint16_t id, Quality quality) const;
    /// None when no pack has that rarity.
    Row GetRandomBooster(Rarity rarity) const;
    /// With it a new player gets his first team.
    static Engine::Share<Booster> CreateStarterBooster();

protected:
    std::string_view Key() const override { return Keys::BOOSTERS; }
};

}  // namespace Orvane::Boosters
