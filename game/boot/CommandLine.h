#pragma once

#include <span>
#include <string>

#include "engine/scene/Application.h"
#include "game/test_rides/Ride.h"

namespace Orvane {

/// What was asked for at the start of the process.
struct CommandLine {
    Engine::StartOptions Start;
    Race::RideOptions Ride;
    std::filesystem::path Recording;  // of what is heard; empty: there is a sound card
    bool HasLooks = false;            // races are dressed without a window, too
    bool IsRide = false;
    int Rides = 1;         // in one process
    bool IsPhone = false;  // what the device is to say of itself
    bool AsksForHelp = false;

    /// Somebody sees, hears or measures what there is to see.
    bool HasAudience() const { return !Start.IsHeadless || !Recording.empty() || Ride.AllFall; }
    /// Adds the words to what already stands. Throws with a line for whoever wrote them.
    void Read(std::span<const std::string> words);
    /// Every option, a line each.
    static std::string Usage();
};

}  // namespace Orvane
