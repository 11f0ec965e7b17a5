#include "engine/scene/Script.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

class PopupTest : public EngineTest {};

TEST_F(PopupTest, OpensAndClosesByTaps) {
    Restart("content", "gallery/Movement");
    for (const char* step :
         {"tap Movements/OpenPopup", "until Movement/Popup/CanvasGroup.Opacity 1",
          "tap Buttons/Close", "until Movement/Popup/CanvasGroup.Opacity 0", "gone Buttons/Close",
          "tap Movements/OpenPopup", "find Buttons/Close"}) {
        SCOPED_TRACE(step);
        const Task<> played = Script::PlayLine(step);
        for (int i = 0; i < 200 && !played.IsDone(); ++i)
            Frame();
        EXPECT_TRUE(played.IsDone() && !played.HasFailed());
    }
    TakeProblems();  // no sound service has been started, so each button says that it is silent
}

}  // namespace
}  // namespace Engine
