/*
 * Keeps the countries of the database in one state and answers from it with names, flags and the
 * country that the device points to. Initialize fills that state and has to run first: until then
 * the names fall back to those of the enum, flags are null and the list is empty. The lookups go
 * through Find, which tells a missing row by null, and each caller picks its own substitute.
 * Detection tries the device's code, then its culture, and matches them against the fixed code
 * table before the rows of the database.
 */
#include "game/core/text/CountryHelper.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

#include "engine/assets/RegisterData.h"
#include "engine/base/Characters.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/ui/Flags.h"
#include "game/core/Keys.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/online/ILocalizationService.h"
#include "game/core/service/ForOneGame.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

REGISTER_DATA(CountryDatabase);

namespace CountryHelper {

using namespace Engine;

namespace {

struct Code {
    std::string_view Letters;
    Orvane::Country Country;
};

// By these the system knows countries. The first one of a country also finds its flag.
constexpr Code Codes[] = {
    {"US", Country::UNITED_STATES},  {"UM", Country::UNITED_STATES},
    {"GB", Country::UNITED_KINGDOM}, {"UK", Country::UNITED_KINGDOM},
    {"KR", Country::SOUTH_KOREA},    {"ZA", Country::SOUTH_AFRICA},
    {"NZ", Country::NEW_ZEALAND},    {"CZ", Country::CZECH_REPUBLIC},
    {"AR", Country::ARGENTINA},      {"AU", Country::AUSTRALIA},
    {"AT", Country::AUSTRIA},        {"BE", Country::BELGIUM},
    {"BR", Country::BRAZIL},         {"BG", Country::BULGARIA},
    {"CA", Country::CANADA},         {"CL", Country::CHILE},
    {"CN", Country::CHINA},          {"CO", Country::COLOMBIA},
    {"HR", Country::CROATIA},        {"DK", Country::DENMARK},
    {"FI", Country::FINLAND},        {"FR", Country::FRANCE},
    {"DE", Country::GERMANY},        {"GR", Country::GREECE},
    {"HU", Country::HUNGARY},        {"IN", Country::INDIA},
    {"IT", Country::ITALY},          {"JP", Country::JAPAN},
    {"MX", Country::MEXICO},         {"NL", Country::NETHERLANDS},
    {"NO", Country::NORWAY},         {"PE", Country::PERU},
    {"PL", Country::POLAND},         {"PT", Country::PORTUGAL},
    {"RO", Country::ROMANIA},        {"RU", Country::RUSSIA},
    {"ES", Country::SPAIN},          {"SE", Country::SWEDEN},
    {"CH", Country::SWITZERLAND},    {"TH", Country::THAILAND},
    {"TR", Country::TURKEY},         {"UA", Country::UKRAINE},
    {"VE", Country::VENEZUELA},      {"QA", Country::QATAR},
    {"ID", Country::INDONESIA},      {"MY", Country::MALAYSIA},
    {"PH", Country::PHILIPPINES},    {"SG", Country::SINGAPORE},
    {"VN", Country::VIETNAM},        {"KH", Country::CAMBODIA},
    {"LA", Country::LAOS},           {"SM", Country::SAN_MARINO},
    {"MM", Country::MYANMAR},
};

struct State {
    std::vector<CountryData> Countries;
    bool IsInitialized = false;
};

// Only the holder is const; the state behind it is handed out for change, which Initialize relies
// on.
State& TheState() {
    static const ForOneGame<State> state;
    return *state;
}

// Searches row by row and gives null for a country without one. The pointer leads into the vector,
// so it must not be kept across Initialize, which replaces the rows.
const CountryData* Find(Country country) {
    const std::vector<CountryData>& countries = TheState().Countries;
    const auto row = std::ranges::find(countries, country, &CountryData::Country);
    return row == countries.end() ? nullptr : &*row;
}

// Tells a lookup that came too early from one for a country without a row. It only logs; the
// caller still has to return something.
void ReportMissingStart() {
    if (!TheState().IsInitialized) Log::Error("CountryHelper not initialized!");
}

// Hands the country back unchanged, so that a return can log the way it was found.
Country Detected(std::string_view how, Country country) {
    Debugger::OrvaneLogger::Log(
        fmt::format("[CountryHelper] Detected country by {}: {}", how, EnumName(country)));
    return country;
}

// Turns "New Zealand" into "NEW_ZEALAND" and compares that with the enum's names. Only countries
// with a row can be found, so before Initialize the result is empty.
std::optional<Country> ByName(std::string name) {
    name = ToUpper(name);
    std::ranges::replace(name, ' ', '_');
    for (const CountryData& row : TheState().Countries)
        if (EnumName(row.Country) == name) return row.Country;
    return {};
}

Country Detect() {
    const Device& device = Device::Current();
    std::string code = ToUpper(device.Country);
    Debugger::OrvaneLogger::Log("[CountryHelper] Android detected ISO code: " + code);
    // The culture is asked only when the device gives no code. Its region's name comes first; if
    // no row bears it, the region's code goes through the same checks as a device code.
    if (code.empty()) {
        const Culture culture = device.Culture();
        if (const auto named = ByName(culture.RegionName()))
            return Detected("English name", *named);
        code = culture.Region;
    }
    // Numbers stand for parts of the world.
    if (code.size() != 2 || !std::ranges::all_of(code, [](char letter) {
            return IsLetter(static_cast<char32_t>(letter));
        }))
        return DEFAULT_FALLBACK;
    // The table needs no rows, so these codes work even before Initialize. Others must end a
    // localization key: "IE" fits a key that ends in ".ie", as case is ignored, while the dot
    // keeps it from fitting one that ends in "xie".
    const auto* known = std::ranges::find(Codes, code, &Code::Letters);
    if (known != std::end(Codes)) return Detected("ISO exception map", known->Country);
    for (const CountryData& row : TheState().Countries)
        if (ToUpper(row.LocalizationKey).ends_with("." + code))
            return Detected("LocalizationKey suffix match", row.Country);
    return DEFAULT_FALLBACK;
}

}  // namespace

void Initialize(const CountryDatabase& database) {
    // A fresh state takes the place of the old one, so a second start doesn't pile up rows. The
    // swap has to come before the loop, because Find looks into the current state; through it the
    // first of several rows for a country wins.
    State state{.IsInitialized = true};
    std::swap(TheState(), state);
    for (const CountryData& row : database.Items)
        if (!Find(row.Country)) TheState().Countries.push_back(row);
}

std::string GetLocalizedName(Country country) {
    const CountryData* row = Find(country);
    if (row)
        return Service::ServiceLocator::Current()
            .Need<ILocalizationService>()
            ->GetLocalizedTextFromKey(row->LocalizationKey, Keys::LOCA_TABLE_MAIN);
    // One of two errors is logged here: the missing start, or, once started, the missing row.
    ReportMissingStart();
    const std::string name = EnumName(country);
    if (TheState().IsInitialized)
        Log::Error(
            fmt::format("CountryHelper: No localization key found for country {0}. "
                        "Returning enum name.",
                        name));
    return name;
}

std::string GetDebugName(Country country) {
    if (const CountryData* row = Find(country)) return row->DisplayName;
    ReportMissingStart();
    return EnumName(country);
}

Share<Picture> GetFlag(Country country) {
    const CountryData* row = Find(country);
    if (!row) {
        ReportMissingStart();
        return nullptr;
    }
    // A picture in the row goes before the flag found by code. For the United Kingdom the search
    // stops at "GB", which stands before "UK" in the table.
    if (row->Flag) return row->Flag;
    const auto* code = std::ranges::find(Codes, country, &Code::Country);
    return code == std::end(Codes) ? nullptr : Flags::Of(code->Letters);
}

std::vector<CountryData> GetAllCountries() {
    return TheState().Countries;
}

Country DetectDeviceCountry() {
    // A standard exception while asking the device ends in the default country, so callers needn't
    // catch it.
    try {
        return Detect();
    } catch (const std::exception& problem) {
        Log::Warning(std::string("[CountryHelper] Failed to detect device region: ") +
                     problem.what());
        return DEFAULT_FALLBACK;
    }
}

}  // namespace CountryHelper

}  // namespace Orvane
