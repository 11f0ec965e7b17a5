#pragma once

#include "game/economy/wheel/WheelSpinUIController.h"
#include "game/ui/pages/MainMenu3DSceneManager.h"

namespace Orvane::WheelSpin {

/// The page "Wheel": once a day the player spins his bike for a prize, and again for each token.
class WheelSpinSceneManager final : public MainMenu3DSceneManager {
public:
    void Show(MainMenuSceneOffset direction) override;
    void Hide(std::optional<MainMenuSceneOffset> direction = {}) override;
    void OnFrame() override;

protected:
    Engine::Task<> LoadPage() override;

private:
    Engine::Ref<WheelSpinUIController> _uiController;
    /// He has left before he collected, or the game has ended: it is his all the same.
    bool _mayHaveLeftReward = false;

    BOOST_DESCRIBE_CLASS(WheelSpinSceneManager, (MainMenu3DSceneManager), (), (), (_uiController))
};

}  // namespace Orvane::WheelSpin
