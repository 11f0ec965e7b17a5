#pragma once

#include <string>

#include "engine/assets/Picture.h"
#include "game/terms/CurrencyType.h"
#include "game/terms/Rarity.h"

namespace Orvane {

/// A line of the list of what a pack can hold.
struct DropEntry {
    Engine::Share<Engine::Picture> Icon;
    std::string Name;  // finished for a card, a text's key for a currency
    Orvane::Rarity Rarity = Orvane::Rarity::UNKNOWN;
    float Weight = 0;    // relative to the others
    float DropRate = 0;  // its share of the list, set by whoever shows it
};

struct CardDropEntry : DropEntry {
    std::uint32_t MinDuplicates = 0;
    std::uint32_t MaxDuplicates = 0;
};

struct CurrencyDropEntry : DropEntry {
    CurrencyType Currency = CurrencyType::SOFT;
    std::uint32_t Amount = 0;
};

}  // namespace Orvane
