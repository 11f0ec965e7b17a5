#pragma once

#include "game/ui/pages/MainMenuSceneManager.h"

namespace Orvane {

/// The page on which the menu begins. Here the player hears what has happened meanwhile.
class MainMenuHomeManager final : public MainMenuSceneManager {
public:
    void OnFrame() override;
    void Show(MainMenuSceneOffset direction) override;
    /// What the player sees first, once all pages of the menu are there.
    void Welcome();
    /// A finished season is shown until its rewards are claimed.
    void TryShowPopups();
    /// Leads to the day's free spin, once after a start.
    void TryShowWheelSpin();
    void UpdateHasJustBootedFlag();

protected:
    Engine::Task<> LoadPage() override;

private:
    Engine::Task<> WelcomeToOneGame();
    Engine::Task<> EndSeason();
    /// Nothing lies over the page, or waits to.
    static bool IsInView();

    float _untilNextLook = 0;          // s
    bool _isSeasonEndCovered = false;  // by a popup that was open before, and so it waits
    bool _isWheelCovered = false;      // by what the player had left lying

    BOOST_DESCRIBE_CLASS(MainMenuHomeManager, (MainMenuSceneManager),
                         (Welcome, TryShowPopups, TryShowWheelSpin, UpdateHasJustBootedFlag), (),
                         ())
};

}  // namespace Orvane
