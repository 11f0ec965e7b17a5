/*
 * Fills one tile of the series menu and answers its button. Load stores the series and its
 * unlocked state first, because every later step reads them, then shows progress and texts, and
 * last awaits the lock state and the track. Handlers on the player's records rerun single parts
 * later: progress, texts or the entry button. The unlocked state is read once in Load, so those
 * handlers leave it as it was. A tap reaches Enter, which relies on what RefreshEntryButton last
 * stored.
 */
#include "game/competition/series/SerieTileDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/competition/series/SerieAdditions.h"
#include "game/competition/series/SerieEntry.h"
#include "game/core/text/Icon.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/records/competition/SerieTrack.h"

namespace Orvane {

REGISTER_COMPONENT(SerieTileDisplayer);

using GameStateSystem::GameState;

namespace {

// The amount passes through a double, which holds whole numbers exactly up to 2^53.
std::string Coins(std::uint64_t amount) {
    return fmt::format("{} {}", UI::TextIcons::Icon::Soft,
                       Utils::ToDisplayString(static_cast<double>(amount)));
}

}  // namespace

Engine::Task<> SerieTileDisplayer::Load(std::shared_ptr<SerieData> serie) {
    const GameState& state = GameState::Current();
    _serieData = std::move(serie);
    _isUnlocked = state.SeriesPlayerData->IsSerieUnlocked(_serieData->ID);
    _serieInfoDisplayer->Load(*_serieData);
    _serieNameText->SetKey(_serieData->NameKey);
    state.SeriesPlayerData->OnBecomeDirty.Add(*this, &SerieTileDisplayer::ShowProgress);
    ShowProgress();
    state.TemporaryModifiersData->OnBecomeDirty.Add(*this, &SerieTileDisplayer::LoadTexts);
    LoadTexts();

    const SeriePlayerData* const progress =
        state.SeriesPlayerData->GetSeriePlayerDataBySerieID(_serieData->ID);
    // A series without a record counts as not completed, so its trophy rewards are shown.
    _trophyRewardInfos->SetActive(!progress || !progress->IsCompleted());
    co_await ShowLock();
    // The tile may have been destroyed while ShowLock was awaited, and ShowTrack works on its
    // members.
    if (IsAlive()) co_await ShowTrack();
}

void SerieTileDisplayer::LoadTexts() {
    const auto& range = _serieData->RecommendedTeamScoreRange;
    _serieTrophyDisplayer->LoadTrophy(_serieData);
    _recommendedTeamRangeText->SetText(fmt::format("{}-{}", range.Min, range.Max));
    // The prize is built on twice the entry cost: a cost of 500 gives 1000 before the modifiers.
    // The cost is widened to 64 bits before it is doubled, so the product can't wrap in a narrower
    // type.
    _currencyRewardText->SetText(Coins(
        Record<CurrencyData>().GetSoftWithModifiers(2 * std::uint64_t{_serieData->EntryCost})));
    _trophyUnlockText->AddOrUpdateVariable("Trophies", std::to_string(_serieData->TrophyToUnlock));
}

// Not a coroutine: the switches below run during the call itself. The caller gets either the task
// that fills in the additions of a locked series or an empty one.
Engine::Task<> SerieTileDisplayer::ShowLock() {
    constexpr Engine::Color Bright{1, 1, 1, 1};
    constexpr Engine::Color Grey{0.5f, 0.5f, 0.5f, 1};
    RefreshEntryButton();
    _unlockPreview->SetActive(_isUnlocked);
    _lockedPreview->SetActive(!_isUnlocked);
    _serieInfoDisplayer->SerieCupDisplayer->GetObject().SetActive(_isUnlocked);
    _trackDisplayer->GetObject().SetActive(_isUnlocked);
    _trackBackground->Color = _isUnlocked ? Bright : Grey;
    if (!_isUnlocked) return SerieAdditions::Show(_serieData, _additionsParent, _trackAddition);
    // A locked tile returns before this, so changes of currency refresh the button of unlocked
    // tiles alone.
    Record<CurrencyData>().OnBecomeDirty.Add(*this, &SerieTileDisplayer::RefreshEntryButton);
    return {};
}

Engine::Task<> SerieTileDisplayer::ShowTrack() {
    const std::shared_ptr<TrackData> track = GetTrack(*_serieData);
    if (!track) co_return;
    if (_isUnlocked) {
        // Stored before the card loads, so that Weather() gives the same weather as the card. A
        // locked tile skips this and keeps the initial SUNNY.
        _weather = DrawWeather(*_serieData, *track);
        co_await _trackDisplayer->Load(track, _weather);
    }
    // Locked tiles load the background too, and show it in the grey that ShowLock has set.
    const Engine::Share<Engine::Picture> background = co_await track->GetBackground();
    if (IsAlive()) _trackBackground->SetSprite(background);
}

void SerieTileDisplayer::RefreshEntryButton() {
    _canEnterSerie = SerieEntry::CanEnter(*_serieData);
    _entryCostText->SetKey("Series.EntryPrice");
    _entryCostText->AddOrUpdateVariable("number", Coins(_serieData->EntryCost));
}

void SerieTileDisplayer::ShowProgress() {
    _serieProgressDisplayer->DisplaySerieProgress(_serieData->ID, _serieData->ID == 1);
}

void SerieTileDisplayer::SetupEntryButton(std::function<void()> onEnter,
                                          std::function<void()> onCantPay) {
    _onEnterCallback = std::move(onEnter);
    _onCantPayCallback = std::move(onCantPay);
}

void SerieTileDisplayer::Enter() const {
    // The choice follows the last refresh of the button. A tap on a locked tile does nothing, and
    // a callback that was never set is skipped, since calling an empty std::function throws.
    const std::function<void()>& callback = _canEnterSerie ? _onEnterCallback : _onCantPayCallback;
    if (_isUnlocked && callback) callback();
}

}  // namespace Orvane
