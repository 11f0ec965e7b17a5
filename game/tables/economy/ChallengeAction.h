#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Challenges {

/// What the player can do towards a challenge.
enum class ChallengeAction {
    Collect,
    Open,
    Complete,
    Upgrade,
    Watch,
    Login,
    Spin,
    Play,
    Use,
    Buy,
    Beat,
    Win
};
BOOST_DESCRIBE_ENUM(ChallengeAction, Collect, Open, Complete, Upgrade, Watch, Login, Spin, Play,
                    Use, Buy, Beat, Win)

}  // namespace Orvane::Challenges
