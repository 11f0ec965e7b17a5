#include "game/social/profile/ProfilePicturePickers.h"

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/PlayerData.h"

namespace Orvane {

REGISTER_COMPONENT(ProfilePictureInventoryDisplayer);
REGISTER_COMPONENT(ProfilePictureFrameInventoryDisplayer);

using GameStateSystem::IGameStateService;

void ProfilePictureInventoryDisplayer::OnStarted() {
    if (!Service::ServiceLocator::Current().Has<IGameStateService>()) return;
    // A picture from a pack can be picked at once.
    Record<Inventory>().Data->OnBecomeDirty.Add(*this, [this] { UpdateOwned(); });
    Display([this](const ProfilePictureData& data) {
        OnProfilePictureSelected(data);
    }).Forget("the pictures of the profile");
}

bool ProfilePictureInventoryDisplayer::IsOwned(const ProfilePictureData& row) const {
    // With this one everybody begins.
    constexpr std::uint16_t First = 0;
    return row.ID == First || Record<Inventory>().Data->HasItem(row.ID, DataType::PROFILE_PICTURE);
}

void ProfilePictureInventoryDisplayer::OnProfilePictureSelected(const ProfilePictureData& data) {
    GameStateSystem::PlayerData& player = Record<PlayerData>();
    if (!IsOwned(data) || player.TeamImageID == data.ID) return;
    player.SetProfilePictureAddress(data.ID);
    OnPicked.Raise();
}

void ProfilePictureFrameInventoryDisplayer::OnStarted() {
    if (!Service::ServiceLocator::Current().Has<IGameStateService>()) return;
    Display([](const ProfilePictureFrameData& data) {
        Record<PlayerData>().SetProfilePictureFrameAddress(data.SpriteReference.Address());
    }).Forget("the frames of the profile");
}

}  // namespace Orvane
