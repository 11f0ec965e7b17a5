// Joins the main stage to the running game: its start, its frames and its end.

#include "engine/audio/AudioStage.h"
#include "engine/audio/OpenAlOutput.h"
#include "engine/audio/SoundRecording.h"
#include "engine/base/Time.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

std::unique_ptr<SoundRecording>& TheRecording() {
    static auto& recording = *new std::unique_ptr<SoundRecording>();
    return recording;
}

Share<IAudioOutput> OpenOutput() {
    if (SoundRecording::OfTheGame.empty())
        return Application::Options().IsHeadless ? nullptr : OpenAlOutput::OpenSoundCard();
    TheRecording() = std::make_unique<SoundRecording>(SoundRecording::OfTheGame);
    return TheRecording()->Output();
}

void Present() {
    AudioStage::Main().Present(Time::FrameTime());
    if (TheRecording()) TheRecording()->GoOn(Time::UnscaledFrameTime());
}

const bool starts = Application::AddStartHook(StartPhase::Parts, "Sound", [] {
    AudioStage::Main() = AudioStage(OpenOutput());
    Application::AddEndHook([] {
        AudioStage::Main() = AudioStage();
        TheRecording().reset();
    });
});

// Before all else, so that what has ended reads as ended in this frame.
const bool advances = AddToFrame(
    FramePhase::SceneChanges,
    {"Sound clocks", [] { AudioStage::Main().Advance(Time::UnscaledFrameTime()); }}, -1000);

const bool presents = AddToFrame(FramePhase::Drawing, {"Sound", &Present});

}  // namespace
}  // namespace Engine
