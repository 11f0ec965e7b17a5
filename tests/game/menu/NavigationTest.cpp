/*
 * Builds a small menu of seven pages in memory and checks which of them are visible after requests
 * sent over the event bus. The fixture makes the navigation objects and the pages from JSON, then
 * reports that loading is complete before a test begins. The tests raise events through helpers
 * that run twenty frames afterwards, so that a transition can end, and compare the string that the
 * visible pages put together. The last test raises its event directly, because it needs a page's
 * position before any frame has run.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "game/core/events/EventBus.h"
#include "game/core/scenes/SceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/menu/navigation/MainMenuTransitionManager.h"
#include "game/ui/pages/BackManagerEvent.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using enum MainMenuScene;

/// Five pages that slide and two that lie over them, without anything on them.
class NavigationTest : public EngineTest {
protected:
    NavigationTest() {
        const auto service = MakeShare<SceneLoading::SceneLoadingService>();
        // Registered before anything is built, so that the objects below can find it in the
        // locator. The local pointer is kept because its event is raised further down.
        Service::ServiceLocator::Current().RegisterOrReplace<SceneLoading::ISceneLoadingService>(
            service);
        Build(R"({ "name": "Menu", "MainMenuTransitionManager": {}, "MainMenuBackManager": {} })");
        // The order of building is the order in which Visible names the pages, with the overlays
        // last; an expected string such as "Shop Profile " depends on it. Offsets count in whole
        // pages of 100 by 200. Doubled braces are how fmt::format writes a single one.
        for (const auto& [page, x, y] : {std::tuple{"Shop", -1, 0},
                                         {"Home", 0, 0},
                                         {"Collection", 1, 0},
                                         {"Social", 2, 0},
                                         {"WheelSpin", 0, 1}})
            AddManager<MainMenuSceneManager>(
                fmt::format(R"({{ "name": "{0}", "MainMenuSceneManager": {{ "SceneType": "{0}",
                    "SceneOffset": {{ "OffsetX": {1}, "OffsetY": {2} }}, "SceneRoot": "Page" }},
                    "children": [ {{ "name": "Page", "rect": {{ "size": [100, 200] }} }} ] }})",
                            page, x, y));
        for (const char* overlay : {"Profile", "Settings"})
            AddManager<MainMenuFadeSceneManager>(
                fmt::format(R"({{ "name": "{0}", "CanvasGroup": {{}},
                    "MainMenuFadeSceneManager": {{ "SceneType": "{0}", "SceneRoot": "." }} }})",
                            overlay));
        Frame();
        // After this Home is visible although nobody has asked for a page.
        service->OnLoadingComplete.Raise();
        Frame();
    }
    // The locator is shared by the whole process, so it is renewed to keep this test's service out
    // of the next one.
    ~NavigationTest() override { Service::ServiceLocator::Renew(); }

    // Keeps a closure for each manager, so that both manager types fit into one list. It holds a
    // raw pointer, so the manager has to exist for as long as Visible is called.
    template <class Manager>
    void AddManager(const std::string& json) {
        Manager* const manager = Build(json).Get<Manager>();
        _pages.push_back([manager] {
            return manager->IsVisible() ? EnumName(manager->SceneType()) + " " : std::string();
        });
    }

    void Ask(MainMenuScene page, bool isForced = false) {
        EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = page, .Forced = isForced});
        Settle();
    }
    void Open(MainMenuScene overlay) {
        EventBus<MainMenuFadeCategoryChangedEvent>::Raise({.SceneType = overlay});
        Settle();
    }
    // Names no overlay: Show = false is enough to close the one that is open.
    void Close() {
        EventBus<MainMenuFadeCategoryChangedEvent>::Raise({.Show = false});
        Settle();
    }
    void Back() {
        EventBus<BackManagerEvent>::Raise();
        Settle();
    }
    void Settle() {
        for (int i = 0; i < 20; ++i)
            Frame();
    }
    std::string Visible() const {
        std::string visible;
        for (const auto& page : _pages)
            visible += page();
        return visible;
    }
    // Dereferences what Find returns, so it suits the five sliding pages, which have a child
    // called Page, but not the overlays.
    Object& Root(const char* page) { return *Scenes::Active().Find(std::string(page) + "/Page"); }

private:
    std::vector<std::function<std::string()>> _pages;
};

TEST_F(NavigationTest, OnePageIsThereAtATime) {
    EXPECT_EQ(Visible(), "Home ");
    Ask(Shop);
    EXPECT_EQ(Visible(), "Shop ");
    // This asks for the page that is already open. The forced request after it must still get
    // through.
    Ask(Shop);
    Ask(Home, true);
    EXPECT_EQ(Visible(), "Home ");
    Ask(GrandPrix);
    EXPECT_EQ(Visible(), "Home ");
    EXPECT_EQ(TakeProblems().size(), 1u) << "who asks for a page that isn't there is told";
}

TEST_F(NavigationTest, AnOverlayLiesOverItsPage) {
    Ask(Shop);
    Open(Profile);
    EXPECT_EQ(Visible(), "Shop Profile ");
    Close();
    EXPECT_EQ(Visible(), "Shop ");

    Open(Profile);
    Ask(Collection);
    EXPECT_EQ(Visible(), "Collection ") << "a page closes what lies over the last one";
}

TEST_F(NavigationTest, AnOverlayWithoutAPageBeforeLeadsHome) {
    // Profile is asked for by the event for pages here, not by Open. It still comes up as an
    // overlay, with Home beneath it.
    Ask(Profile);
    EXPECT_EQ(Visible(), "Home Profile ");
    Close();
    EXPECT_EQ(Visible(), "Home ");
    Ask(Shop);
    EXPECT_EQ(Visible(), "Shop ");
}

TEST_F(NavigationTest, TheWayBackGoesToAndFro) {
    Ask(Shop);
    Ask(Collection);
    // Going back swaps the last two pages instead of walking down a history, so Home, the page
    // before Shop, is not reached.
    for (const char* expected : {"Shop ", "Collection ", "Shop "}) {
        Back();
        EXPECT_EQ(Visible(), expected);
    }
}

TEST_F(NavigationTest, APageComesFromWhereItLies) {
    struct Case {
        MainMenuScene Page;
        const char* Name;
        Vector3 Start;
    };
    // Each case starts from the page that the one before left open, so their order matters. A page
    // starts one page's length away, however far apart the offsets are: Shop lies two to the left
    // of Collection, yet starts at -100. From Shop to WheelSpin both offsets differ and only Y
    // counts, which gives {0, 200, 0}.
    for (const auto& c :
         {Case{Collection, "Collection", {100, 0, 0}}, Case{Shop, "Shop", {-100, 0, 0}},
          Case{WheelSpin, "WheelSpin", {0, 200, 0}}, Case{Home, "Home", {0, -200, 0}}}) {
        SCOPED_TRACE(c.Name);
        EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = c.Page});
        EXPECT_EQ(Root(c.Name).LocalPosition(), c.Start);
        Settle();
        EXPECT_EQ(Root(c.Name).LocalPosition(), Vector3());
    }
}

}  // namespace
}  // namespace Orvane
