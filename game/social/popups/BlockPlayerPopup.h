/*
 * A popup that asks about one player at a time, whose name and ID come with the request event.
 */
#pragma once

#include "engine/ui/Label.h"
#include "game/social/popups/SocialPopup.h"

namespace Orvane::Friends {

/// Asks before a player is blocked.
class BlockPlayerPopup final : public SocialPopup<BlockPlayerPopupRequested> {
public:
    void OnCreated() override;
    void Block();

private:
    void Name(const BlockPlayerPopupRequested& request);

    Engine::Ref<Engine::Label> _name;
    // Set anew by each request and read by Block.
    std::string _playerID;

    BOOST_DESCRIBE_CLASS(BlockPlayerPopup, (SocialPopup<BlockPlayerPopupRequested>), (Block), (),
                         (_name))
};

}  // namespace Orvane::Friends
