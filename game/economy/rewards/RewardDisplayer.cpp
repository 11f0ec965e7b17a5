/*
 * Turns a reward into an icon and short texts, on whichever of these parts a displayer has. Load
 * remembers the reward, waits for its info and hands both to Show, which each kind of displayer
 * fills in its own way. Once there is a reward, a new language or a changed amount runs Load again
 * with it.
 */
#include "game/economy/rewards/RewardDisplayer.h"

#include <fmt/format.h>

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "engine/ui/LocalizedText.h"
#include "game/cards/display/TmpBoostCardDisplayer.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/economy/CurrencyUtils.h"
#include "game/rewards/BoosterReward.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/TempModifierReward.h"

namespace Orvane::RewardSystem::UI {

REGISTER_COMPONENT(SimpleRewardDisplayer);
REGISTER_COMPONENT(CompleteRewardDisplayer);

namespace {

void SetPicture(Engine::Image& image, const Engine::Share<Engine::Picture>& picture) {
    image.SetSprite(picture);
    image.KeepsAspect = true;
}

// Currency shows its icon and amount, even for 1; a boost shows how long it lasts and ignores the
// amount. Anything else gets an X and its amount from 2 on, and an empty text for 1.
std::string AmountOf(const Reward& reward, std::uint32_t amount) {
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(&reward))
        return fmt::format("{} {}", CurrencyUtils::GetCurrencyIconKey(currency->Currency),
                           Utils::ToDisplayString(amount));
    if (const auto* boost = dynamic_cast<const TempModifierReward*>(&reward))
        return TmpBoostCardDisplayer::DurationText(boost->DurationInMinutes);
    return amount > 1 ? "X" + Utils::ToDisplayString(amount) : "";
}

/// A name with a dot is a text's key; riders have their own.
void SetName(Engine::Label& label, const std::string& name) {
    if (name.find('.') != std::string::npos) {
        // One label may be given several names in turn, so the component is reused when it is
        // already there.
        label.GetObject().GetOrAdd<Engine::LocalizedText>().SetKey(name);
    } else {
        label.SetText(name);
    }
}

}  // namespace

void RewardDisplayer::OnStarted() {
    Engine::Localisation::LocaleSelected().Add(*this, [this](const auto&) {
        if (_reward) Load(_reward).Forget("a reward's text");
    });
    // Coins are as many as the furthest series makes them.
    Record<SeriesPlayerData>().OnBecomeDirty.Add(*this, [this] {
        // The record also changes for other reasons: going from 100 to 120 loads again, staying at
        // 100 does not.
        if (_reward && _reward->GetAmount() != _amount) Load(_reward).Forget("a reward's amount");
    });
}

Engine::Task<> RewardDisplayer::Load(std::shared_ptr<RewardSystem::Reward> reward) {
    _reward = reward;
    // Kept before the wait, so that a change of the record meanwhile is compared with the reward
    // that is being loaded.
    _amount = reward->GetAmount();
    const auto run = _loading.Begin();
    const RewardInfo info = co_await reward->GetRewardInfo();
    // Loads may end in another order than they began, and a late older one must not replace the
    // newer.
    if (!run.IsOutdated()) Show(*reward, info);
}

void SimpleRewardDisplayer::Show(const RewardSystem::Reward& reward, const RewardInfo& info) {
    if (IconImage) SetPicture(*IconImage, info.Icon);
    if (!TextComponent) return;
    const std::string amount = AmountOf(reward, info.Amount);
    // A single item has no amount text, so its label is hidden.
    TextComponent->GetObject().SetActive(!amount.empty());
    TextComponent->SetText(amount);
}

void CompleteRewardDisplayer::Show(const RewardSystem::Reward& reward, const RewardInfo& info) {
    const bool isPack = dynamic_cast<const BoosterReward*>(&reward) != nullptr;
    if (AmountText) AmountText->SetText(std::to_string(info.Amount));
    if (BoosterImage) BoosterImage->GetObject().SetActive(isPack);
    // A pack falls back to the icon where there is no picture for packs; the icon is the one part
    // here that isn't optional.
    SetPicture(isPack && BoosterImage ? *BoosterImage : *IconImage, info.Icon);
    if (!isPack && NameText) SetName(*NameText, info.RewardName);
}

}  // namespace Orvane::RewardSystem::UI
