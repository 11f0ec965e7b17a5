#pragma once

#include <functional>
#include <memory>
#include <string>

#include "game/tables/economy/Reward.h"

namespace Orvane::Economy {

/// Something that the player gets for a price, or for a mark that he has had it.
struct Exchange {
    std::string Name;  // for the log
    /// Takes the price or sets the mark. False: he can't have it, and nothing has changed.
    std::function<bool()> Take;
    /// Undoes that, when the reward can't be granted.
    std::function<void()> GiveBack;
    std::shared_ptr<RewardSystem::Reward> Reward;
    /// He has earned it already: the first card or pack of the table stands in for one that was
    /// taken out. Nothing else is given without what was promised.
    bool IsOwed = false;
    /// Where it goes. Empty: to the player.
    std::function<void()> Grant = {};
    /// Tells the challenges; may be empty.
    std::function<void()> Count = {};
    /// In the popup of rewards, if it is of a kind that asks for it.
    bool IsShown = true;
};

/// Books all of it or nothing, and answers whether it did. Only then does anybody hear of it: first
/// who follows the player's records, then the popup of rewards, then the delivery of packs, which
/// may turn the menu's page.
bool Book(const Exchange& exchange);

}  // namespace Orvane::Economy
