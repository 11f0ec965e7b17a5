#pragma once

#include <set>
#include <string>

#include "engine/base/Random.h"
#include "game/terms/Country.h"

namespace Orvane::Crowd {

/// Names that players might give themselves, each once.
class CrowdNames {
public:
    explicit CrowdNames(Engine::Random& random) : _random(random) {}

    struct Identity {
        std::string Name;  // of one word
        Orvane::Country Country{};
    };
    Identity Draw();

private:
    Engine::Random& _random;
    std::set<std::string, std::less<>> _drawn;
};

}  // namespace Orvane::Crowd
