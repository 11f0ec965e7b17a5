/*
 * Plain entries that tie a card's ID or an amount to a rarity; pools filter by the rarity, and
 * bundles make the reward from the other field.
 */
#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>

#include "game/terms/Rarity.h"

namespace Orvane::Drop::Bundles {

// What a pool can hold. Each has a rarity, by which it is drawn.

struct PilotPoolEntry {
    // The ID has to stay ahead of the rarity, because BundleOfSeries fills entries by position.
    std::uint16_t PilotID = 0;
    Orvane::Rarity Rarity = Orvane::Rarity::UNKNOWN;

    // Loading compares entries with a default one and erases those that are equal, so ID 0 with
    // rarity UNKNOWN means unreadable.
    bool operator==(const PilotPoolEntry&) const = default;

    BOOST_DESCRIBE_CLASS(PilotPoolEntry, (), (PilotID, Rarity), (), ())
};

struct PartPoolEntry {
    std::uint16_t PartID = 0;
    Orvane::Rarity Rarity = Orvane::Rarity::UNKNOWN;

    bool operator==(const PartPoolEntry&) const = default;

    BOOST_DESCRIBE_CLASS(PartPoolEntry, (), (PartID, Rarity), (), ())
};

struct DrinkPoolEntry {
    std::uint16_t DrinkID = 0;
    Orvane::Rarity Rarity = Orvane::Rarity::UNKNOWN;

    bool operator==(const DrinkPoolEntry&) const = default;

    BOOST_DESCRIBE_CLASS(DrinkPoolEntry, (), (DrinkID, Rarity), (), ())
};

struct CurrencyPoolEntry {
    std::uint32_t Amount = 0;
    Orvane::Rarity Rarity = Orvane::Rarity::UNKNOWN;

    bool operator==(const CurrencyPoolEntry&) const = default;

    BOOST_DESCRIBE_CLASS(CurrencyPoolEntry, (), (Amount, Rarity), (), ())
};

}  // namespace Orvane::Drop::Bundles
