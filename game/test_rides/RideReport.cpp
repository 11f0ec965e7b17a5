/*
 * Writes a ride's result as plain text: a line on the whole ride, a table with one row for each
 * bike in the order of Bikes, and whether the player has won.
 */
#include "game/test_rides/RideReport.h"

#include <fmt/format.h>

#include <iterator>

namespace Orvane::Race {

std::string RideReport::Table() const {
    std::string text;
    const auto out = std::back_inserter(text);
    fmt::format_to(
        out, "{}, seed {}: {:.1f} s, {:.0f} times faster than real time; ideal lap {:.2f} s\n\n",
        Circuit, Seed, SimulatedTime, RealTimeFactor, IdealLapTime);
    // Widths here and in the row format below have to stay equal, or heads and figures drift
    // apart. A name longer than 14 characters isn't cut but pushes its row to the right.
    fmt::format_to(
        out,
        "{:>3}  {:<14} {:>4} {:>9} {:>6} {:>6} {:>7} {:>7} {:>6} {:>6} {:>8} {:>6} {:>7}  {}\n",
        "pos", "rider", "laps", "best lap", "km/h", "lean", "side g", "off %", "passes", "falls",
        "stamina", "wear", "points", "end");
    // OffTrackShare is a share, so 0.025 is shown as 2.50.
    for (const RideLine& bike : Bikes)
        fmt::format_to(out,
                       "{:>3}  {:<14} {:>4} {:>9.2f} {:>6.0f} {:>6.0f} {:>7.2f} {:>7.2f} {:>6} "
                       "{:>6} {:>8.2f} {:>6.2f} {:>7}  {}\n",
                       bike.Position, bike.Rider, bike.Laps, bike.BestLap, bike.TopSpeed,
                       bike.PeakLean, bike.PeakSidewaysG, bike.OffTrackShare * 100, bike.Overtakes,
                       bike.Falls, bike.Stamina, bike.Wear, bike.Points, bike.End);
    fmt::format_to(out, "\nthe player has {}\n", IsPlayerWinner ? "won" : "lost");
    return text;
}

}  // namespace Orvane::Race
