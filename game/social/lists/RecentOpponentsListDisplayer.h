#pragma once

#include "game/social/lists/SocialListDisplayer.h"

namespace Orvane::Friends {

/// The rivals of the last duels whom the player may still ask.
class RecentOpponentsListDisplayer final : public SocialListDisplayer {
protected:
    Engine::Task<> Init() override;
    std::optional<Users> Datas() const override;
    bool CanDisplay(const UserData& user) const override { return IsStranger(user); }
    std::string_view EmptyKey() const override;

private:
    BOOST_DESCRIBE_CLASS(RecentOpponentsListDisplayer, (SocialListDisplayer), (), (), ())
};

}  // namespace Orvane::Friends
