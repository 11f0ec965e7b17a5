#pragma once

#include "game/ui/pages/MainMenuSceneManager.h"

namespace Orvane {

/// The page on which the menu begins. Here the player hears what has happened meanwhile.
class MainMenuHomeManager final : public MainMenuSceneManager {
public:
    void OnFrame() override;
    void Show(MainMenuSceneOffset direction) override;
    /// A finished season is shown until its rewards are claimed.
    void TryShowPopups();

protected:
    Engine::Task<> LoadPage() override;

private:
    Engine::Task<> EndSeason();

    float _untilNextLook = 0;  // s

    BOOST_DESCRIBE_CLASS(MainMenuHomeManager, (MainMenuSceneManager), (TryShowPopups), (), ())
};

}  // namespace Orvane
