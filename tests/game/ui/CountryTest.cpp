/*
 * Checks the country table of the real content: its number of rows, a flag for each of them, and
 * the country that is derived from the device's code. The engine has to be restarted on that
 * content before the table is fetched, and CountryHelper needs the table before it can answer.
 */
#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/ui/Flags.h"
#include "game/core/text/CountryHelper.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

class CountryTest : public Engine::EngineTest {
protected:
    CountryTest() {
        Restart(std::filesystem::current_path() / "content");
        _database = Engine::Assets::Get<CountryDatabase>("Countries");
        CountryHelper::Initialize(*_database);
    }

    // Held by the fixture, so the table lives through the test that uses CountryHelper.
    Engine::Share<CountryDatabase> _database;
};

TEST_F(CountryTest, EveryCountryHasAFlagOfItsOwn) {
    const std::vector<CountryData> countries = CountryHelper::GetAllCountries();
    EXPECT_EQ(countries.size(), 54u);
    for (const CountryData& row : countries)
        EXPECT_NE(CountryHelper::GetFlag(row.Country), Engine::Flags::Of("")) << row.DisplayName;
}

TEST_F(CountryTest, TheDeviceTellsWhereThePlayerIs) {
    struct Case {
        std::string Code;
        Country Expected;
    };
    // Small letters and "uk" are understood too, while the codes that match no country give
    // UNITED_STATES.
    const Case cases[] = {
        {"GB", Country::UNITED_KINGDOM}, {"uk", Country::UNITED_KINGDOM},
        {"MM", Country::MYANMAR},        {"KR", Country::SOUTH_KOREA},
        {"419", Country::UNITED_STATES}, {"ZZ", Country::UNITED_STATES},
        {"", Country::UNITED_STATES},
    };
    for (const Case& c : cases) {
        // The code changes between calls, so the country has to be worked out anew each time.
        Engine::Device::Current().Country = c.Code;
        EXPECT_EQ(CountryHelper::DetectDeviceCountry(), c.Expected) << c.Code;
    }
}

}  // namespace
}  // namespace Orvane
