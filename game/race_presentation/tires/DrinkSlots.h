#pragma once

#include <memory>

#include "game/records/cards/DrinkData.h"

namespace Orvane::Tires {

/// The drinks that the player's two riders are to take. They are out of the stock meanwhile, and go
/// back into it unless the race begins.
class DrinkSlots {
public:
    DrinkSlots() = default;
    ~DrinkSlots();
    DrinkSlots(const DrinkSlots&) = delete;

    /// In place of the one that he had. False when none is left.
    bool Equip(bool left, const std::shared_ptr<DrinkData>& drink);
    void Unequip(bool left);
    /// None when it is empty.
    const std::shared_ptr<DrinkData>& Get(bool left) const { return left ? _left : _right; }
    /// The riders have them.
    void Hand() { _left = _right = nullptr; }

private:
    std::shared_ptr<DrinkData>& Slot(bool left) { return left ? _left : _right; }

    std::shared_ptr<DrinkData> _left;
    std::shared_ptr<DrinkData> _right;
};

}  // namespace Orvane::Tires
