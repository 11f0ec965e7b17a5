// The step that judges the menu after somebody has touched it at random.

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Waits.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "game/core/events/EventBus.h"
#include "game/menu/chrome/MainMenuCategoryTile.h"
#include "game/menu/navigation/MainMenuTransitionManager.h"
#include "game/ui/toggles/BetterToggle.h"

namespace Orvane {
namespace {

using namespace Engine;

/// The pages that slide and can be seen now, and those that lie over them.
std::string PagesInView() {
    std::string pages;
    for (const auto* page : Scenes::FindAll<MainMenuSceneManager>())
        if (page->IsVisible()) pages += fmt::format(" {}", EnumName(page->SceneType()));
    for (const auto* page : Scenes::FindAll<MainMenuFadeSceneManager>())
        if (page->IsVisible()) pages += fmt::format(" over it {}", EnumName(page->SceneType()));
    return pages;
}

std::string MarkInFooter() {
    for (const auto* tile : Scenes::FindAll<MainMenuCategoryTile>())
        if (tile->GetObject().Get<BetterToggle>()->IsActive()) return tile->GetObject().Name();
    return "nothing";
}

/// Whatever is open, the footer's button leads Home, which alone is in view then.
Task<> CheckMenu(Script::Words) {
    constexpr auto Settling = std::chrono::seconds(3);
    co_await Delay(Settling);
    if (Time::Scale() != 1) throw Error(fmt::format("time runs {} times as fast", Time::Scale()));
    if (!Scenes::Find("Home")) throw Error("the menu is closed");
    const double before = Time::GameTime();
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = MainMenuScene::Home});
    co_await Delay(Settling);
    if (Time::GameTime() - before < 1) throw Error("time stands still");
    if (const std::string pages = PagesInView(); pages != " Home")
        throw Error("in view, in place of Home:" + pages);
    if (MarkInFooter() != "Home") throw Error("the footer marks " + MarkInFooter());
}

[[maybe_unused]] const bool isMenuTrialAdded = Script::AddStep(
    "check-menu", "check-menu (its pages are in order, and the way Home is open)", &CheckMenu);

}  // namespace
}  // namespace Orvane
