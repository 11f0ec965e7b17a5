/*
 * Leads through three steps: a pack, a rider's card and his upgrade. OnCreated ties each step to a
 * handler, and Begin completes what the player has behind him before it lets the sequencer go on.
 * One blocker token, shared by the handlers, holds packs back except while the pack step runs and
 * after the upgrade. Work that can't be done inside an event is left to OnFrame by way of two
 * flags.
 */
#include "game/menu/onboarding/GarageGuide.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/cards/display/PilotCardDisplayer.h"
#include "game/cards/packs/BoosterOpeningSequencer.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/cards/popups/PilotCardPopup.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/menu/onboarding/OnboardingHighlightEvents.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/MenuMenuOnSceneVisibleEvent.h"
#include "game/ui/pages/tabs/CollectionCategory.h"
#include "game/ui/pages/tabs/SubCategoryEvents.h"

namespace Orvane {

REGISTER_COMPONENT(GarageGuide);

namespace {

Engine::Share<Boosters::IBoosterDeliveryService> Packs() {
    return Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
}

bool OwnsRiders() {
    return Record<Inventory>().Data->GetTotalItems(DataType::PILOT) > 0;
}

/// The rider with the most copies to spend; none when the player can't improve any.
std::shared_ptr<PilotData> RiderToUpgrade() {
    // The count starts at 0 and must be exceeded, so a rider without copies is never chosen and
    // the first among equals stays: of 3, 5 and 5 copies the second rider is found.
    std::shared_ptr<PilotData> found;
    std::uint32_t mostCopies = 0;
    for (const auto& [pilot, owned] : Record<Inventory>().Data->TryGetItems<PilotDatabase>()) {
        if (!pilot || !ProgressionUtils::CanUpgrade(&owned, *pilot)) continue;
        if (owned.Duplicates <= mostCopies) continue;
        mostCopies = owned.Duplicates;
        found = pilot;
    }
    return found;
}

void OpenTeam() {
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = MainMenuScene::Collection});
    EventBus<SubCategoryChangedEvent<CollectionCategory>>::Raise({CollectionCategory::Pilots});
}

}  // namespace

void GarageGuide::OnCreated() {
    // With the upgrade behind him the player gets no handlers and no blocker, so packs aren't held
    // back here.
    if (OnboardingUtils::IsStepCompleted(*_upgradeStep)) return;
    _packStep->OnStart.Add(*this, &GarageGuide::GivePack);
    _riderStep->OnStart.Add(*this, &GarageGuide::ShowRider);
    _upgradeStep->OnStart.Add(*this, &GarageGuide::OpenRider);
    _upgradeStep->OnComplete.Add(*this, &GarageGuide::UpgradeRider);
    _blocker = Engine::MakeShare<Boosters::BoosterBlockerToken>();
    // In force from the start; GivePack lifts it when the pack step starts.
    Packs()->AddDeliveryBlocker(_blocker);
    // Another pack waits until he has improved a rider.
    _packStep->OnComplete.Add(*this, [this] { Packs()->AddDeliveryBlocker(_blocker); });
    _upgradeStep->OnComplete.Add(*this, [this] { Packs()->RemoveDeliveryBlocker(_blocker); });
    if (OnboardingUtils::IsStepCompleted(*_packStep)) return;
    // The page is still being changed when this is told.
    EventBus<MenuMenuOnSceneVisibleEvent>::Register(*this, [this] { _hasChangedPage = true; });
}

void GarageGuide::Begin() {
    // Comes before the next test, which reads the state of this step. Nobody to upgrade means that
    // the other two steps have nothing to show, but that is only asked once the pack step is
    // completed.
    if (OwnsRiders()) _packStep->Complete();
    if (OnboardingUtils::IsStepCompleted(*_packStep) && !RiderToUpgrade()) {
        _riderStep->Complete();
        _upgradeStep->Complete();
    }
    _sequencer->TryExecuteNextStep();
}

// It drops in on its own page while the engineer tells of it.
void GarageGuide::GivePack() {
    // Queued before the blocker goes. If the step starts again while a pack still waits, no second
    // one is added.
    if (!OwnsRiders() && Packs()->CountWaitingBoosters() == 0) Packs()->EnqueueStarterBooster();
    Packs()->RemoveDeliveryBlocker(_blocker);
}

void GarageGuide::OpenPack() {
    auto* const page = Engine::Scenes::FindFirst<Boosters::BoosterOpeningSequencer>();
    // A tap counts only while a booster is being opened and the page isn't held; otherwise the
    // overlay stays for the next tap.
    if (!page || !page->CurrentBooster() || page->IsHeld()) return;
    _packOverlay->Hide();
    page->Next();
}

// He comes back from the page of packs.
void GarageGuide::FinishPacks() {
    if (OwnsRiders() && Packs()->CountWaitingBoosters() == 0) _packStep->Complete();
}

void GarageGuide::OnFrame() {
    // The exchange clears the flag as it reads it, so FinishPacks runs once for a change of page,
    // in a later frame than the event or after it.
    if (std::exchange(_hasChangedPage, false)) FinishPacks();
    if (_isLookingForCard) FrameCard();
}

void GarageGuide::ShowRider() {
    OpenTeam();
    _isLookingForCard = true;
}

// The cards come one after the other.
void GarageGuide::FrameCard() {
    const std::shared_ptr<PilotData> rider = RiderToUpgrade();
    for (PilotCardDisplayer* const card : Engine::Scenes::FindAll<PilotCardDisplayer>()) {
        // The rider's card may be on show in other scenes too; only the one in "Team" is framed.
        // Until it is there the search is repeated each frame.
        if (!rider || card->Item() != rider || card->GetObject().Scene()->Name() != "Team")
            continue;
        _isLookingForCard = false;
        return EventBus<OnboardingHighlightRequestedEvent>::Raise(
            {_riderStep, Engine::Ref<Engine::RectTransform>(&card->Transform())});
    }
}

void GarageGuide::OpenRider() {
    OpenTeam();
    EventBus<PilotPopupRequestEvent>::Raise({{RiderToUpgrade()}});
}

void GarageGuide::UpgradeRider() {
    auto* const popup = Engine::Scenes::FindFirst<PilotCardPopup>();
    // Begin can complete this step with no popup open, and then there is nothing to upgrade.
    if (!popup) return;
    popup->UpgradeItem();
    popup->Hide();
}

}  // namespace Orvane
