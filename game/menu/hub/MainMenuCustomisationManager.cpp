/*
 * Lets the player look through the bikes, try one on and ride it. _equippedBike is the one he
 * rides and _selectedBike the one he looks at. Taps, the scroll coming to rest and the opening of
 * the page all lead to DisplaySelectedBike, which updates the page and raises
 * MainMenuBikeChangedEvent for the stages. EquipBike makes the selection permanent in the records,
 * while Hide puts the ridden bike back if another was only tried on.
 */
#include "game/menu/hub/MainMenuCustomisationManager.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/menu/hub/MainMenuBikeChangedEvent.h"
#include "game/menu/hub/SequenceBikeSelectionController.h"
#include "game/menu/onboarding/CompleteOnboarding.h"
#include "game/records/AllTeamsData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/PlayerData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/rewards/TeamImageReward.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuCustomisationManager);

namespace {

void Tell(std::string_view which, const Bikes::BikeData& bike) {
    Engine::Log::Info(
        fmt::format("[CUSTOMISATION] {} bike to display : {} - {}", which, bike.ID, bike.NameKey));
}

}  // namespace

Engine::Task<> MainMenuCustomisationManager::LoadPage() {
    _magneticScroll->OnMagnetisation.Add(
        *this, [this](Engine::Ref<Engine::RectTransform> card) { DisplayBikeInTheMiddle(card); });
    EventBus<OnboardingCompletedEvent>::Register(
        *this, [this] { RefreshDisplay().Forget("the list of bikes"); });
    // Nothing is selected yet, so this hides the page without raising a bike event.
    Hide();
    return RefreshDisplay();
}

Engine::Task<> MainMenuCustomisationManager::RefreshDisplay() {
    // Forgotten so that the same bike can be shown again after a refresh; DisplaySelectedBike
    // ignores one that is already selected.
    _selectedBike = nullptr;
    _equippedBike = MainMenuBikeChangedEvent::BikeOfPlayer();
    if (_equippedBike) Tell("Equipped", *_equippedBike);
    co_await _bikeInventoryDisplayer->Display([this](const std::shared_ptr<IInventoryData>& item) {
        // The cast yields null for an item that is no bike, which DisplaySelectedBike logs and
        // ignores.
        DisplaySelectedBike(std::dynamic_pointer_cast<Bikes::BikeData>(item));
    });
    // Has to wait for Display, since MarkCards looks for the cards in the list's container.
    MarkCards();
}

void MainMenuCustomisationManager::Show(MainMenuSceneOffset direction) {
    MainMenu3DSceneManager::Show(direction);
    // The player may have bought one, or the team got another.
    [](MainMenuCustomisationManager& page) -> Engine::Task<> {
        // The page is a parameter and not a capture: the lambda object is gone after this
        // statement, while a coroutine keeps its parameters for as long as it runs.
        co_await page.RefreshDisplay();
        // The player may have left the page while the list loaded; selecting then would change the
        // stages behind another page.
        if (page.HasFocus()) page.DisplaySelectedBike(page._equippedBike);
    }(*this)
                                                  .Forget("the list of bikes");
}

void MainMenuCustomisationManager::Hide(std::optional<MainMenuSceneOffset> direction) {
    MainMenu3DSceneManager::Hide(direction);
    // What was only tried on comes off.
    if (_selectedBike && _equippedBike && _selectedBike->ID != _equippedBike->ID)
        EventBus<MainMenuBikeChangedEvent>::Raise(MainMenuBikeChangedEvent::Of(*_equippedBike));
    _selectedBike = nullptr;
}

void MainMenuCustomisationManager::DisplaySelectedBike(Bike bike) {
    if (!bike) return Engine::Log::Warning("[CUSTOMISATION] Item is not a bike.");
    // Also ends the loop between list and scroll: a tap selects a bike and scrolls to its card,
    // and the scroll then reports that same card.
    if (_selectedBike && _selectedBike->ID == bike->ID) return;
    Tell("Selected", *bike);
    _selectedBike = bike;
    _modelName->SetKey(bike->GetDisplayName());
    if (_sponsorTeam) ShowLogo(bike).Forget("the logo of a bike's team");
    if (BikeElementDisplayer* const card = CardOf(*bike)) {
        // Reports that come while the scroll is being started are not the player's choice, so
        // DisplayBikeInTheMiddle ignores them. Later ones find the bike already selected.
        _isCentring = true;
        _magneticScroll->StartMagnetisationTo(Engine::RectTransform::Of(card->GetObject()), true);
        _isCentring = false;
    }
    EventBus<MainMenuBikeChangedEvent>::Raise(MainMenuBikeChangedEvent::Of(*bike));
    MarkCards();
    DisplayShopOrEquipBtn();
}

// What comes to rest there is the one that he looks at, whether he has tapped or swiped.
void MainMenuCustomisationManager::DisplayBikeInTheMiddle(Engine::Ref<Engine::RectTransform> card) {
    if (_isCentring || !card || !HasFocus()) return;
    if (const auto* const displayer = card->GetObject().Get<BikeElementDisplayer>())
        DisplaySelectedBike(displayer->Item());
}

Engine::Task<> MainMenuCustomisationManager::ShowLogo(Bike bike) {
    // When he swipes quickly, an earlier logo may arrive after a later one; only the newest run
    // may set the sprite.
    const auto run = _logo.Begin();
    const auto picture = co_await bike->GetTeamLogoAsync();
    if (!run.IsOutdated() && picture) _sponsorTeam->SetSprite(picture);
}

BikeElementDisplayer* MainMenuCustomisationManager::CardOf(const Bikes::BikeData& bike) const {
    // Cards are found by object name, which must be the bike's ID in decimal: bike 12 is looked up
    // as "12".
    Engine::Object* const card =
        _bikeInventoryDisplayer->Container().GetObject().Find(std::to_string(bike.ID));
    auto* const displayer = card ? card->Get<BikeElementDisplayer>() : nullptr;
    if (!displayer)
        Engine::Log::Warning(fmt::format("No bike element displayer found for bike {}", bike.ID));
    return displayer;
}

void MainMenuCustomisationManager::MarkCards() const {
    // Goes through all bikes and not just the two marked ones, so that marks are also taken off
    // the cards that had them before.
    for (const Bike& bike : _bikeInventoryDisplayer->GetDatas()) {
        BikeElementDisplayer* const card = CardOf(*bike);
        if (!card) continue;
        card->ToggleEquipState(_equippedBike && bike->ID == _equippedBike->ID);
        card->ToggleSelection(_selectedBike && bike->ID == _selectedBike->ID);
    }
}

// Needs a selected bike. In the tutorial any bike can be saved. Afterwards the ridden one shows
// the save button disabled, another owned one shows it enabled, and one he doesn't own shows the
// shop button.
void MainMenuCustomisationManager::DisplayShopOrEquipBtn() const {
    const bool isInTutorial = OnboardingUtils::IsInTutorial();
    const bool isRidden = _equippedBike && _equippedBike->ID == _selectedBike->ID;
    const bool mayRide = isInTutorial || isRidden || Record<Inventory>().HasItem(*_selectedBike);
    _saveButton->GetObject().SetActive(mayRide);
    _shopButton->GetObject().SetActive(!mayRide);
    _saveButton->SetInteractable(isInTutorial || !isRidden);
}

void MainMenuCustomisationManager::EquipBike() {
    if (!_selectedBike) return;
    // From here on both have the same ID, so Hide no longer takes the bike off.
    _equippedBike = _selectedBike;
    Edit<AllTeamsData>()->AssignNewBike(*_equippedBike);
    if (OnboardingUtils::IsInTutorial()) {
        // In the tutorial the save button stays enabled after use, so the same bike can come
        // through here twice; its image is granted once.
        if (!Record<Inventory>().HasTeamImage(_equippedBike->ID))  // he may tap again
            RewardSystem::TeamImageReward(_equippedBike->ID).Grant();
        Edit<PlayerData>()->SetProfilePictureAddress(_equippedBike->ID);
    }
    MarkCards();
    DisplayShopOrEquipBtn();
    // Raised last, when records, marks and buttons already agree on the new bike.
    EventBus<StartBikeSelectionSequenceEvent>::Raise();
}

}  // namespace Orvane
