// The step by which a script sees that races leave nothing behind.

#include <fmt/format.h>

#include <optional>

#include "engine/audio/AudioStage.h"
#include "engine/base/Error.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "game/bike/events/RaceControlEvent.h"
#include "game/bike/events/RacePIPCrashEvent.h"
#include "game/bike/events/RacePresentationStartedEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/TouchScreenEvent.h"
#include "game/core/timer/TimerManager.h"
#include "game/race/events/OnWeatherChangedEvent.h"
#include "game/race/events/QualificationStartedEvent.h"
#include "game/race/events/RaceCategoryChangedEvent.h"
#include "game/race/events/RaceEndedEvent.h"
#include "game/race/events/RaceStartedEvent.h"
#include "game/race/events/TireSelectionStartedEvent.h"
#include "game/race/state/RaceStateController.h"
#include "game/race/track/CheckpointController.h"

namespace Orvane::Race {
namespace {

using namespace Engine;

// What is alive at one moment. TakeCensus compares these numbers with those of its first call.
struct Census {
    std::size_t Scenes = 0;
    // Printed for the reader, but not among the numbers that may not grow.
    std::size_t Objects = 0;
    std::size_t Listeners = 0;  // of what happens in races
    std::size_t Timers = 0;
    std::size_t Voices = 0;
};

// Goes down the tree and counts the object itself too, so one with two childless children gives 3.
std::size_t CountWithAllBelow(const Object& object) {
    std::size_t count = 1;
    for (const Share<Object>& child : object.Children())
        count += CountWithAllBelow(*child);
    return count;
}

// Adds up the handlers on the bus of each event named. The fold has no value for an empty list, so
// at least one event must be given.
template <class... Events>
std::size_t CountListeners() {
    return (EventBus<Events>::CountListeners() + ...);
}

// Events are watched by name here: a leftover listener of an event not in this list goes
// unnoticed. Objects is left at 0 at first and summed afterwards, since it needs a walk through
// the roots of each scene.
Census Present() {
    Census census{
        .Scenes = Scenes::Open().size(),
        .Listeners =
            CountListeners<TouchScreenEvent, OnWeatherChangedEvent, QualificationStartedEvent,
                           RaceCategoryChangedEvent, RaceControlEvent, RaceEndedEvent,
                           RacePIPCrashEvent, RacePresentationStartedEvent, RaceStartedEvent,
                           TireSelectionStartedEvent>() +
            RaceStateController::OnRaceStateInit.CountHandlers() +
            CheckpointController::OnCheckpointReached.CountHandlers() +
            CheckpointController::OnVehicleFinishedRace.CountHandlers(),
        .Timers = Timer::TimerManager::Count(),
        .Voices = AudioStage::Main().CountVoices()};
    for (const Share<Scene>& scene : Scenes::All())
        for (const Share<Object>& root : scene->Roots())
            census.Objects += CountWithAllBelow(*root);
    return census;
}

Task<> TakeCensus(Script::Words) {
    // Lives as long as the program, so all census steps share one baseline. The first step should
    // come once everything that is meant to stay has been loaded, or that counts as growth later.
    static std::optional<Census> first;
    const Census now = Present();
    fmt::print("{} scenes, {} objects, {} listeners, {} timers, {} voices\n", now.Scenes,
               now.Objects, now.Listeners, now.Timers, now.Voices);
    // Set before the comparison, so the first census is compared with itself and passes.
    if (!first) first = now;
    // Only growth fails, and a lower count doesn't move the baseline: after 10 timers at first, 7
    // and then 10 pass, while 11 throws. The numbers are printed before this, so a failing script
    // shows them.
    if (now.Scenes > first->Scenes || now.Listeners > first->Listeners ||
        now.Timers > first->Timers || now.Voices > first->Voices)
        throw Error("there are more than at the first census");
    // There is no co_await or co_return here, so this is a plain function and the error is thrown
    // by the call itself, not when the task is awaited.
    return {};
}

// Initialising this constant is what adds the step; nothing needs to read it.
[[maybe_unused]] const bool isCensusAdded = Script::AddStep(
    "census", "census (of scenes, listeners, timers and voices: never more than at the first)",
    &TakeCensus);

}  // namespace
}  // namespace Orvane::Race
