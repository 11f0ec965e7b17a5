#pragma once

#include "game/core/text/CountryData.h"

/// Names and flags of countries, and the one that the player is in.
namespace Orvane::CountryHelper {

constexpr Country DEFAULT_FALLBACK = Country::UNITED_STATES;

/// At each start, before a screen needs a country.
void Initialize(const CountryDatabase& database);

/// In the player's language.
std::string GetLocalizedName(Country country);
std::string GetDebugName(Country country);
/// None before the start.
Engine::Share<Engine::Picture> GetFlag(Country country);
std::vector<CountryData> GetAllCountries();

/// From what the device tells; the default one in doubt.
Country DetectDeviceCountry();

}  // namespace Orvane::CountryHelper
