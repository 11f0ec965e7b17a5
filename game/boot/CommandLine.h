#pragma once

#include <span>
#include <string>

#include "engine/scene/Application.h"
#include "game/race/ride/Ride.h"

namespace Orvane {

/// What was asked for at the start of the process.
struct CommandLine {
    Engine::StartOptions Start;
    Race::RideOptions Ride;
    std::string Language;  // none: the desktop's
    bool IsRide = false;
    int Rides = 1;         // in one process
    bool IsPhone = false;  // what the device is to say of itself
    bool AsksForHelp = false;

    /// Adds the words to what already stands. Throws with a line for whoever wrote them.
    void Read(std::span<const std::string> words);
    /// Every option, a line each.
    static std::string Usage();
};

}  // namespace Orvane
