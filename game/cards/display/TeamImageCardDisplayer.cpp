/*
 * Shows a team image either as an item of the player or as a reward. For an item, OnStarted
 * listens to the player's data and the inventory, and UpdateUI sets the marks, the button and the
 * tint from them. For a reward, Load fetches the info and puts its icon on the image.
 */
#include "game/cards/display/TeamImageCardDisplayer.h"

#include "engine/scene/Register.h"
#include "engine/ui/Button.h"
#include "game/cards/display/OwnReward.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/PlayerData.h"
#include "game/rewards/TeamImageReward.h"

namespace Orvane {

REGISTER_COMPONENT(TeamImageCardDisplayer);

void TeamImageCardDisplayer::OnStarted() {
    const auto update = [this] {
        // Either record can change before an item is set, and UpdateUI dereferences the item.
        if (Item()) UpdateUI();
    };
    Record<PlayerData>().OnBecomeDirty.Add(*this, update);
    Record<Inventory>().Data->OnBecomeDirty.Add(*this, update);
}

Engine::Task<> TeamImageCardDisplayer::Load(std::shared_ptr<RewardSystem::Reward> reward) {
    const auto own = RewardSystem::OwnReward<RewardSystem::TeamImageReward>(*this, reward);
    if (!own) co_return;
    _rewardInfo = co_await own->GetRewardInfo();
    // The card may be destroyed while the info is fetched, hence the question after the wait.
    if (IsAlive()) Image().SetSprite(_rewardInfo.Icon);
}

void TeamImageCardDisplayer::UpdateUI() {
    DataDisplayer::UpdateUI();
    if (_equipped) _equipped->SetActive(Record<PlayerData>().IsTeamImageEquipped(*Item()));
    const bool isOwned = Record<Inventory>().HasTeamImage(Item()->ID);
    if (_notFound) _notFound->SetActive(!isOwned);
    if (auto* const button = GetObject().Get<Engine::Button>()) button->SetInteractable(isOwned);
    Image().Color = isOwned ? Engine::Color{1, 1, 1, 1} : UnavailableColor();
}

}  // namespace Orvane
