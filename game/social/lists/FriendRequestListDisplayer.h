#pragma once

#include "game/social/lists/SocialListDisplayer.h"

namespace Orvane::Friends {

/// Who would like to be a friend. While there is somebody, the menu has a badge.
class FriendRequestListDisplayer final : public SocialListDisplayer {
protected:
    Engine::Task<> Init() override;
    std::optional<Users> Datas() const override;
    Engine::Task<> Display() override;
    std::string_view EmptyKey() const override;

private:
    BOOST_DESCRIBE_CLASS(FriendRequestListDisplayer, (SocialListDisplayer), (), (), ())
};

}  // namespace Orvane::Friends
