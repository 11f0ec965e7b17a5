/*
 * Turns a reward into a card on the screen: a table pairs reward types with card templates, the
 * matching template is copied below a parent, and the copy is scaled and handed back. TemplateFor
 * makes the choice for GetRewardDisplayerInstance, whose caller loads the reward into the card
 * itself. ShowCard goes the whole way: it empties the parent, makes the card, waits for it to load
 * and only then lets it be seen.
 */
#include "game/cards/display/RewardHelper.h"

#include "engine/assets/RegisterData.h"
#include "engine/base/Error.h"
#include "engine/base/Reflection.h"
#include "engine/ui/CanvasGroup.h"
#include "game/rewards/BikePartReward.h"
#include "game/rewards/BikeReward.h"
#include "game/rewards/BoosterReward.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/DrinkReward.h"
#include "game/rewards/PilotReward.h"
#include "game/rewards/TeamImageReward.h"
#include "game/rewards/TempModifierReward.h"
#include "game/ui/layout/UIScaler.h"

namespace Orvane::RewardSystem {

REGISTER_DATA(RewardHelper);

namespace {

template <class T>
bool Is(const Reward& reward) {
    return dynamic_cast<const T*>(&reward) != nullptr;
}

}  // namespace

const Engine::Share<Engine::Template>& RewardHelper::TemplateFor(const Reward& reward) const {
    struct Card {
        bool (*Shows)(const Reward&);
        Engine::Share<Engine::Template> RewardHelper::* Template;
    };
    static constexpr Card Cards[] = {
        {&Is<PilotReward>, &RewardHelper::_pilotCard},
        {&Is<BikePartReward>, &RewardHelper::_bikePartCard},
        {&Is<DrinkReward>, &RewardHelper::_drinkCard},
        {&Is<CurrencyReward>, &RewardHelper::_currencyCard},
        {&Is<BoosterReward>, &RewardHelper::_boosterCard},
        {&Is<BikeReward>, &RewardHelper::_bikeCard},
        {&Is<TempModifierReward>, &RewardHelper::_tmpBoostCard},
        {&Is<TeamImageReward>, &RewardHelper::_teamImageCard},
    };
    // The order of the table counts: the first row that both matches the type and has a template
    // wins. A matching row whose template is unset is passed over, and the exception follows if no
    // later row fits.
    for (const Card& card : Cards)
        if (card.Shows(reward) && this->*card.Template) return this->*card.Template;
    throw Engine::InvalidOperation("No prefab found for reward type " +
                                   Engine::TypeName(typeid(reward)));
}

IRewardDisplayer& RewardHelper::GetRewardDisplayerInstance(const Reward& reward,
                                                           Engine::Object& parent) const {
    auto& card = TemplateFor(reward)->Copy<IRewardDisplayer>(parent);
    card.Transform().GetObject().GetOrAdd<UIScaler>().ScaleToParent(false).Forget("a card's size");
    return card;
}

Engine::Task<> RewardHelper::ShowCard(std::shared_ptr<Reward> reward,
                                      Engine::Object& parent) const {
    parent.DestroyChildren();
    IRewardDisplayer& card = GetRewardDisplayerInstance(*reward, parent);
    // A card has no texts before its picture is there.
    const Engine::Ref group = &card.Transform().GetObject().GetOrAdd<Engine::CanvasGroup>();
    group->Opacity = 0;
    co_await card.Load(reward);
    // The card may be gone after the wait, for instance if a second ShowCard has cleared the same
    // parent, so the reference is tested again.
    if (group) group->Opacity = 1;
}

// A null reward counts as one whose quantity is shown.
bool RewardHelper::ShouldShowQuantity(const Reward* reward) {
    return !reward || !Is<CurrencyReward>(*reward);
}

}  // namespace Orvane::RewardSystem
