/*
 * Declares a shop page whose content can be filled later than the page is loaded: LoadPage decides
 * whether Initialize runs at once or waits for an event.
 */
#pragma once

#include "game/competition/seasons/SeasonSponsorDisplayer.h"
#include "game/economy/shop/ShopCategory.h"
#include "game/ui/pages/MainMenuSceneManager.h"

namespace Orvane {

/// The page "Shop". In the tutorial its shelves are empty.
class MainMenuShopManager final : public MainMenuSceneManager {
public:
    // The sponsor's reference may be missing, which is why ShowSeason tests it before use.
    static constexpr std::string_view Optional[] = {"SeasonSponsorDisplayer"};

protected:
    Engine::Task<> LoadPage() override;

private:
    void Initialize();
    void ShowSeason();

    std::vector<Engine::Ref<Shop::ShopCategory>> _shopCategories;
    Engine::Ref<Season::SeasonSponsorDisplayer> _seasonSponsorDisplayer;

    BOOST_DESCRIBE_CLASS(MainMenuShopManager, (MainMenuSceneManager), (), (),
                         (_shopCategories, _seasonSponsorDisplayer))
};

}  // namespace Orvane
