#pragma once

#include "engine/assets/AssetRef.h"
#include "engine/assets/Picture.h"
#include "game/core/data/LocalDatabase.h"

namespace Orvane {

/// A picture for the player's profile. Its ID is that of the team picture which packs bring.
struct ProfilePictureData {
    std::uint16_t ID = 0;
    Engine::AssetRef<Engine::Picture> SpriteReference;

    BOOST_DESCRIBE_CLASS(ProfilePictureData, (), (ID, SpriteReference), (), ())
};

class ProfilePictureDatabase : public LocalDatabase<ProfilePictureData> {
    BOOST_DESCRIBE_CLASS(ProfilePictureDatabase, (LocalDatabase<ProfilePictureData>), (), (), ())
};

/// What goes around it.
struct ProfilePictureFrameData {
    std::uint16_t ID = 0;
    Engine::AssetRef<Engine::Picture> SpriteReference;

    BOOST_DESCRIBE_CLASS(ProfilePictureFrameData, (), (ID, SpriteReference), (), ())
};

class ProfilePictureFrameDatabase : public LocalDatabase<ProfilePictureFrameData> {
    BOOST_DESCRIBE_CLASS(ProfilePictureFrameDatabase, (LocalDatabase<ProfilePictureFrameData>), (),
                         (), ())
};

}  // namespace Orvane
