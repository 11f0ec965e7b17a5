/*
 * Plays the part of an advertising service without reaching one. Start, Load and Show hand their
 * work to coroutines, which wait for the next frame and then raise the signals of IAds. The units
 * in _ready link Load to Show, and Watch runs the screen with the countdown. A script step can
 * exchange the current TestAds for one that misbehaves.
 */
#include "engine/cloud/local/TestAds.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Waits.h"
#include "engine/cloud/local/TestAdvertisement.h"
#include "engine/scene/Script.h"
#include "engine/scene/Template.h"

namespace Engine::Cloud {
namespace {

constexpr std::string_view Screen = "screens/TestAdvertisement";

/// Whether it was watched to the end.
Task<bool> Watch(float seconds) {
    // Without the screen the time just passes and counts as watched: 5 seconds become a delay of
    // 5000 ms.
    if (!Assets::Index().Find(Screen)) {
        co_await Delay(std::chrono::milliseconds(static_cast<int>(seconds * 1000)));
        co_return true;
    }
    const Share<Template> screen = Assets::Get<Template>(Screen);
    const Ref<Object> holder = &Object::Create("Advertisement");
    holder->SurviveSceneLoads();
    const Task<bool> watching = screen->Copy<TestAdvertisement>(*holder).Play(seconds);
    // A task that fails counts as not watched, and its Result is read only when there was no
    // failure.
    const bool isRemoved = co_await FailureOf(watching) != nullptr;
    // The holder may be gone by now, so the reference is tested first.
    if (holder) holder->Destroy();
    co_return !isRemoved && watching.Result();
}

struct Manner {
    std::string_view Name;
    TestAdSettings Settings;
};
constexpr Manner Manners[] = {{"play", {}},
                              {"never-start", {.NeverStarts = true}},
                              {"never-ready", {.IsNeverReady = true}},
                              {"fail", {.FailsToShow = true}}};

Task<> SetManner(Script::Words words) {
    const auto* manner = std::ranges::find(Manners, words.at(0), &Manner::Name);
    if (manner == std::end(Manners)) throw Error("advertisements can't " + words[0]);
    // The new object has nothing loaded and has not been started, so Start and Load must be called
    // on it again.
    IAds::Current() = MakeShare<TestAds>(manner->Settings);
    co_return;
}

[[maybe_unused]] const bool isAdded = Script::AddStep(
    "advertisements", "advertisements play|never-start|never-ready|fail (from the next start on)",
    &SetManner);

}  // namespace

Share<IAds>& IAds::Current() {
    // Allocated and never deleted, so it can be used at any time, even while other statics are set
    // up or torn down.
    static auto& current = *new Share<IAds>();
    return current;
}

void TestAds::Start() {
    // The exchange marks it as started even under NeverStarts; a second call does nothing.
    if (std::exchange(_hasStarted, true) || _settings.NeverStarts) return;
    FinishStart().Forget("the start of the advertisements");
}

void TestAds::Load(std::string unit) {
    if (!_settings.IsNeverReady) FinishLoad(std::move(unit)).Forget("loading an advertisement");
}

void TestAds::Show(std::string unit) {
    Play(std::move(unit)).Forget("showing an advertisement");
}

Task<> TestAds::FinishStart() {
    co_await NextFrame();
    Started.Raise();
}

Task<> TestAds::FinishLoad(std::string unit) {
    co_await NextFrame();
    _ready.insert(unit);
    Loaded.Raise(unit);
}

Task<> TestAds::Play(std::string unit) {
    // Taken out before the wait, so one load is good for one showing, even one that is told to
    // fail.
    const bool wasReady = _ready.erase(unit) > 0;
    co_await NextFrame();
    if (!wasReady || _settings.FailsToShow) {
        DisplayFailed.Raise(unit, wasReady ? "it was told to fail" : "none is loaded");
        co_return;
    }
    // The reward comes before Hidden. An advertisement left early raises Hidden alone, and one
    // that can't be shown raises only DisplayFailed.
    if (co_await Watch(_settings.Seconds)) RewardReceived.Raise(unit);
    Hidden.Raise(unit);
}

}  // namespace Engine::Cloud
