#pragma once

#include <boost/describe/enum.hpp>

#include "game/social/lists/SocialListDisplayer.h"

namespace Orvane::Friends {

/// The friends, or some of them. After the buddies stand their free places.
class FriendDataListDisplayer final : public SocialListDisplayer {
public:
    enum class ListTypes { ALL, BUDDIES, ONLINE };
    BOOST_DESCRIBE_NESTED_ENUM(ListTypes, ALL, BUDDIES, ONLINE)

    ListTypes ListType = ListTypes::ALL;

protected:
    Engine::Task<> Init() override;
    std::optional<Users> Datas() const override;
    bool CanDisplay(const UserData& user) const override;
    Engine::Task<> Display() override;

private:
    std::vector<Engine::Ref<Engine::Object>> _freePlaces;

    BOOST_DESCRIBE_CLASS(FriendDataListDisplayer, (SocialListDisplayer), (ListType), (), ())
};

}  // namespace Orvane::Friends
