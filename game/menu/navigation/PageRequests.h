#pragma once

#include "engine/scene/Component.h"
#include "game/economy/shop/ShopAnchorNavigationEvent.h"
#include "game/ui/pages/MainMenuScene.h"

// What a button calls to lead to another page of the menu.

namespace Orvane {

class MainMenuCategoryChanger : public Engine::Component {
public:
    virtual void ChangeCategory();

private:
    MainMenuScene _targetCategoryScene = MainMenuScene::Home;

    BOOST_DESCRIBE_CLASS(MainMenuCategoryChanger, (Component), (ChangeCategory), (),
                         (_targetCategoryScene))
};

/// Opens the shop at one of its shelves.
class MainMenuShopCategoryChanger final : public MainMenuCategoryChanger {
public:
    void ChangeCategory() override;

private:
    Shop::Utils::ShopAnchors _targetAnchor = Shop::Utils::ShopAnchors::SoftCurrency;

    BOOST_DESCRIBE_CLASS(MainMenuShopCategoryChanger, (MainMenuCategoryChanger), (), (),
                         (_targetAnchor))
};

/// For pages that lie over the others.
class MainMenuFadeCategoryChanger : public Engine::Component {
public:
    void ChangeCategory();

private:
    MainMenuScene _targetCategoryScene = MainMenuScene::Profile;
    bool _show = true;

    BOOST_DESCRIBE_CLASS(MainMenuFadeCategoryChanger, (Component), (ChangeCategory), (),
                         (_targetCategoryScene, _show))
};

class MainMenuBackCategorySceneButton : public Engine::Component {
public:
    void GoBack();

private:
    BOOST_DESCRIBE_CLASS(MainMenuBackCategorySceneButton, (Component), (GoBack), (), ())
};

}  // namespace Orvane
