/*
 * Declares the team page, whose loading fills the displayers and whose showing and hiding enclose
 * a pause in saving. One flag joins the two ends: Show sets it, and the first of Hide, OnQuitting
 * and OnDestroyed to come clears it and releases the saves.
 */
#pragma once

#include "game/cards/display/CardLists.h"
#include "game/cards/display/DrinkInventoryDisplayer.h"
#include "game/cards/display/EquippedPartsDisplayer.h"
#include "game/cards/display/EquippedPilotsDisplayer.h"
#include "game/cards/display/ProgressionUpgradeDisplayer.h"
#include "game/competition/matchmaking/BikeEquippedDisplayer.h"
#include "game/ui/pages/MainMenuSceneManager.h"

namespace Orvane {

/// The page "Team": all riders, parts and drinks, with the line-up above them. While it is open,
/// saving waits, because one upgrade follows the other.
class MainMenuCollectionManager final : public MainMenuSceneManager {
public:
    void Show(MainMenuSceneOffset direction) override;
    void Hide(std::optional<MainMenuSceneOffset> direction = {}) override;
    // Covers a game that ends with the page still open, when the upgrades made on it have yet to
    // be saved.
    void OnQuitting() override { ReleaseSaves(); }
    void OnDestroyed() override;

protected:
    Engine::Task<> LoadPage() override;

private:
    // Needs the inventories to be displayed already, and is meant for one call, as each call
    // subscribes again.
    void SetupProgressionUpgrades();
    void ReleaseSaves();

    Engine::Ref<PilotInventoryDisplayer> _pilotInventoryDisplayer;
    Engine::Ref<DrinkInventoryDisplayer> _drinkInventoryDisplayer;
    // Their upgrades are added up for the single bar of the parts.
    std::vector<Engine::Ref<BikePartInventoryDisplayer>> _bikePartInventoryDisplayers;
    Engine::Ref<EquippedPilotsDisplayer> _equippedPilotsDisplayer;
    Engine::Ref<GameStateEquippedPartsDisplayer> _equippedPartsDisplayer;
    Engine::Ref<BikeEquippedDisplayer> _bikeEquippedDisplayer;
    Engine::Ref<ProgressionUpgradeDisplayer> _progressionPilotsDisplayer;
    Engine::Ref<ProgressionUpgradeDisplayer> _progressionPartsDisplayer;
    // True from Show until the first release after it.
    bool _isCollectionActive = false;

    BOOST_DESCRIBE_CLASS(MainMenuCollectionManager, (MainMenuSceneManager), (), (),
                         (_pilotInventoryDisplayer, _drinkInventoryDisplayer,
                          _bikePartInventoryDisplayers, _equippedPilotsDisplayer,
                          _equippedPartsDisplayer, _bikeEquippedDisplayer,
                          _progressionPilotsDisplayer, _progressionPartsDisplayer))
};

}  // namespace Orvane
