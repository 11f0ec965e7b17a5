/*
 * Shows and hides objects through their toggle and compares its state with the object and the
 * returned task. Without an animator no frame is needed; with one, visibility and the end of the
 * task wait for the animation.
 */
#include "game/ui/toggles/UIVisibilityToggle.h"

#include "engine/ui/CanvasGroup.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

using UIVisibilityToggleTest = EngineTest;

TEST_F(UIVisibilityToggleTest, WithoutAnAnimatorItChangesAtOnce) {
    Object& hidden = Build(
        R"({ "name": "Hidden", "active": false, "UIVisibilityToggle": { "StartVisible": false } })");
    auto& toggle = *hidden.Get<UIVisibilityToggle>();
    // The object starts inactive and the test runs no frames, so the change has to happen inside
    // the call.
    EXPECT_TRUE(toggle.ShowAsync().IsDone());
    EXPECT_TRUE(toggle.IsVisible() && hidden.IsActive());
    toggle.Hide();
    EXPECT_FALSE(toggle.IsVisible() || hidden.IsActive());
}

TEST_F(UIVisibilityToggleTest, WithAnAnimatorItIsVisibleOnceThatHasMoved) {
    // The fixture has started with an empty content folder; the animator's controller needs the
    // game's own.
    Restart("content", "gallery");
    FrameLoop::RunFor(0.2);  // the first scene opens
    Object& footer = Build(
        R"({ "name": "Footer", "CanvasGroup": {}, "children": [ { "name": "Card", "CanvasGroup": {} } ], "Animator": { "Controller": "animators/Popup", "StartState": "Closed" },
        "UIVisibilityToggle": { "Animator": "/", "StartVisible": false } })");
    Frame();
    auto& toggle = *footer.Get<UIVisibilityToggle>();
    const Task<> shown = toggle.ShowAsync();
    // After 0.1 s the movement is still under way; after 0.5 s in total it must be over.
    FrameLoop::RunFor(0.1);
    EXPECT_FALSE(toggle.IsVisible());
    FrameLoop::RunFor(0.4);
    EXPECT_TRUE(toggle.IsVisible() && shown.IsDone());
    EXPECT_EQ(footer.Get<CanvasGroup>()->Opacity, 1);
}

}  // namespace
}  // namespace Orvane
