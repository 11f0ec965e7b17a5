// Joins the main stage to the running game: its start, its frames and its end.

#include "engine/audio/AudioStage.h"
#include "engine/audio/OpenAlOutput.h"
#include "engine/audio/SoundRecording.h"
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

// Headphones are pulled out, and sound servers start late, restart, or hang.
Task<> HoldSoundCard() {
    using namespace std::chrono_literals;
    // The first sounds wait for a healthy server, but no player waits for one that hangs.
    auto patience = 1s;
    while (true) {
        std::future<Share<OpenAlOutput>> opening = OpenAlOutput::OpenSoundCard();
        while (opening.wait_for(std::exchange(patience, 0s)) != std::future_status::ready)
            co_await NextFrame();
        if (const Share<OpenAlOutput> card = opening.get()) {
            AudioStage::Main().MoveTo(card);
            while (!card->IsLost())
                co_await NextFrame();
            AudioStage::Main().MoveTo(nullptr);
        }
        co_await Delay(2s);
    }
}

void Start() {
    AudioStage::Main() = AudioStage();
    Application::AddEndHook([] {
        AudioStage::Main() = AudioStage();
        TheRecording().reset();
    });
    if (!SoundRecording::OfTheGame.empty()) {
        TheRecording() = std::make_unique<SoundRecording>(SoundRecording::OfTheGame);
        AudioStage::Main().MoveTo(TheRecording()->Output());
    } else if (!Application::Options().IsHeadless) {
        HoldSoundCard().Forget("the search for a sound card");
        if (!AudioStage::Main().HasOutput()) Log::Info("No sound card yet: playing silently.");
    }
}

void Present() {
    if (Application::IsLeft()) return AudioStage::Main().Hush();
    AudioStage::Main().Present(Time::FrameTime());
    if (TheRecording()) TheRecording()->GoOn(Time::UnscaledFrameTime());
}

const bool starts = Application::AddStartHook(StartPhase::Parts, "Sound", &Start);

// Before all else, so that what has ended reads as ended in this frame.
const bool advances = AddToFrame(
    FramePhase::SceneChanges,
    {"Sound clocks", [] { AudioStage::Main().Advance(Time::UnscaledFrameTime()); }}, -1000);

const bool presents = AddToFrame(FramePhase::Drawing, {"Sound", &Present});

}  // namespace
}  // namespace Engine
