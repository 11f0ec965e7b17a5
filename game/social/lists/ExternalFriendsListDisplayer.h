#pragma once

#include "game/social/lists/SocialListDisplayer.h"

namespace Orvane::Friends {

/// Friends from the device's games platform who play, too, and are no friends here yet.
class ExternalFriendsListDisplayer final : public SocialListDisplayer {
protected:
    Engine::Task<> Init() override;
    std::optional<Users> Datas() const override { return _users; }
    bool CanDisplay(const UserData& user) const override { return IsStranger(user); }
    Engine::Task<> Display() override;

private:
    Users _users;

    BOOST_DESCRIBE_CLASS(ExternalFriendsListDisplayer, (SocialListDisplayer), (), (), ())
};

}  // namespace Orvane::Friends
