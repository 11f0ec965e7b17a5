#pragma once

#include <vector>

#include "engine/cloud/IMadeUpWorld.h"

/// Makes players up, with records as the game itself writes them.
namespace Orvane::Crowd::CrowdFactory {

struct Options {
    int Players = 600;
    float Strength = 1;        // how much they reach in a season, as a part of the usual
    bool HasFinished = false;  // their seasons are over from the beginning
};

/// Always the same ones. A player finds enough of them wherever he stands.
std::vector<Engine::Cloud::CrowdPlayer> Make(const Options& options = {});

/// So many trophies has each, in rising order.
std::vector<int> SpreadTrophies(int players);

}  // namespace Orvane::Crowd::CrowdFactory
