#pragma once

#include <algorithm>
#include <boost/describe.hpp>
#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "game/rewards/drops/DropBundleType.h"
#include "game/terms/Quality.h"
#include "game/terms/Rarity.h"

namespace Orvane {
struct CardDropEntry;
struct CurrencyDropEntry;
}  // namespace Orvane

namespace Orvane::Boosters {

/// A kind of pack. All ranges include both ends.
struct BoosterData {
    using DropBundleType = Drop::Bundles::DropBundleType;

    std::uint16_t ID = 0;
    std::string NameKey;
    Boosters::Quality Quality = Boosters::Quality::SILVER;
    Orvane::Rarity Rarity = Orvane::Rarity::UNKNOWN;
    std::string MatAsset;               // what it looks like
    std::int32_t UpgradeVersionID = 0;  // the pack that it can become; -1: none

    DropBundleType RiderBundle = DropBundleType::SERIES;
    std::uint16_t MinRider = 0;
    std::uint16_t MaxRider = 0;
    std::uint16_t MinRiderDuplicate = 0;
    std::uint16_t MaxRiderDuplicate = 0;

    DropBundleType PartBundle = DropBundleType::SERIES;
    std::uint16_t MinPart = 0;
    std::uint16_t MaxPart = 0;
    std::uint16_t MinPartDuplicate = 0;
    std::uint16_t MaxPartDuplicate = 0;

    DropBundleType DrinkBundle = DropBundleType::SERIES;
    std::uint16_t MinDrink = 0;
    std::uint16_t MaxDrink = 0;
    std::uint16_t MinDrinkDuplicate = 0;
    std::uint16_t MaxDrinkDuplicate = 0;

    DropBundleType SoftBundle = DropBundleType::SERIES;
    std::uint16_t MinSoft = 0;
    std::uint16_t MaxSoft = 0;

    DropBundleType HardBundle = DropBundleType::SERIES;
    std::uint16_t MinHard = 0;
    std::uint16_t MaxHard = 0;

    float TeamImageDrop = 0;  // the chance of a picture, from 0 to 1

    const std::string& GetDisplayName() const { return NameKey; }
    /// Which of the looks that this game has, on pictures and as a model.
    std::uint16_t Look() const { return std::min<std::uint16_t>(ID, 6); }

    // All that a pack can hold in a series, with its weight.
    Engine::Task<std::vector<CardDropEntry>> GetPilotDropEntry(std::uint16_t serieID) const;
    Engine::Task<std::vector<CardDropEntry>> GetPartDropEntry(std::uint16_t serieID) const;
    Engine::Task<std::vector<CardDropEntry>> GetDrinkDropEntry(std::uint16_t serieID) const;
    Engine::Task<std::vector<CurrencyDropEntry>> GetSoftCurrencyDropEntry(
        std::uint16_t serieID) const;
    Engine::Task<std::vector<CurrencyDropEntry>> GetHardCurrencyDropEntry(
        std::uint16_t serieID) const;

    BOOST_DESCRIBE_CLASS(BoosterData, (),
                         (ID, NameKey, Quality, Rarity, MatAsset, UpgradeVersionID, RiderBundle,
                          MinRider, MaxRider, MinRiderDuplicate, MaxRiderDuplicate, PartBundle,
                          MinPart, MaxPart, MinPartDuplicate, MaxPartDuplicate, DrinkBundle,
                          MinDrink, MaxDrink, MinDrinkDuplicate, MaxDrinkDuplicate, SoftBundle,
                          MinSoft, MaxSoft, HardBundle, MinHard, MaxHard, TeamImageDrop),
                         (), ())
};

}  // namespace Orvane::Boosters
