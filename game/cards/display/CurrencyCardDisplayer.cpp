/*
 * Fills a card with a currency reward: icon, localized name and amount. Load keeps the reward,
 * awaits its info and writes the texts from it; a change of the series record runs Load again when
 * the amount is no longer the one shown.
 */
#include "game/cards/display/CurrencyCardDisplayer.h"

#include "engine/scene/Register.h"
#include "game/cards/display/OwnReward.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/economy/CurrencyUtils.h"
#include "game/rewards/CurrencyReward.h"

namespace Orvane {

REGISTER_COMPONENT(CurrencyCardDisplayer);

void CurrencyCardDisplayer::OnStarted() {
    // Coins are as many as the furthest series makes them.
    Record<SeriesPlayerData>().OnBecomeDirty.Add(*this, [this] {
        // Without a reward there is nothing to refresh yet, and an unchanged amount, say 500
        // against 500, spares a reload.
        if (_reward && _reward->GetAmount() != _rewardInfo.Amount)
            Load(_reward).Forget("the card of coins");
    });
}

Engine::Task<> CurrencyCardDisplayer::Load(std::shared_ptr<RewardSystem::Reward> reward) {
    _reward = reward;
    const auto own = RewardSystem::OwnReward<RewardSystem::CurrencyReward>(*this, reward);
    if (own) _type = own->Currency;
    _rewardInfo = co_await reward->GetRewardInfo();
    if (!IsAlive()) co_return;
    _currencyIcon->SetSprite(_rewardInfo.Icon);
    _currencyType->SetKey(_rewardInfo.RewardName);
    _quantity->SetText(fmt::format("{} {}", CurrencyUtils::GetCurrencyIconKey(_type),
                                   Utils::ToDisplayString(_rewardInfo.Amount)));
}

}  // namespace Orvane
