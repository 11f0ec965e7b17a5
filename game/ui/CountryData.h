#pragma once

#include "engine/assets/AssetRef.h"
#include "engine/assets/Picture.h"
#include "game/core/data/LocalDatabase.h"
#include "game/ui/Country.h"

namespace Orvane {

/// How a country is shown.
struct CountryData {
    Orvane::Country Country{};
    std::string DisplayName;  // in English
    std::string LocalizationKey;
    Engine::AssetRef<Engine::Picture> Flag;

    std::uint16_t ID() const { return static_cast<std::uint16_t>(Country); }

    BOOST_DESCRIBE_CLASS(CountryData, (), (Country, DisplayName, LocalizationKey, Flag), (), ())
};

/// In the order in which the player reads them.
using CountryDatabase = LocalDatabase<CountryData>;

}  // namespace Orvane
