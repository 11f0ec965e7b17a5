#pragma once

#include "game/economy/shop/ShopCategory.h"
#include "game/ui/pages/MainMenuSceneManager.h"

namespace Orvane {

/// The page "Shop". In the tutorial its shelves are empty.
class MainMenuShopManager final : public MainMenuSceneManager {
protected:
    Engine::Task<> LoadPage() override;

private:
    void Initialize();

    std::vector<Engine::Ref<Shop::ShopCategory>> _shopCategories;

    BOOST_DESCRIBE_CLASS(MainMenuShopManager, (MainMenuSceneManager), (), (), (_shopCategories))
};

}  // namespace Orvane
