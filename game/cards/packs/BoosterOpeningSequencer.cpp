/*
 * Leads one pack through its states: tries for a better quality, the opening, the cards one by
 * one, and the summary. StartSequence sets the pack up; from then on Next turns a tap into the
 * step that the state allows, while HoldTaps counts the steps still running, during which taps are
 * ignored. The rewards are booked before the bag opens, after a snapshot of the inventory that the
 * cards and the summary are given. As loading takes time, steps compare their pack with
 * _currentBooster after a wait.
 */
#include "game/cards/packs/BoosterOpeningSequencer.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/input/Touches.h"
#include "engine/scene/Register.h"
#include "game/cards/popups/BoosterDropPopupEvents.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/HeldNotices.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/MathExtensions.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/StatsData.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/rewards/drops/DropRateDataBase.h"
#include "game/tables/competition/LeagueData.h"

namespace Orvane::Boosters {

using Engine::Share;
using Engine::Task;
using GameStateSystem::GameState;
using Service::ServiceLocator;

REGISTER_COMPONENT(BoosterOpeningSequencer);

namespace {

/// 0.2 for a fifth more copies.
float LeaguePerk() {
    const auto league = Record<LeagueGameStateData>().GetLeagueData();
    return league ? league->AssetBonusPercentage / 100 : 0;
}

}  // namespace

void BoosterOpeningSequencer::Initialize() {
    _delivery = ServiceLocator::Current().Need<IBoosterDeliveryService>();
    EventBus<OnCloseBoosterDropPopup>::Register(*this, [this] { _isOnDropRatePopup = false; });
    _cards->OnAllRevealed.Add(*this, &BoosterOpeningSequencer::ShowSummary);
    SetState(OpeningState::FINISHED);
}

Task<> BoosterOpeningSequencer::StartSequence(Share<Booster> booster) {
    _currentBooster = booster;
    _isOnDropRatePopup = false;
    _leaguePerkText->AddOrUpdateVariable("BonusValue", "+" + Utils::ToPercentage(LeaguePerk()));
    _serieText->AddOrUpdateVariable("number", std::to_string(booster->SerieID));
    _upgradeChanceDisplayer->Initialize(booster->Quality(), booster->TriesLeft);
    _boosterInfoButton->SetActive(booster->Data->ID < BoosterDatabase::StarterBoosterId);
    // A pack without tries skips the upgrade, where TryUpgrade would count below 0.
    SetState(booster->TriesLeft > 0 ? OpeningState::UPGRADE : OpeningState::OPENING);
    return HoldTaps(SpawnBooster(booster));
}

Task<Share<Engine::Material>> BoosterOpeningSequencer::LoadMaterial(
    std::shared_ptr<const BoosterData> data) {
    const auto assets = ServiceLocator::Current().Need<AssetLoading::IAssetLoadingService>();
    const auto own = co_await assets->GetOrLoadAssetAsync<Engine::Material>(data->MatAsset);
    if (own) co_return own;
    // Only a newer game has it. Here the pack looks as on its picture.
    co_return co_await assets->GetOrLoadAssetAsync<Engine::Material>(
        fmt::format("M_Booster_{}", data->Look()));
}

Task<> BoosterOpeningSequencer::SpawnBooster(Share<Booster> booster) {
    const Share<Engine::Material> material = co_await LoadMaterial(booster->Data);
    // While it loaded, the page may have closed or moved on to another pack, which must not get
    // this one's look.
    if (!IsAlive() || _currentBooster != booster) co_return;
    _currentBoosterDisplayer = &_booster->Copy<BoosterDisplayer>(*_boosterParent);
    _currentBoosterDisplayer->SetInfo(material, booster->SerieID - 1);
    const bool isFirst = booster->Data->ID == BoosterDatabase::StarterBoosterId;
    isFirst ? _currentBoosterDisplayer->PlayDropAnimation()
            : _currentBoosterDisplayer->PlayShowAnimation();
    // So that the cards are there when the pack is opened.
    booster->GetRewardInfos().IgnoreFailure();
    co_await LoadNextMaterial(booster);
}

Task<> BoosterOpeningSequencer::LoadNextMaterial(Share<Booster> booster) {
    // The previous foil must not be left standing if no better pack follows or its loading fails.
    _nextBoosterMaterial = nullptr;
    if (booster->TriesLeft <= 0) co_return;
    const auto next = BoosterDatabase::GetInstance()->GetDataByID(booster->UpgradeVersionID());
    if (!next) co_return;
    const Share<Engine::Material> material = co_await LoadMaterial(next);
    if (_currentBooster == booster) _nextBoosterMaterial = material;
}

// A counter, as steps can overlap: one pack may still be loading when the next one starts. It goes
// down on failure as well, or a pack that failed to load would block the taps from then on.
Task<> BoosterOpeningSequencer::HoldTaps(Task<> step) {
    ++_heldBy;
    try {
        co_await step;
    } catch (...) {
        --_heldBy;
        throw;
    }
    --_heldBy;
}

void BoosterOpeningSequencer::Next() {
    if (_isOnDropRatePopup || _heldBy > 0 || !_currentBooster) return;
    switch (_currentState) {
        case OpeningState::UPGRADE:
            return TryUpgrade();
        case OpeningState::OPENING:
            return HoldTaps(OpenBooster()).Forget("Error starting booster opening animation");
        case OpeningState::REVEALING:
            if (!_cards->IsRevealing()) _cards->RevealNext();
            return;
        case OpeningState::SUMMARY:
            // A tap before the end hurries the summary on, one after the end leaves it.
            if (_summary->IsSummaryFinished()) return Finish();
            return _summary->FastForward();
        case OpeningState::FINISHED:
            return;
    }
}

void BoosterOpeningSequencer::TryUpgrade() {
    const auto rates =
        Drop::Rate::DropRateDataBase::GetInstance()->GetDropRateBySerie(_currentBooster->SerieID);
    const Quality quality = _currentBooster->Quality();
    Quality newQuality = quality;
    // Costs a try whether it succeeds or not. Taken off before Upgrade, which limits the better
    // pack's tries by what is left.
    --_currentBooster->TriesLeft;
    if (rates && rates->TryUpgrade(quality, newQuality)) {
        _onTriedUpgradeBoosterSuccess.Raise();
        Engine::Log::Info(fmt::format("Booster Quality Upgraded! {} -> {}",
                                      Engine::EnumName(quality), Engine::EnumName(newQuality)));
        Upgrade();
        _upgradeChanceDisplayer->SetLightColor(newQuality);
    } else {
        _onTriedUpgradeBoosterFailure.Raise();
        _currentBoosterDisplayer->PlayFailUpgradeAnimation(Engine::Touches::MainPosition());
    }
    // After a success _currentBooster is the better pack under the same number, so its record is
    // overwritten with the new quality and the tries that remain.
    _delivery->SaveBooster(*_currentBooster);
    _upgradeChanceDisplayer->UseSlot(_currentBooster->Quality());
    if (_currentBooster->TriesLeft > 0) return;
    _upgradeChanceDisplayer->ClearSlots();
    // The foil may still be changing at this point, but the taps are held until that is done, so
    // the pack can't be opened too early.
    SetState(OpeningState::OPENING);
}

void BoosterOpeningSequencer::Upgrade() {
    const Share<Booster> better = BoosterDatabase::GetInstance()->CreateBoosterFromID(
        _currentBooster->UpgradeVersionID(), _currentBooster->SerieID);
    better->WaitingNumber = _currentBooster->WaitingNumber;
    // With 3 tries before the roll, 2 are left here; a better pack that comes with 4 is cut down
    // to 2.
    better->TriesLeft = std::min(better->TriesLeft, _currentBooster->TriesLeft);
    _currentBooster = better;
    HoldTaps(ReplaceBooster(better)).Forget("a better pack");
}

Task<> BoosterOpeningSequencer::ReplaceBooster(Share<Booster> better) {
    // Taken first, as LoadNextMaterial empties the field.
    const Share<Engine::Material> material = _nextBoosterMaterial;
    Task<> next = LoadNextMaterial(better);
    better->GetRewardInfos().IgnoreFailure();
    co_await _currentBoosterDisplayer->PlaySuccessUpgradeAnimation(better->Quality(), material);
    // The displayer can be gone after the wait. A fresh copy replaces the one whose transition has
    // run to its end.
    if (_currentBoosterDisplayer) _currentBoosterDisplayer->UpdateBoosterMaterial(material);
    co_await next;
}

Task<> BoosterOpeningSequencer::OpenBooster() {
    const Share<Booster> booster = _currentBooster;
    // From here on PutBack no longer returns the pack to the queue, as the next line hands out its
    // content.
    SetState(OpeningState::REVEALING);
    // Booked before the animation, so closing the page midway doesn't cost the player the content.
    BookContent();
    _onOpenedBooster.Raise();
    Task<> cards = _cards->Build(booster->Rewards, INVENTORY_SNAPSHOT_KEY);
    // Needs the bag, which PlayOpenAnimation destroys at its end. The cards are awaited only after
    // that animation.
    _cards->RiseOutOf(_currentBoosterDisplayer->Bag());
    co_await _currentBoosterDisplayer->PlayOpenAnimation();
    co_await cards;
    if (!IsAlive() || _currentBooster != booster) co_return;
    if (_cards->IsEmpty()) {
        ShowSummary();
    } else {
        _cards->RevealNext();
    }
}

void BoosterOpeningSequencer::BookContent() {
    const GameState& state = GameState::Current();
    const HeldNotices held;
    // Must come before GrantRewards, so that it holds the stock without the new rewards.
    state.Inventory->CreateSnapshot(INVENTORY_SNAPSHOT_KEY);
    _hasSnapshot = true;
    try {
        _currentBooster->GrantRewards();
    } catch (const std::exception& error) {
        // The others are the player's.
        Engine::Log::Error(fmt::format("Error granting booster rewards: {}", error.what()));
    }
    Edit<StatsData>()->RegisterBoosterOpened();
}

void BoosterOpeningSequencer::SkipToResults() {
    // Not while the bag opens, when the cards may still be loading.
    if (_currentState == OpeningState::REVEALING && _heldBy == 0) ShowSummary();
}

void BoosterOpeningSequencer::ShowSummary() {
    // The last revealed card and SkipToResults both lead here; the second to come finds SUMMARY
    // and does nothing.
    if (_currentState != OpeningState::REVEALING) return;
    SetState(OpeningState::SUMMARY);
    _summary->Show(_cards->TakeCards(), INVENTORY_SNAPSHOT_KEY);
}

void BoosterOpeningSequencer::Finish() {
    SetState(OpeningState::FINISHED);
    _currentBooster = nullptr;
    _summary->Clear();
    ClearSnapshot();
    // Comes last, since a listener may start the next pack at once, and that pack's state must not
    // be cleared afterwards.
    OnBoosterOpeningComplete.Raise();
}

bool BoosterOpeningSequencer::PutBack() {
    // Emptied as it is read, so OnDestroyed after Abandon doesn't put the same pack back twice.
    const Share<Booster> booster = std::exchange(_currentBooster, nullptr);
    const bool isClosed =
        _currentState == OpeningState::UPGRADE || _currentState == OpeningState::OPENING;
    // An opened pack stays out of the queue, since its rewards are booked.
    if (booster && isClosed) _delivery->PutBack(booster);
    return booster != nullptr;
}

// The menu may close over a pack that has just come.
void BoosterOpeningSequencer::OnDestroyed() {
    PutBack();
    ClearSnapshot();
}

void BoosterOpeningSequencer::Abandon() {
    if (!PutBack()) return;
    // After PutBack, which needs the old state to tell a closed pack from an opened one.
    SetState(OpeningState::FINISHED);
    _boosterParent->DestroyChildren();
    _cards->Clear();
    _summary->Clear();
    ClearSnapshot();
}

void BoosterOpeningSequencer::ClearSnapshot() {
    if (!std::exchange(_hasSnapshot, false)) return;
    Record<Inventory>().ClearSnapshot(INVENTORY_SNAPSHOT_KEY);
}

void BoosterOpeningSequencer::OnBoosterInfoClicked() {
    if (!_currentBooster || _heldBy > 0) return;
    // Next ignores taps until the popup reports that it has closed.
    _isOnDropRatePopup = true;
    EventBus<OnRequestBoosterDropPopup>::Raise(
        {.BoosterData = _currentBooster->Data, .SerieID = _currentBooster->SerieID});
}

// Each of the four contents belongs to one state; FINISHED matches none of them and hides them
// all, together with both texts.
void BoosterOpeningSequencer::SetState(OpeningState state) {
    _currentState = state;
    const bool isClosed = state == OpeningState::UPGRADE || state == OpeningState::OPENING;
    _serieText->GetObject().SetActive(isClosed);
    _leaguePerkText->GetObject().SetActive(isClosed && LeaguePerk() > 0);
    _contentUpgrade->SetActive(state == OpeningState::UPGRADE);
    _contentOpen->SetActive(state == OpeningState::OPENING);
    _contentOpening->SetActive(state == OpeningState::REVEALING);
    _contentSummary->SetActive(state == OpeningState::SUMMARY);
}

}  // namespace Orvane::Boosters
