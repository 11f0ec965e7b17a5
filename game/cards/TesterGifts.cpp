/*
 * Hands the player soft currency, short boosts or boosters when a component's method is called.
 * Currency and boosts are written into the records through Edit, while boosters go through a
 * BoosterReward or the delivery service.
 */
#include "game/cards/TesterGifts.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/records/boosts/BoostEvents.h"
#include "game/records/boosts/RPTempModifier.h"
#include "game/records/boosts/SoftCurrencyTempModifier.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/rewards/BoosterReward.h"

namespace Orvane {

REGISTER_COMPONENT(SoftCurrencyGiver);
REGISTER_COMPONENT(TempModifierGiver);

void SoftCurrencyGiver::Give() {
    Edit<CurrencyData>()->Add(CurrencyType::SOFT, Amount, true);
}

void TempModifierGiver::Give() {
    constexpr std::int32_t Minutes = 1;
    // The boost is recorded before it is announced, so listeners can already find it in the
    // records. Record and event are given the same shared object.
    const auto give = [](const Engine::Share<TempModifier>& boost) {
        Edit<TemporaryModifiersData>()->AddModifier(boost);
        EventBus<AddTempModifierEvent>::Raise({.ModifierEntry = {.Modifier = boost}});
    };
    // The two boosts are independent: one call can give both, one or neither. A negative
    // multiplier counts as none, like 0.
    if (SoftCurrencyMultiplier > 0)
        give(Engine::MakeShare<SoftCurrencyTempModifier>(SoftCurrencyMultiplier, Minutes));
    if (RPMultiplier > 0) give(Engine::MakeShare<RPTempModifier>(RPMultiplier, Minutes));
}

namespace Boosters {

REGISTER_COMPONENT(TMP_BoosterGiver);
REGISTER_COMPONENT(BoosterDeliveryAction);

void TMP_BoosterGiver::GiveBooster() {
    RewardSystem::BoosterReward(_boosterID, _amount).Grant();
}

void BoosterDeliveryAction::StartStarterBoosterDelivery() {
    const auto packs = Service::ServiceLocator::Current().Need<IBoosterDeliveryService>();
    packs->EnqueueStarterBooster();
    // Comes after the queueing, so that there is a pack to deliver.
    packs->StartDeliveryProcessIfNeeded();
}

}  // namespace Boosters
}  // namespace Orvane
