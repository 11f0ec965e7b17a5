#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

#include "game/terms/StatsType.h"

namespace Orvane::Race {

/// How one rider's race went.
struct RideLine {
    int Position = 0;
    std::string Rider;
    std::string Team;
    std::string Role;                 // as ParticipantType names it
    StatsSystem::StatValues Figures;  // of his card and his bike's parts
    std::vector<std::string> Tyres;   // front and rear
    int Grid = 0;                     // his place at the start
    std::vector<int> Places;          // after each second
    float StartWay = 0;               // m, in the first seconds
    int Laps = 0;
    std::vector<int> LapPlaces;  // at the end of each lap
    std::vector<float> Gaps;     // m to who was next ahead of him then; 0 for nobody
    float Time = 0;              // s, of all laps
    float BestLap = 0;           // s
    float TopSpeed = 0;          // km/h
    float BendSpeed = 0;         // km/h, on average while he leans
    float PeakLean = 0;          // degrees
    float PeakSidewaysG = 0;     // for a quarter of a second or longer
    float OffTrackShare = 0;     // of his time, from 0 to 1
    float BesideTime = 0;        // s of the first lap that somebody rode beside him
    float InsideTime = 0;        // s that he and another one were in one place
    int Overtakes = 0;
    int TimesPassed = 0;   // after the first lap, as his overtakes
    float LimitShare = 0;  // of his time that he leaned as far as his bike bears
    int Falls = 0;
    float Sunk = 0;            // s that he or his bike were below the ground
    float Stamina = 0;         // that he has left, from 0 to 1
    float Wear = 0;            // of his worse tyre, from 0 to 1
    std::vector<float> Paces;  // shares of his time in eco, fast, push and attack
    int Points = 0;
    std::string End;  // "finished", "out" or "riding"

    BOOST_DESCRIBE_CLASS(RideLine, (),
                         (Position, Rider, Team, Role, Figures, Tyres, Grid, Places, StartWay, Laps,
                          LapPlaces, Gaps, Time, BestLap, TopSpeed, BendSpeed, PeakLean,
                          PeakSidewaysG, OffTrackShare, BesideTime, InsideTime, Overtakes,
                          TimesPassed, LimitShare, Falls, Sunk, Stamina, Wear, Paces, Points, End),
                         (), ())
};

/// How one rider fell who was made to.
struct FallLine {
    std::string Rider;
    float Speed = 0;     // km/h
    float Way = 0;       // m, from where he fell to where he lies
    float Seconds = 0;   // until he lay still
    float Gap = 0;       // m, by which any two of his limbs came apart
    float Lowest = 0;    // m, of any limb over the ground on which he lies
    float Highest = 0;   // m
    bool Rests = false;  // or he was still moving when his wreck was cleared away

    BOOST_DESCRIBE_CLASS(FallLine, (), (Rider, Speed, Way, Seconds, Gap, Lowest, Highest, Rests),
                         (), ())
};

/// What a ride is judged by.
struct RideReport {
    std::string Circuit;
    int Series = 0;
    int Seed = 0;
    float IdealLapTime = 0;     // s, with all the grip there is
    double SimulatedTime = 0;   // s, from the start on
    double RealTimeFactor = 0;  // seconds that one core simulates in a second
    bool IsPlayerWinner = false;
    std::vector<RideLine> Bikes;
    std::vector<FallLine> Falls;  // of those who were made to

    std::string Table() const;

    BOOST_DESCRIBE_CLASS(RideReport, (),
                         (Circuit, Series, Seed, IdealLapTime, SimulatedTime, RealTimeFactor,
                          IsPlayerWinner, Bikes, Falls),
                         (), ())
};

}  // namespace Orvane::Race
