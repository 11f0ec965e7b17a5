/*
 * Checks that the first two series are ridden in the fairest weather that a circuit offers, and in
 * its rain where it has nothing else.
 */
#include <gtest/gtest.h>

#include "game/records/competition/SerieTrack.h"
#include "game/tables/circuits/TrackData.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane {
namespace {

TEST(SerieTrackTest, NewPlayersRideInTheFairestWeatherThatACircuitHas) {
    using enum WeatherType;
    const struct {
        std::uint16_t Serie;
        std::vector<WeatherType> Has;
        WeatherType Ridden;
    } cases[] = {
        {1, {HEAVY_RAIN, SUNNY}, SUNNY}, {1, {LIGHT_RAIN, CLOUDY}, CLOUDY},
        {1, {HEAVY_RAIN}, HEAVY_RAIN},   {2, {HEAVY_RAIN, CLOUDY}, CLOUDY},
        {2, {LIGHT_RAIN}, LIGHT_RAIN},
    };
    for (const auto& c : cases) {
        SerieData serie;
        serie.ID = c.Serie;
        TrackData track;
        // Equal weights favour no weather, so a draw by weight alone would miss the expected one
        // in about half of the two-weather cases.
        for (const WeatherType weather : c.Has)
            track.WeatherDatas.Set(weather, {.Weight = 1});
        EXPECT_EQ(DrawWeather(serie, track), c.Ridden)
            << "series " << c.Serie << ", case " << &c - cases;
    }
}

}  // namespace
}  // namespace Orvane
