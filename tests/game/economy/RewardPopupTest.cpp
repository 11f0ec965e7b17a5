/*
 * Checks in which order requested rewards are shown and reported as claimed. Ask raises a request
 * on the event bus, and its OnClaimed callback appends the request's name to _seen once its
 * rewards are through. A listener for the change of the menu category appends "packs" to the same
 * string, which thus records the order of everything that happened.
 */
#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/core/events/EventBus.h"
#include "game/economy/EconomyTest.h"
#include "game/economy/OnRewardReceivedPopupRequested.h"
#include "game/economy/rewards/PopupClaimedReward.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/DrinkReward.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane::RewardSystem::UI {
namespace {

// Has no content of its own; the event bus wants an owner for a registration, and this is one.
class Listener : public Engine::Owner {};

class RewardPopupTest : public EconomyTest {
protected:
    RewardPopupTest() {
        Service::ServiceLocator::Current().RegisterOrReplace<AssetLoading::IAssetLoadingService>(
            Engine::MakeShare<AssetLoading::CachedAssetLoadingService>());
        _popup = Build(R"({ "name": "Reward", "use": "popups/Reward" })").Get<PopupClaimedReward>();
    }

    void Ask(const std::string& name, Rewards rewards) {
        EventBus<OnRewardReceivedPopupRequested>::Raise(
            {.Rewards = std::move(rewards), .OnClaimed = [this, name] { _seen += name; }});
    }

    Engine::Ref<PopupClaimedReward> _popup;
    std::string _seen;
};

TEST_F(RewardPopupTest, RequestsWaitForEachOtherAndPacksForAll) {
    const auto drink = std::make_shared<DrinkReward>(1);
    const auto token = std::make_shared<CurrencyReward>(CurrencyType::PREMIUM_WHEEL_SPIN, 1);
    const auto coins = std::make_shared<CurrencyReward>(CurrencyType::SOFT, 100);
    Ask("coins ", {coins});  // seen in the header: nothing opens
    EXPECT_EQ(_seen, "coins ");

    Ask("first ", {token, coins});
    // The mark for waiting requests is off while the popup has a single one and comes on with the
    // second.
    const Engine::Object& waiting = *_popup->GetObject().Find("Card/Waiting");
    EXPECT_FALSE(waiting.IsActive());
    Ask("second ", {drink, coins, token});
    EXPECT_TRUE(waiting.IsActive());
    Listener listener;
    EventBus<MainMenuCategoryChangedEvent>::Register(listener, [this] { _seen += "packs"; });
    const auto packs = Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
    packs->EnqueueBoosterDelivery(0, 1, 1);
    packs->StartDeliveryProcessIfNeeded();

    // The first call ends "first", which had only its token to show. "second" takes two calls, for
    // the drink and the token, as its coins are left out here as well. Only then do the packs get
    // their turn, and a fourth call with nothing left must not report anything twice.
    const std::string after[] = {"coins first ", "coins first ", "coins first second packs",
                                 "coins first second packs"};
    for (const std::string& seen : after) {
        _popup->NextRewardOrHide();
        EXPECT_EQ(_seen, seen);
    }
    TakeProblems();  // without a sound service the popup says that it is silent
}

}  // namespace
}  // namespace Orvane::RewardSystem::UI
