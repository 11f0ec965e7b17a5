#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// What a player can do who is asked for his opinion: rate the game in the store, or write.
class RatingRequester final : public Engine::Component {
public:
    void RequestRating();
    void RequestHelp();

private:
    BOOST_DESCRIBE_CLASS(RatingRequester, (Component), (RequestRating, RequestHelp), (), ())
};

}  // namespace Orvane
