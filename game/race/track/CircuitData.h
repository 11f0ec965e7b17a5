#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/JsonForms.h"
#include "game/driving/ground/GroundTypeMap.h"

namespace Orvane::Vehicle {

struct CircuitWaypoint {
    Engine::Vector3 Position;
    float OvertakeZoneLeft = 0;  // m beside the line
    float OvertakeZoneRight = 0;
    float SpeedLimit = 0;  // km/h

    BOOST_DESCRIBE_CLASS(CircuitWaypoint, (),
                         (Position, OvertakeZoneLeft, OvertakeZoneRight, SpeedLimit), (), ())
};

struct CircuitLine {
    std::string Name;
    bool IsPerfectPath = false;
    bool LoopedPath = true;
    float MaxSpeedLimit = 0;  // km/h
    std::vector<CircuitWaypoint> Waypoints;

    BOOST_DESCRIBE_CLASS(CircuitLine, (),
                         (Name, IsPerfectPath, LoopedPath, MaxSpeedLimit, Waypoints), (), ())
};

/// A place for a bike. Headings are degrees from forward to the right.
struct CircuitSpot {
    Engine::Vector3 Position;
    float Heading = 0;

    BOOST_DESCRIBE_CLASS(CircuitSpot, (), (Position, Heading), (), ())
};

/// An upright plane across the way that it faces.
struct CircuitGate {
    Engine::Vector3 Position;  // the middle, on the ground
    float Heading = 0;
    float Width = 0;

    BOOST_DESCRIBE_CLASS(CircuitGate, (), (Position, Heading, Width), (), ())
};

/// Whoever rides through it follows another line from there.
struct CircuitLineGate {
    std::string Line;
    Engine::Vector3 Position;
    float Heading = 0;
    float Width = 0;

    BOOST_DESCRIBE_CLASS(CircuitLineGate, (), (Line, Position, Heading, Width), (), ())
};

/// A trackside camera and the stretch of the lap that it shows.
struct CircuitCamera {
    Engine::Vector3 Position;
    float From = 0;  // m after the finishing line
    float To = 0;
    CircuitGate Gate;  // at the stretch's begin; the first camera needs none
    // Without a view of its own, it follows a rider and zooms.
    std::optional<Engine::Vector3> View;
    float Lens = 60;  // degrees, of its own view

    BOOST_DESCRIBE_CLASS(CircuitCamera, (), (Position, From, To, Gate, View, Lens), (), ())
};

/// What the circuits' tool writes besides the model: content/circuits/NAME/Circuit.json.
struct CircuitData {
    std::string Name;
    float Length = 0;    // m along the racing line
    int RealLength = 0;  // m, as told to the player
    float Width = 0;     // m
    int Laps = 0;
    int TurnCount = 0;
    int TopSpeed = 0;         // km/h
    float IdealLapTime = 0;   // s, with all the grip there is
    float RiddenLapTime = 0;  // s, what a rider who keeps to the limits should need
    float MapSize = 0;        // m from the map's middle, the world's origin, to its edges
    std::vector<CircuitLine> Lines;
    std::vector<CircuitSpot> Grid;
    std::vector<CircuitSpot> PitBoxes;
    std::vector<CircuitGate> Checkpoints;  // the last one is the finishing line
    std::vector<CircuitLineGate> LineGates;
    std::vector<CircuitCamera> Cameras;
    std::vector<Engine::Vector2> Outline;  // x and z of the road's middle
    std::vector<Zelvic::GroundColor> GroundColors;
    Zelvic::GroundTypeMap GroundTypes;

    static CircuitData Read(const std::filesystem::path& file) {
        return Engine::FromJson<CircuitData>(Engine::Files::Read(file), file.string());
    }

    BOOST_DESCRIBE_CLASS(CircuitData, (),
                         (Name, Length, RealLength, Width, Laps, TurnCount, TopSpeed, IdealLapTime,
                          RiddenLapTime, MapSize, Lines, Grid, PitBoxes, Checkpoints, LineGates,
                          Cameras, Outline, GroundColors, GroundTypes),
                         (), ())
};

}  // namespace Orvane::Vehicle
