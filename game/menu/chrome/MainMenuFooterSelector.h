#pragma once

#include <map>
#include <vector>

#include "engine/animation/Tween.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane {

/// A page of the footer, and its place there.
struct MainMenuCategory {
    MainMenuScene CategoryScene = MainMenuScene::Home;
    Engine::Ref<Engine::RectTransform> CategoryToggle;

    BOOST_DESCRIBE_CLASS(MainMenuCategory, (), (CategoryScene, CategoryToggle), (), ())
};

/// Slides the footer's mark to the page that was asked for, and keeps it there.
class MainMenuFooterSelector : public Engine::Component {
public:
    void OnStarted() override;
    void OnLate() override;

private:
    void CategoryChanged(const MainMenuCategoryChangedEvent& event);

    std::vector<MainMenuCategory> _mainMenuCategories;
    std::vector<Engine::Ref<Engine::RectTransform>> _selectorTransforms;
    float _slideDuration = 0.2f;  // s
    std::vector<Engine::Tween> _slides;
    Engine::Ref<Engine::RectTransform> _chosen;

    BOOST_DESCRIBE_CLASS(MainMenuFooterSelector, (Component), (), (),
                         (_mainMenuCategories, _selectorTransforms, _slideDuration))
};

}  // namespace Orvane
