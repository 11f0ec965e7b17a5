/*
 * Checks the codex in its two forms: a page of the menu that is leafed through with arrows, and a
 * single page laid over the screen. The fixture swaps the CODEX table for a small one of its own.
 * The first test calls CodexManager directly, the second raises events on the EventBus and looks
 * at what the view then holds. Pages slide and fade, so frames have to run before the outcome is
 * read.
 */
#include "game/core/events/EventBus.h"
#include "game/menu/codex/CodexManager.h"
#include "game/menu/codex/CodexView.h"
#include "game/records/GameState.h"
#include "game/records/LocalData.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using namespace Engine;

/// The menu with three pages in its codex, of which two come with series 4.
class CodexTest : public GameTest {
protected:
    CodexTest()
        : GameTest({.Tables = {{"CODEX", R"([
              { "ID": 3, "TemplateKey": "text/Title", "UnlockType": 2 },
              { "ID": 1, "TemplateKey": "text/Body", "UnlockType": 1, "UnlockValue": 4 },
              { "ID": 2, "TemplateKey": "text/Title", "UnlockType": 1, "UnlockValue": 4 } ])"}}}) {}

    std::vector<std::uint16_t> Seen() const { return Record<LocalData>().CodexPagesSeen; }
};

TEST_F(CodexTest, ArrowsLeadToBothEndsAndNotBeyond) {
    Object& page = *Scenes::Find("Help")->Find("Help/Screen/Page");
    auto& codex = *page.Get<CodexManager>();
    // Writes the visible arrows as text, so "<>" means that both ways are open and an empty text
    // that there are none.
    const auto arrows = [&page] {
        return std::string(page.Find("Left")->IsActive() ? "<" : "") +
               (page.Find("Right")->IsActive() ? ">" : "");
    };
    codex.ShowCodex();
    EXPECT_EQ(arrows(), ">");
    codex.GoToNext();
    // A call during the slide is dropped, not queued: after two calls the index is 1.
    codex.GoToNext();  // while it still slides
    FrameLoop::RunFor(0.5);
    EXPECT_EQ(codex.CurrentIndex(), 1);
    EXPECT_EQ(arrows(), "<>");
    codex.GoToNext();
    FrameLoop::RunFor(0.5);
    // Already on the last page, index 2, so this call changes nothing.
    codex.GoToNext();
    EXPECT_EQ(codex.CurrentIndex(), 2);
    EXPECT_EQ(arrows(), "<");

    // An index outside the three pages is brought to the nearest end: 7 becomes 2 and -2 becomes
    // 0. A page opened this way stands alone, without arrows.
    for (const auto& [asked, shown] : {std::pair{7, 2}, {-2, 0}}) {
        codex.OpenPage(asked);
        EXPECT_EQ(codex.CurrentIndex(), shown);
        EXPECT_EQ(arrows(), "");
    }
}

TEST_F(CodexTest, OnePageLiesOverTheScreenUntilItIsClosed) {
    Object& view = *Scenes::Find("GeneralPopups")->Find("GeneralPopups/Screen/Help");
    const Object& pages = *view.Find("Page");
    // There is no page 9, and no page comes with series 5, so nothing opens.
    EventBus<CodexPageRequest>::Raise({.CodexPageID = 9});
    EventBus<CodexSeriePageCheck>::Raise({.SerieID = 5});
    FrameLoop::RunFor(0.5);
    EXPECT_TRUE(pages.Children().empty());

    EventBus<CodexPageRequest>::Raise({.CodexPageID = 3});
    // Raised before the first page has had a frame. Only one page may remain, and the one noted
    // last as seen is 1, the first in the table for series 4.
    EventBus<CodexSeriePageCheck>::Raise({.SerieID = 4});
    FrameLoop::RunFor(0.5);
    ASSERT_EQ(pages.Children().size(), 1u);
    EXPECT_EQ(pages.Children()[0]->Name(), "Text");
    EXPECT_EQ(view.Get<CanvasGroup>()->Opacity, 1);
    EXPECT_EQ(Seen().back(), 1);

    view.Get<CodexView>()->HideCodexPage();
    FrameLoop::RunFor(0.5);
    EXPECT_TRUE(pages.Children().empty());
    // The closed view has to let touches through, or it would cover the screen beneath it unseen.
    EXPECT_FALSE(view.Get<CanvasGroup>()->BlocksTouches);
}

}  // namespace
}  // namespace Orvane
