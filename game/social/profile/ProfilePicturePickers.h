#pragma once

#include "engine/assets/Event.h"
#include "game/cards/display/LocalDatabaseDisplayer.h"
#include "game/social/profile/ProfilePictureData.h"

namespace Orvane {

/// The same choice as TeamImageInventoryDisplayer's, from an authored catalogue. The gallery shows
/// it, without a player: then every picture can be tapped.
class ProfilePictureInventoryDisplayer final
    : public LocalDatabaseDisplayer<ProfilePictureData, ProfilePictureDatabase> {
    using List = LocalDatabaseDisplayer<ProfilePictureData, ProfilePictureDatabase>;

public:
    /// Another one than before.
    Engine::Event<> OnPicked;

    void OnStarted() override;

protected:
    bool IsOwned(const ProfilePictureData& row) const override;

private:
    void OnProfilePictureSelected(const ProfilePictureData& data);

    BOOST_DESCRIBE_CLASS(ProfilePictureInventoryDisplayer, (List), (OnPicked), (), ())
};

/// The frames are everybody's: nothing brings them.
class ProfilePictureFrameInventoryDisplayer final
    : public LocalDatabaseDisplayer<ProfilePictureFrameData, ProfilePictureFrameDatabase> {
    using List = LocalDatabaseDisplayer<ProfilePictureFrameData, ProfilePictureFrameDatabase>;

public:
    void OnStarted() override;

protected:
    bool IsOwned(const ProfilePictureFrameData&) const override { return true; }

private:
    BOOST_DESCRIBE_CLASS(ProfilePictureFrameInventoryDisplayer, (List), (), (), ())
};

}  // namespace Orvane
