/*
 * Opens a panel when an event asks for its kind of reward, builds the buttons, and closes when the
 * menu's category changes or no further advertisement is due. Rewards are loaded on opening, and
 * each button signals back after its advertisement. A tick counts the seconds without a video;
 * from that count and the buttons' states UpdateButtons decides whether to show the notice that
 * nothing can be watched and the way to the shop.
 */
#include "game/economy/ads/MainAdController.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/time/TimeExtensions.h"
#include "game/economy/ads/BookAdvertisement.h"
#include "game/economy/ads/IRewardedAdService.h"
#include "game/economy/shop/ShopAnchorNavigationEvent.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/rewards/CurrencyReward.h"

namespace Orvane {

REGISTER_COMPONENT(MainAdController);

void MainAdController::OnCreated() {
    EventBus<OnAdControllerRequested>::Register(*this, [this](const auto& event) {
        // The event reaches each registered panel, so one for another kind has to ignore it.
        if (event.RewardType == _rewardType) ShowPanel(true);
    });
    EventBus<MainMenuCategoryChangedEvent>::Register(*this, [this] { ShowPanel(false); });
}

void MainAdController::ShowPanel(bool isShown) {
    if (!isShown) return Hide();
    // What it offers depends on the day and on how far the player has come.
    if (IsOpen()) return;
    // A panel that is already open does not get here and keeps its buttons; a reload would destroy
    // them and could sample another drink.
    LoadRewards();
    Open();
    if (_autoShowOnOpen) AutoShowFirstAd();
}

void MainAdController::AutoShowFirstAd() {
    // In the menu's row this is the button whose place equals the day's count: the third after 2
    // watched. Once all are taken there is none, and nothing starts.
    const auto next = std::ranges::find_if(
        _adStreakButtons, [](const auto& button) { return button && button->IsNext(); });
    if (next != _adStreakButtons.end()) (*next)->OnClickWatchAd();
}

void MainAdController::LoadRewards() {
    RewardSystem::Rewards rewards = AdRewards(_rewardType);
    // Gaps must go before places are given out: a list of A, null, B becomes places 0 and 1, so B
    // is due after one advertisement, and the count used in OnAdWatched matches the buttons.
    std::erase(rewards, nullptr);
    _rewardCount = static_cast<int>(rewards.size());
    _buttonParent->DestroyChildren();
    _adStreakButtons.clear();
    for (std::size_t place = 0; place < rewards.size(); ++place) {
        auto& button = _buttonTemplate->Copy<AdStreakButton>(*_buttonParent);
        button.GetObject().SetName(std::to_string(place + 1));
        button.InitializeAdStreakData(_rewardType, place, rewards);
        button.OnSavedAdWatch.Add(*this, [this] { OnAdWatched(); });
        _adStreakButtons.push_back(&button);
        // A random button has the whole list and moves through it by itself, so a second one would
        // repeat it.
        if (button.IsRandomReward()) break;
    }
    UpdateButtons();
}

void MainAdController::UpdateButtons() {
    const auto ads = Service::ServiceLocator::Current().Get<IRewardedAdService>();
    // An empty row does not count as taken; it falls under the missing case below.
    const bool isAllTaken =
        !_adStreakButtons.empty() && std::ranges::none_of(_adStreakButtons, [](const auto& button) {
            return button && button->IsNext();
        });
    const bool isReady = !_adStreakButtons.empty() && ads && ads->IsAdReady();
    // A video that is showing is not ready, so without the last condition the notice could appear
    // behind it.
    if (isReady || isAllTaken || (ads && ads->IsShowingAd())) _secondsWithout = 0;
    // After a reset the notice waits for the third tick without a video. The counter starts at 3,
    // so a first opening with none ready shows it at once.
    const bool isMissing = _secondsWithout >= LoadingTime;
    for (const Engine::Ref<AdStreakButton>& button : _adStreakButtons)
        if (button) button->SetStateButton();
    _nothingToWatch->SetActive(isMissing);
    _shopButton->SetActive((isMissing || isAllTaken) && Shop::IsShopOpen());
    if (_timeRemainingText)
        _timeRemainingText->SetText(
            TimeExtensions::ToReadableString(GameStateSystem::DailyData::TimeUntilNextReset()));
}

void MainAdController::OnAdWatched() {
    OnWatchComplete.Raise();
    const bool isStreak = _rewardType == AdStreakReward::MENU;
    // A successful booking has raised the count before this signal: with 3 rewards, the third
    // advertisement gives 3 and closes the panel. Other kinds close after each one.
    const bool isUsedUp = AdsWatchedToday(_rewardType) >= _rewardCount;
    if (isStreak && !isUsedUp) return UpdateButtons();
    ShowPanel(false);
}

void MainAdController::GoToShop() {
    ShowPanel(false);
    Shop::GoToShelf(Shop::Utils::ShopAnchors::SoftCurrency);
}

void MainAdController::OnFrame() {
    if (!IsOpen() || !_tick.IsDue()) return;
    // Raised before the update, which sets it back to 0 when a video is ready.
    ++_secondsWithout;
    UpdateButtons();
}

}  // namespace Orvane
