#pragma once

#include "engine/ui/Label.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/toggles/BetterToggle.h"

namespace Orvane {

/// A page's place in the footer: lit while its page is there, whoever asked for it.
class MainMenuCategoryTile : public Engine::Component {
public:
    /// After its toggle, whose first state it shows.
    static constexpr int Order = BetterToggle::Order + 1;

    void OnCreated() override;

private:
    void CategoryChanged(const MainMenuCategoryChangedEvent& event);
    void Show(bool isActive);

    MainMenuScene _sceneType = MainMenuScene::Home;
    Engine::Ref<Engine::Label> _categoryIcon;
    Engine::Color _activeColor{1, 1, 1, 1};
    Engine::Color _inactiveColor{1, 1, 1, 0.6f};
    Engine::Ref<BetterToggle> _betterToggle;
    bool _isActive = false;

    BOOST_DESCRIBE_CLASS(MainMenuCategoryTile, (Component), (), (),
                         (_sceneType, _categoryIcon, _activeColor, _inactiveColor, _betterToggle))
};

}  // namespace Orvane
