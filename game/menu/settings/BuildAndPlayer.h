#pragma once

#include "engine/ui/Label.h"

namespace Orvane {

/// Tells a player what support will ask him for: the game's version, and who he is.
class BuildAndPlayer final : public Engine::Component {
public:
    void Show();

private:
    BOOST_DESCRIBE_CLASS(BuildAndPlayer, (Component), (Show), (), ())
};

}  // namespace Orvane
