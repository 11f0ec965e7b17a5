/*
 * Fills the team page and ties it to the rest of the game. LoadPage gives the displayers callbacks
 * that raise popup requests, loads the inventories one after the other and then counts the
 * upgrades already made, from which the two progression bars begin. Upgrade events move the bars
 * on, and a completed bar grants a pack. Showing the page suspends saving, and leaving it lifts
 * the suspension and forces a save.
 */
#include "game/menu/pages/MainMenuCollectionManager.h"

#include "engine/scene/Register.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/cards/popups/UpgradeCardEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/online/IProfileService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/rewards/BoosterReward.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/ui/pages/tabs/CollectionCategory.h"
#include "game/ui/pages/tabs/SubCategoryEvents.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuCollectionManager);

namespace {

using GameStateSystem::IProfileService;

// Request selects the popup and T the kind of card it expects. A card of another kind arrives in
// the event as a null pointer.
template <class Request, class T>
void Ask(std::shared_ptr<IInventoryData> card) {
    EventBus<Request>::Raise({{.CardData = std::dynamic_pointer_cast<T>(card)}});
}

/// That the player has made on these cards so far.
template <class Row>
std::uint32_t CountCardUpgrade(const std::vector<Row>& cards) {
    std::uint32_t upgrades = 0;
    // Level 1 counts as no upgrade, so cards at levels 1, 3 and 4 give 0 + 2 + 3 = 5.
    for (const Row& card : cards)
        upgrades += ProgressionUtils::GetLevel(*card) - 1;
    return upgrades;
}

void GrantPack(DataType upgraded) {
    using Boosters::BoosterDatabase;
    RewardSystem::BoosterReward(upgraded == DataType::PART ? BoosterDatabase::BoosterPartsId
                                                           : BoosterDatabase::BoosterRidersId)
        .Grant();
}

}  // namespace

Engine::Task<> MainMenuCollectionManager::LoadPage() {
    const SelectItem showPilot = Ask<PilotPopupRequestEvent, PilotData>;
    const SelectItem showPart = Ask<BikePartPopupRequestEvent, BikePartData>;
    const SelectItem showDrink = Ask<DrinkPopupRequestEvent, DrinkData>;
    _equippedPilotsDisplayer->SetupAction(showPilot);
    _equippedPartsDisplayer->SetupAction(showPart);
    const auto showBike = [this] {
        _bikeEquippedDisplayer->DisplayBikeData().Forget("the team's bike");
    };
    Record<AllTeamsData>().OnBecomeDirty.Add(*this, showBike);
    // The subscription only tells of later changes, so the first display needs a call of its own.
    showBike();
    co_await _pilotInventoryDisplayer->Display(showPilot);
    for (const auto& parts : _bikePartInventoryDisplayers)
        co_await parts->Display(showPart);
    co_await _drinkInventoryDisplayer->Display(showDrink);
    // Comes last, because it counts the cards of the inventories awaited above.
    SetupProgressionUpgrades();
}

void MainMenuCollectionManager::SetupProgressionUpgrades() {
    std::uint32_t partUpgrades = 0;
    for (const auto& parts : _bikePartInventoryDisplayers)
        partUpgrades += CountCardUpgrade(parts->GetDatas());
    _progressionPilotsDisplayer->InitProgressionUpgrade(
        DataType::PILOT, CountCardUpgrade(_pilotInventoryDisplayer->GetDatas()));
    _progressionPartsDisplayer->InitProgressionUpgrade(DataType::PART, partUpgrades);
    // Subscribed after both bars have their starting values, so nothing raised while these are set
    // can grant a pack.
    _progressionPilotsDisplayer->OnSliderComplete.Add(*this, &GrantPack);
    _progressionPartsDisplayer->OnSliderComplete.Add(*this, &GrantPack);
    EventBus<UpgradeCardEvent>::Register(*this, [this](const UpgradeCardEvent& event) {
        if (event.CardDataType == DataType::PILOT) _progressionPilotsDisplayer->AddUpgrade();
        if (event.CardDataType == DataType::PART) _progressionPartsDisplayer->AddUpgrade();
    });
}

void MainMenuCollectionManager::Show(MainMenuSceneOffset direction) {
    MainMenuSceneManager::Show(direction);
    _isCollectionActive = true;
    if (const auto profile = Service::ServiceLocator::Current().Get<IProfileService>())
        profile->SuspendSave(true);
    EventBus<RefreshSubCategoryEvent<CollectionCategory>>::Raise();
}

void MainMenuCollectionManager::Hide(std::optional<MainMenuSceneOffset> direction) {
    MainMenuSceneManager::Hide(direction);
    ReleaseSaves();
}

void MainMenuCollectionManager::OnDestroyed() {
    MainMenuSceneManager::OnDestroyed();
    ReleaseSaves();
}

void MainMenuCollectionManager::ReleaseSaves() {
    // Hide, quitting and destruction may follow one another, but the exchange lets only the first
    // of them through after a Show. A page that was never shown leaves the saving alone.
    if (!std::exchange(_isCollectionActive, false)) return;
    const auto profile = Service::ServiceLocator::Current().Get<IProfileService>();
    if (!profile) return;
    // Lifted first, so that the save is not asked for during the suspension.
    profile->SuspendSave(false);
    profile->ForceSave().Forget("saving after the collection");
}

}  // namespace Orvane
