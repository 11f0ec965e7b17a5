#pragma once

#include "game/menu/hub/BikeElementDisplayer.h"
#include "game/menu/hub/BikeInventoryDisplayer.h"
#include "game/ui/buttons/TouchButton.h"
#include "game/ui/pages/MainMenu3DSceneManager.h"
#include "game/ui/scroll/MagneticScroll.h"

namespace Orvane {

/// The page "Bikes": the player tries bikes on and picks the one that his team rides. In the
/// tutorial he may pick any, later only his own.
class MainMenuCustomisationManager final : public MainMenu3DSceneManager {
public:
    static constexpr std::string_view Optional[] = {"SponsorTeam", "Stage"};

    void Show(MainMenuSceneOffset direction) override;
    void Hide(std::optional<MainMenuSceneOffset> direction = {}) override;
    void EquipBike();

protected:
    Engine::Task<> LoadPage() override;

private:
    using Bike = std::shared_ptr<Bikes::BikeData>;

    Engine::Task<> RefreshDisplay();
    void DisplaySelectedBike(Bike bike);
    void DisplayBikeInTheMiddle(Engine::Ref<Engine::RectTransform> card);
    Engine::Task<> ShowLogo(Bike bike);
    void MarkCards() const;
    void DisplayShopOrEquipBtn() const;
    BikeElementDisplayer* CardOf(const Bikes::BikeData& bike) const;

    Engine::Ref<BikeInventoryDisplayer> _bikeInventoryDisplayer;
    Engine::Ref<MagneticScroll> _magneticScroll;
    Engine::Ref<Engine::Image> _sponsorTeam;
    Engine::Ref<Engine::LocalizedText> _modelName;
    Engine::Ref<TouchButton> _saveButton;
    Engine::Ref<TouchButton> _shopButton;
    Engine::Latest _logo{*this};

    Bike _equippedBike;
    Bike _selectedBike;        // none while the page is hidden
    bool _isCentring = false;  // a movement before this one may still tell of its own end

    BOOST_DESCRIBE_CLASS(MainMenuCustomisationManager, (MainMenu3DSceneManager), (EquipBike), (),
                         (_bikeInventoryDisplayer, _magneticScroll, _sponsorTeam, _modelName,
                          _saveButton, _shopButton))
};

}  // namespace Orvane
