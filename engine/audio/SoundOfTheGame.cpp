// Joins the main stage to the running game: its start, its frames and its end.

#include "engine/audio/AudioStage.h"
#include "engine/audio/OpenAlOutput.h"
#include "engine/audio/SoundRecording.h"
#include "engine/base/Background.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/base/Waits.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

std::unique_ptr<SoundRecording>& TheRecording() {
    static auto& recording = *new std::unique_ptr<SoundRecording>();
    return recording;
}

Share<OpenAlOutput>& TheCard() {
    static auto& card = *new Share<OpenAlOutput>();
    return card;
}

Share<IAudioOutput> OpenOutput() {
    if (SoundRecording::OfTheGame.empty()) {
        if (Application::Options().IsHeadless) return nullptr;
        TheCard() = OpenAlOutput::OpenSoundCard();
        if (!TheCard()) Log::Info("No sound card: playing silently.");
        return TheCard();
    }
    TheRecording() = std::make_unique<SoundRecording>(SoundRecording::OfTheGame);
    return TheRecording()->Output();
}

// Headphones are pulled out and sound servers restart while the game runs. One that hangs answers
// after half a minute, so the game doesn't wait for it.
Task<> ReplaceCard() {
    using namespace std::chrono_literals;
    AudioStage::Main().MoveTo(nullptr);
    TheCard() = nullptr;
    while (!TheCard()) {
        co_await Delay(2s);
        TheCard() = co_await Background::Run(&OpenAlOutput::OpenSoundCard);
    }
    AudioStage::Main().MoveTo(TheCard());
}

void Present() {
    if (TheCard() && TheCard()->IsLost()) ReplaceCard().Forget("the search for a sound card");
    AudioStage::Main().Present(Time::FrameTime());
    if (TheRecording()) TheRecording()->GoOn(Time::UnscaledFrameTime());
}

const bool starts = Application::AddStartHook(StartPhase::Parts, "Sound", [] {
    AudioStage::Main() = AudioStage(OpenOutput());
    Application::AddEndHook([] {
        AudioStage::Main() = AudioStage();
        TheCard() = nullptr;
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
