#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "game/tables/economy/Cost.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::Trials {

/// All that the player owns and has taken, in one line: two are equal when nothing has changed.
std::string Belongings();

/// What he has, counted, so that a trial can say beforehand what an exchange leaves him with.
struct Wealth {
    std::array<std::uint64_t, 4> Balances{};  // by currency
    std::uint64_t Packs = 0;
    std::uint64_t Copies = 0;  // of cards, drinks and bikes

    static Wealth Now();
    void Add(const RewardSystem::Reward& reward);
    void Pay(const Shop::Utils::Cost& cost);

    bool operator==(const Wealth&) const = default;
    std::string ToString() const;
};

}  // namespace Orvane::Trials
