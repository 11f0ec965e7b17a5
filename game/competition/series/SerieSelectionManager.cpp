/*
 * Runs the page on which the player picks a series. LoadPage makes the tiles and wires their
 * buttons; each time the page is shown, the player is welcomed to his furthest series if need be
 * and the list scrolls there. A press hosts a duel or asks for an advertisement, and AutoPickSerie
 * hosts one without a press. Both ways end in GoToMatchmaking, whose _isLeaving flag blocks
 * further presses until the page is shown again.
 */
#include "game/competition/series/SerieSelectionManager.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/scene/Register.h"
#include "game/competition/series/OnSerieWelcomePopupRequested.h"
#include "game/competition/series/SerieEntry.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/economy/ads/OnAdControllerRequested.h"
#include "game/race/autorun/IAutoRunnerService.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/economy/NotEnoughCurrencyEvent.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_COMPONENT(SerieSelectionManager);

Engine::Task<> SerieSelectionManager::LoadPage() {
    // Registered before the wait, so the page may be shown while its tiles still load; ScrollTo
    // then finds none and does nothing.
    EventBus<MainMenuFadeCategoryChangedEvent>::Register(
        *this, &SerieSelectionManager::OnFadeCategoryChanged);
    _displayers = co_await _seriesDisplayer->LoadSeries();
    for (const Engine::Ref<SerieTileDisplayer>& tile : _displayers) {
        if (!tile) continue;
        const std::shared_ptr<SerieData> serie = tile->Serie();
        // The weather is read from the tile at the press, not now, so the duel gets what the tile
        // holds at that moment.
        tile->SetupEntryButton([this, serie, tile] { TryEnterSerie(serie, tile->Weather()); },
                               [serie] {
                                   EventBus<Shop::NotEnoughCurrencyEvent>::Raise(
                                       {.Cost = {CurrencyType::SOFT, serie->EntryCost}});
                               });
    }
}

void SerieSelectionManager::OnFadeCategoryChanged(const MainMenuFadeCategoryChangedEvent& event) {
    // Hiding the page, or showing another one, changes nothing here.
    if (event.SceneType != MainMenuScene::Series || !event.Show) return;
    _isLeaving = false;
    Welcome();
}

void SerieSelectionManager::Welcome() {
    const SeriePlayerData* const furthest =
        Record<SeriesPlayerData>().GetMostAdvancedSeriePlayerData();
    if (!furthest) return;
    // Discovered is only read here, so the request is raised again at each visit until it is set
    // elsewhere.
    if (!furthest->Discovered)
        EventBus<OnSerieWelcomePopupRequested>::Raise({.SeriePlayerData = *furthest});
    ScrollTo(furthest->ID);
}

void SerieSelectionManager::ScrollTo(std::uint16_t serieID) {
    if (_displayers.empty()) return;
    const auto found = std::ranges::find_if(
        _displayers, [&](const auto& tile) { return tile && tile->Serie()->ID == serieID; });
    // A series without a tile falls back to the first one. That one may be empty too, hence the
    // check below.
    const auto& tile = found == _displayers.end() ? _displayers.front() : *found;
    if (tile)
        _magneticScroll->StartMagnetisationTo(Engine::RectTransform::Of(tile->GetObject()), false);
}

void SerieSelectionManager::TryEnterSerie(const std::shared_ptr<SerieData>& serie,
                                          WeatherType weather) {
    // Who ended the game late in the tutorial may be here a moment before he goes online.
    if (_isLeaving || OnboardingUtils::UsingOffline()) return;
    // TryHost fails only for want of coins, so the advertisement offered next is one that pays in
    // them.
    if (SerieEntry::TryHost(serie, weather)) return GoToMatchmaking();
    EventBus<OnAdControllerRequested>::Raise({.RewardType = AdStreakReward::GOLDS});
}

// Counts on the tiles' order: the first unlocked one stands for the lowest series and the last for
// the highest. With four unlocked, the index is 0, 3 or a drawn one. No fee is asked, and if none
// is unlocked nothing happens.
void SerieSelectionManager::AutoPickSerie() {
    std::vector<std::shared_ptr<SerieData>> series;
    for (const Engine::Ref<SerieTileDisplayer>& tile : _displayers)
        if (tile && tile->IsUnlocked()) series.push_back(tile->Serie());
    if (series.empty()) return;
    const int last = static_cast<int>(series.size()) - 1;
    int picked = 0;
    using Plan = Telemetry::Utils::PlannedSeriesType;
    switch (
        Service::ServiceLocator::Current().Need<Race::IAutoRunnerService>()->PlannedSeriesType) {
        case Plan::LowestPossible:
            break;
        case Plan::Random:
            picked = Engine::Random::Shared().Integer(0, last + 1);
            break;
        case Plan::HighestPossible:
            picked = last;
            break;
    }
    SerieEntry::Host(series[picked]);
    GoToMatchmaking();
}

void SerieSelectionManager::GoToMatchmaking() {
    // Set before the commands run, so that a press during them can't host a second duel.
    _isLeaving = true;
    _matchmakingSequencer->ExecuteCommands();
}

}  // namespace Orvane
