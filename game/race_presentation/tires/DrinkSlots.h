#pragma once

#include <array>
#include <memory>

#include "game/tables/cards/DrinkData.h"
#include "game/terms/TeamSlot.h"

namespace Orvane::Tires {

/// The drinks that the player's two riders are to take. They stay in his stock until the race takes
/// them, so nothing is lost when there is none.
class DrinkSlots {
public:
    /// In place of the one that he had. False when none is left: then he keeps his own.
    bool Equip(Teams::TeamSlot rider, const std::shared_ptr<DrinkData>& drink);
    void Unequip(Teams::TeamSlot rider);
    /// None when it is empty.
    const std::shared_ptr<DrinkData>& Get(Teams::TeamSlot rider) const {
        return _drinks[Teams::IndexOf(rider)];
    }
    int CountChosen(const DrinkData& drink) const;
    bool HasMoreOf(const DrinkData& drink) const;
    /// Once: the riders drink them.
    void Take();

private:
    std::array<std::shared_ptr<DrinkData>, std::size(Teams::TeamSlots)> _drinks;
};

}  // namespace Orvane::Tires
