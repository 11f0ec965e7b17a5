// Joins the main stage to the running game: its start, its frames and its end.

#include "engine/audio/AudioStage.h"
#include "engine/audio/OpenAlOutput.h"
#include "engine/base/Time.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

const bool starts = Application::AddStartHook(0, "Sound", [] {
    if (!Application::Options().IsHeadless)
        AudioStage::Main() = AudioStage(OpenAlOutput::OpenSoundCard());
    Application::AddEndHook([] { AudioStage::Main() = AudioStage(); });
});

// Before all else, so that what has ended reads as ended in this frame.
const bool advances = AddToFrame(
    FramePhase::SceneChanges,
    {"Sound clocks", [] { AudioStage::Main().Advance(Time::UnscaledFrameTime()); }}, -1000);

const bool presents = AddToFrame(FramePhase::Drawing,
                                 {"Sound", [] { AudioStage::Main().Present(Time::FrameTime()); }});

}  // namespace
}  // namespace Engine
