#pragma once

#include "game/social/lists/SocialListDisplayer.h"

namespace Orvane::Friends {

/// Whom the player has blocked, so that he can let them go again.
class BlockedPlayersListDisplayer final : public SocialListDisplayer {
protected:
    Engine::Task<> Init() override;
    std::optional<Users> Datas() const override;

private:
    BOOST_DESCRIBE_CLASS(BlockedPlayersListDisplayer, (SocialListDisplayer), (), (), ())
};

}  // namespace Orvane::Friends
