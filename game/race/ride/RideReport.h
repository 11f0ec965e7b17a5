#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace Orvane::Race {

/// How one rider's race went.
struct RideLine {
    int Position = 0;
    std::string Rider;
    int Laps = 0;
    float BestLap = 0;        // s
    float TopSpeed = 0;       // km/h
    float PeakLean = 0;       // degrees
    float PeakSidewaysG = 0;  // for a quarter of a second or longer
    float OffTrackShare = 0;  // of his time, from 0 to 1
    int Overtakes = 0;
    int Falls = 0;
    float Stamina = 0;  // that he has left, from 0 to 1
    float Wear = 0;     // of his worse tyre, from 0 to 1
    int Points = 0;
    std::string End;  // "finished", "out" or "riding"

    BOOST_DESCRIBE_CLASS(RideLine, (),
                         (Position, Rider, Laps, BestLap, TopSpeed, PeakLean, PeakSidewaysG,
                          OffTrackShare, Overtakes, Falls, Stamina, Wear, Points, End),
                         (), ())
};

/// What a ride is judged by.
struct RideReport {
    std::string Circuit;
    int Seed = 0;
    float IdealLapTime = 0;     // s, with all the grip there is
    double SimulatedTime = 0;   // s, from the start on
    double RealTimeFactor = 0;  // seconds that one core simulates in a second
    bool IsPlayerWinner = false;
    std::vector<RideLine> Bikes;

    std::string Table() const;

    BOOST_DESCRIBE_CLASS(RideReport, (),
                         (Circuit, Seed, IdealLapTime, SimulatedTime, RealTimeFactor,
                          IsPlayerWinner, Bikes),
                         (), ())
};

}  // namespace Orvane::Race
