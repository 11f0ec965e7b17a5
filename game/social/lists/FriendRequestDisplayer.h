#pragma once

#include "game/social/lists/DataUserDisplayer.h"

namespace Orvane::Friends {

/// Somebody who would like to be a friend.
class FriendRequestDisplayer final : public DataUserDisplayer {
public:
    void AcceptRequest();
    void Delete() override;

private:
    BOOST_DESCRIBE_CLASS(FriendRequestDisplayer, (DataUserDisplayer), (AcceptRequest, Delete), (),
                         ())
};

}  // namespace Orvane::Friends
