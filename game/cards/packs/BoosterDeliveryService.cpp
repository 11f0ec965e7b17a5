/*
 * Keeps the packs that wait to be opened, both as a queue in memory and as records in the
 * inventory, tied by WaitingNumber. Enqueuing writes the record first and queues the pack under
 * its number; SaveBooster later overwrites that record, and EnqueueSavedBoosters rebuilds the
 * queue from the records. StartDeliveryProcessIfNeeded asks the menu for the opening page, unless
 * there is a blocker, a delivery runs or the queue is empty.
 */
#include "game/cards/packs/BoosterDeliveryService.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

#include "game/core/events/EventBus.h"
#include "game/core/utils/ListExtensions.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/records/economy/ReportAction.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane::Boosters {

using Engine::Share;
using GameStateSystem::WaitingBoosterData;

namespace {

WaitingBoosterData ToSave(const Booster& booster) {
    return {.Number = booster.WaitingNumber,
            .BoosterID = booster.Data->ID,
            .SerieID = booster.SerieID,
            .TriesLeft = booster.TriesLeft,
            .Quality = booster.Quality()};
}

/// With a number of its own.
std::uint32_t Keep(WaitingBoosterData booster) {
    Edit<InventoryData> collection;
    // One above the highest number in use: with 3 and 7 kept and 0 passed in, 7 is pushed and then
    // raised to 8. If two records shared a number, SaveBooster could write to the wrong pack.
    for (const WaitingBoosterData& other : collection->WaitingBoosters)
        booster.Number = std::max(booster.Number, other.Number);
    collection->WaitingBoosters.push_back(booster);
    return ++collection->WaitingBoosters.back().Number;
}

/// None while it has to wait for its table.
Share<Booster> Restore(const WaitingBoosterData& saved) {
    // Made anew with the tries it comes with; the saved ones aren't applied.
    if (saved.BoosterID == BoosterDatabase::StarterBoosterId)
        return BoosterDatabase::CreateStarterBooster();
    const auto packs = BoosterDatabase::GetInstance();
    if (packs->IsAwaited(saved.BoosterID)) return nullptr;
    const auto booster = Engine::MakeShare<Booster>(
        packs->FindAsGood(saved.BoosterID, saved.Quality), saved.SerieID);
    // A record may hold more tries than the pack allows, such as AllTries, which becomes the full
    // number here; a negative one becomes 0.
    booster->TriesLeft = std::clamp(saved.TriesLeft, 0, booster->TriesLeft);
    return booster;
}

}  // namespace

// Takes from the back, so the pack added last comes first. The record in the inventory isn't
// touched.
Share<Booster> BoosterDeliveryService::TakeNextBooster() {
    if (_queue.empty()) return nullptr;
    Share<Booster> next = std::move(_queue.back());
    _queue.pop_back();
    return next;
}

void BoosterDeliveryService::SaveBooster(const Booster& booster) {
    Edit<InventoryData> collection;
    WaitingBoosterData* const saved = Utils::FindBy(
        collection->WaitingBoosters, booster.WaitingNumber, &WaitingBoosterData::Number);
    // A record that is gone by now isn't brought back.
    if (saved) *saved = ToSave(booster);
}

void BoosterDeliveryService::AddDeliveryBlocker(Share<BoosterBlockerToken> token) {
    Utils::AddUnique(_blockers, token);
}

void BoosterDeliveryService::RemoveDeliveryBlocker(const Share<BoosterBlockerToken>& token) {
    // A copy, because the argument may refer to an element of _blockers, which erase moves about
    // while it still compares.
    std::erase(_blockers, Share<BoosterBlockerToken>(token));
    if (_blockers.empty()) StartDeliveryProcessIfNeeded();
}

void BoosterDeliveryService::Push(const Share<Booster>& booster) {
    booster->WaitingNumber = Keep(ToSave(*booster));
    _queue.push_back(booster);
}

// Fills the queue but doesn't open the page; that takes a call of StartDeliveryProcessIfNeeded.
void BoosterDeliveryService::EnqueueBoosterDelivery(std::uint16_t boosterID, std::uint32_t amount,
                                                    std::uint16_t serieID) {
    constexpr auto AllTries = std::numeric_limits<std::int32_t>::max();
    Share<Booster> booster;
    // A failure while filling mustn't lose the packs: booster stays none, and the loop below then
    // keeps records alone.
    try {
        booster = BoosterDatabase::GetInstance()->CreateBoosterFromID(boosterID, serieID);
        if (!booster)
            Engine::Log::Error(
                fmt::format("BoosterDeliveryService: Failed to enqueue booster delivery. Booster "
                            "with ID {} not found.",
                            boosterID));
    } catch (...) {
        Engine::Log::Exception("filling a pack");
    }
    const auto kind = BoosterDatabase::GetInstance()->Find(boosterID);
    {
        // Stays open around the loop, so that the edits in Keep nest in it.
        const Edit<InventoryData> allAtOnce;
        for (std::uint32_t i = 0; i < amount; ++i) {
            if (booster) {
                // A copy for each, as number and tries belong to a single pack.
                Push(Engine::MakeShare<Booster>(*booster));
            } else {  // the first start after its tables are mended brings it
                Keep({.BoosterID = boosterID,
                      .SerieID = serieID,
                      .TriesLeft = AllTries,
                      .Quality = kind ? kind->Quality : Quality()});
            }
        }
    }
    Challenges::ReportAction(Challenges::ChallengeAction::Open,
                             Challenges::ChallengeObjective::Booster, amount);
}

void BoosterDeliveryService::EnqueueStarterBooster() {
    Push(BoosterDatabase::CreateStarterBooster());
}

void BoosterDeliveryService::EnqueueSavedBoosters() {
    // Otherwise a second call would queue the packs twice.
    _queue.clear();
    for (const WaitingBoosterData& saved : Record<InventoryData>().WaitingBoosters) {
        try {
            const Share<Booster> booster = Restore(saved);
            if (!booster) continue;  // once the table is mended, the pack is back
            // The number it was saved under, by which SaveBooster finds its record.
            booster->WaitingNumber = saved.Number;
            _queue.push_back(booster);
            // An older version hasn't noted how good it is, which counts once its kind is gone. Its
            // tries stay as they were: the better pack may only be gone for now.
            if (booster->Data->ID == saved.BoosterID && booster->Quality() != saved.Quality)
                Utils::FindBy(Edit<InventoryData>()->WaitingBoosters, saved.Number,
                              &WaitingBoosterData::Number)
                    ->Quality = booster->Quality();
        } catch (...) {
            // What fills it is faulty. That mustn't keep him out of the game.
            Engine::Log::Exception("bringing back a pack");
        }
    }
}

void BoosterDeliveryService::StartDeliveryProcessIfNeeded() {
    if (!_blockers.empty() || _isDelivering || _queue.empty()) return;
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = MainMenuScene::BoosterDelivery});
}

}  // namespace Orvane::Boosters
