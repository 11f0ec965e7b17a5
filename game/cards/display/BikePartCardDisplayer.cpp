#include "game/cards/display/BikePartCardDisplayer.h"

#include "engine/scene/Register.h"
#include "game/cards/display/OwnReward.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/cards/BikePartDatabase.h"
#include "game/records/rewards/BikePartReward.h"

namespace Orvane {

REGISTER_COMPONENT(BikePartCardDisplayer);

void BikePartCardDisplayer::OnStarted() {
    UpgradableDataDisplayer::OnStarted();
    Record<AllTeamsData>().OnBecomeDirty.Add(*this, [this] { UpdateEquippedState(); });
}

Engine::Task<> BikePartCardDisplayer::Load(std::shared_ptr<RewardSystem::Reward> reward) {
    const auto own = RewardSystem::OwnReward<RewardSystem::BikePartReward>(*this, reward);
    if (!own) co_return;
    SetIsOffered(true);
    SetRewardInfo(co_await own->GetRewardInfo());
    if (!IsAlive()) co_return;
    co_await Display(BikePartDatabase::GetInstance()->GetDataByID(own->BikePartID));
}

void BikePartCardDisplayer::UpdateUI() {
    UpgradableDataDisplayer::UpdateUI();
    UpdateEquippedState();
}

bool BikePartCardDisplayer::IsEquipped() const {
    return Item() && Record<AllTeamsData>().IsPartEquipped(Item()->ID);
}

void BikePartCardDisplayer::UpdateEquippedState() {
    if (_equipped) _equipped->SetActive(!IsOffered() && IsEquipped());
}

void BikePartCardDisplayer::UpgradeItem() {
    UpgradableDataDisplayer::UpgradeItem();
    if (IsEquipped() && !ProgressionUtils::IsUpgradable(ItemData(), *Item()))
        _onAvailableUpgradeFinished.Raise();
}

}  // namespace Orvane
