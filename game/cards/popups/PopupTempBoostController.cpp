/*
 * Shows one boost popup at a time. An added boost joins a queue and keeps its place there until
 * ClaimBoost takes it off, while an ended one is shown at once, or not at all if the popup is
 * already open. Both go through ShowPopup, and claiming a new boost also asks for an in-game
 * notice.
 */
#include "game/cards/popups/PopupTempBoostController.h"

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "game/cards/display/TmpBoostCardDisplayer.h"
#include "game/core/events/EventBus.h"
#include "game/records/boosts/BoostLook.h"
#include "game/records/boosts/InGameTempModifierNotification.h"

namespace Orvane {

REGISTER_COMPONENT(PopupTempBoostController);

void PopupTempBoostController::OnCreated() {
    EventBus<AddTempModifierEvent>::Register(*this, [this](const AddTempModifierEvent& event) {
        _tempModifierEntries.push_back(event.ModifierEntry);
        ShowPopup(_tempModifierEntries.front().Modifier, true);
    });
    EventBus<RemovedTempModifierEvent>::Register(
        *this, [this](const RemovedTempModifierEvent& event) { ShowPopup(event.Modifier, false); });
}

void PopupTempBoostController::ShowPopup(const Engine::Share<TempModifier>& boost, bool added) {
    // What is open is not replaced: an added boost stays in the queue until ClaimBoost comes to
    // it.
    if (IsOpen()) return;
    _claimButton->SetActive(added);
    _continueButton->SetActive(!added);
    // A NameKey of "Coins" gives CoinsTitle and CoinsText for a start, CoinsEndTitle and
    // CoinsEndText for an end.
    const std::string key = std::string(BoostLook::Of(*boost).NameKey) + (added ? "" : "End");
    _tempBoostTitle->SetKey(key + "Title");
    _tempBoostText->SetKey(key + "Text");
    _tempBoostDuration->SetText(
        added ? TmpBoostCardDisplayer::DurationText(boost->DurationInMinutesData)
              : Engine::Localisation::TextOf("TemporaryModifier.Ended"));
    LoadIcon(boost).Forget("a boost's icon");
    Open();
}

Engine::Task<> PopupTempBoostController::LoadIcon(Engine::Share<TempModifier> boost) {
    const auto run = _loading.Begin();
    const auto icon = co_await BoostLook::Of(*boost).LoadIcon();
    // A later LoadIcon outdates this run, so a slow picture can't cover that of a newer boost.
    if (!run.IsOutdated()) _tempBoostImage->SetSprite(icon);
}

void PopupTempBoostController::ClaimBoost() {
    if (!_tempModifierEntries.empty()) {
        // Copied, since pop_front destroys the entry.
        const TempModifierEntry claimed = _tempModifierEntries.front();
        _tempModifierEntries.pop_front();
        if (claimed.IsNew)
            EventBus<IGNotification::InGameNotificationRequestedEvent>::Raise(
                {.Notification = std::make_shared<IGNotification::InGameTempModifierNotification>(
                     claimed.Modifier)});
    }
    // Must come before ShowPopup, which does nothing while the popup is open.
    ClosePopup();
    if (!_tempModifierEntries.empty()) ShowPopup(_tempModifierEntries.front().Modifier, true);
}

}  // namespace Orvane
