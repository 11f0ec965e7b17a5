/*
 * Fills the profile's lists of pictures and frames and writes the tapped one into PlayerData.
 * Pictures pass an ownership check and then raise OnPicked; frames are written at once. Without a
 * game state service the pictures are still listed and count as owned, but the frames are not
 * listed.
 */
#include "game/social/profile/ProfilePicturePickers.h"

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/PlayerData.h"
#include "game/tables/cards/TeamImageData.h"

namespace Orvane {

REGISTER_COMPONENT(ProfilePictureInventoryDisplayer);
REGISTER_COMPONENT(ProfilePictureFrameInventoryDisplayer);

using GameStateSystem::IGameStateService;

namespace {

// Asked before Record or Edit is used here, since both lists may start without a game state.
bool HasPlayer() {
    return Service::ServiceLocator::Current().Has<IGameStateService>();
}

}  // namespace

void ProfilePictureInventoryDisplayer::OnStarted() {
    // A picture from a pack can be picked at once.
    if (HasPlayer()) Record<Inventory>().Data->OnBecomeDirty.Add(*this, [this] { UpdateOwned(); });
    Display([this](const ProfilePictureData& data) {
        OnProfilePictureSelected(data);
    }).Forget("the pictures of the profile");
}

bool ProfilePictureInventoryDisplayer::IsOwned(const ProfilePictureData& row) const {
    // The order matters: without a player the first test settles it and the inventory is not read.
    return !HasPlayer() || Record<Inventory>().HasTeamImage(row.ID);
}

void ProfilePictureInventoryDisplayer::OnProfilePictureSelected(const ProfilePictureData& data) {
    // IsOwned says yes without a player, so this test has to come first to keep PlayerData
    // untouched.
    if (!HasPlayer()) return;
    // Tapping the current picture again writes nothing and raises nothing.
    if (!IsOwned(data) || Record<PlayerData>().TeamImageID == data.ID) return;
    Edit<PlayerData>()->SetProfilePictureAddress(data.ID);
    OnPicked.Raise();
}

void ProfilePictureFrameInventoryDisplayer::OnStarted() {
    if (!HasPlayer()) return;
    Display([](const ProfilePictureFrameData& data) {
        // A frame is stored by the address of its sprite, a picture by its ID.
        Edit<PlayerData>()->SetProfilePictureFrameAddress(data.SpriteReference.Address());
    }).Forget("the frames of the profile");
}

}  // namespace Orvane
