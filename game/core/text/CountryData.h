#pragma once

#include "engine/assets/Picture.h"
#include "game/core/data/LocalDatabase.h"
#include "game/terms/Country.h"

namespace Orvane {

/// How a country is shown.
struct CountryData {
    Orvane::Country Country{};
    std::string DisplayName;  // in English
    std::string LocalizationKey;
    Engine::Share<Engine::Picture> Flag;  // none for countries whose flag comes by their code

    std::uint16_t ID() const { return static_cast<std::uint16_t>(Country); }

    BOOST_DESCRIBE_CLASS(CountryData, (), (Country, DisplayName, LocalizationKey, Flag), (), ())
};

/// In the order in which the player reads them.
class CountryDatabase : public LocalDatabase<CountryData> {
    BOOST_DESCRIBE_CLASS(CountryDatabase, (LocalDatabase<CountryData>), (), (), ())
};

}  // namespace Orvane
