/*
 * Lists the team pictures, lets the player take one that he owns, and counts the owned ones. A tap
 * goes through Choose into PlayerData, and a change of the inventory writes the count anew.
 */
#include "game/social/profile/TeamImageInventoryDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/PlayerData.h"

namespace Orvane {

REGISTER_COMPONENT(TeamImageInventoryDisplayer);

void TeamImageInventoryDisplayer::OnStarted() {
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>()) return;
    Record<Inventory>().Data->OnBecomeDirty.Add(*this,
                                                &TeamImageInventoryDisplayer::DisplayItemCount);
    Display([this](const std::shared_ptr<IInventoryData>& picture) {
        Choose(*picture);
    }).Forget("the pictures of the profile");
}

void TeamImageInventoryDisplayer::Choose(const IInventoryData& picture) {
    const bool isEquipped = Record<PlayerData>().IsTeamImageEquipped(picture);
    // The picture in use and pictures not yet won are passed over, so OnPicked tells of a real
    // change.
    if (isEquipped || !Record<Inventory>().HasTeamImage(picture.ID)) return;
    Edit<PlayerData>()->SetProfilePictureAddress(picture.ID);
    OnPicked.Raise();
}

void TeamImageInventoryDisplayer::DisplayItemCount() {
    // The count label is optional.
    if (!_itemCount) return;
    const auto owned = std::ranges::count_if(
        _datas, [](const Row& picture) { return Record<Inventory>().HasTeamImage(picture->ID); });
    // The list also holds pictures not owned: 3 won of 12 listed give "3/12".
    _itemCount->SetText(fmt::format("{}/{}", owned, _datas.size()));
}

}  // namespace Orvane
