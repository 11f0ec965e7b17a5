/*
 * Feeds one inset picture with crashes, finishes and a map that opens and closes, and checks what
 * it shows after each. The news reaches it over the event bus; the answers are read from the
 * objects Frame and Crash and from the hide events collected on the way. The cases run on the same
 * inset one after the other, so their order and their seconds are part of the test.
 */
#include "../race/DuelTest.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/RacePIPCrashHideEvent.h"
#include "game/race_presentation/cameras/RaceCameraFocusEvent.h"
#include "game/race_presentation/inset/PIPManager.h"
#include "game/race_presentation/map/MinimapInteractEvent.h"

namespace Orvane::Race {
namespace {

class InsetTest : public DuelTest {
protected:
    Vehicle::RacingVehicle* Rider(int index) const { return &Bikes[index]->RacingVehicle(); }
};

TEST_F(InsetTest, ShowsWhatTheMainCameraDoesNot) {
    Engine::Object& inset = Build(R"({ "PIPManager": { "View": "." },
        "RacePIPView": { "CrashInfo": "Crash", "CrashPilotPosition": "Crash", "CrashPilotName": "Crash", "PipAnimator": "." },
        "CanvasGroup": {}, "Animator": { "Controller": "animators/Inset" }, "children": [
            { "name": "Frame", "active": false }, { "name": "Crash", "active": false, "Label": {} } ] })");
    std::vector<Vehicle::RacingVehicle*> over;
    EventBus<RacePIPCrashHideEvent>::Register(
        inset.Get<PIPManager>()[0],
        [&](const RacePIPCrashHideEvent& event) { over.push_back(event.CrashVehicle.Get()); });
    // The main camera is on rider 0 from here on, so his finish opens nothing below, while that of
    // rider 1 does.
    EventBus<RaceCameraFocusEvent>::Raise({Rider(0), Teams::TeamSlot::PILOT_A});
    const auto map = [](MinimapInteractionType type) {
        // The type is copied, as the returned function runs after this call has ended.
        return [type] { EventBus<MinimapInteractEvent>::Raise({type}); };
    };
    const struct {
        const char* Name;
        std::function<void()> Do;
        float Seconds;
        bool IsOpen, HasBand;
        std::size_t Over;  // crashes that have been shown
    } cases[] = {
        {"a crash", [&] { EventBus<RacePIPCrashEvent>::Raise({nullptr, Rider(3)}); }, 3, 1, 1, 0},
        {"another", [&] { EventBus<RacePIPCrashEvent>::Raise({nullptr, Rider(4)}); }, 3, 1, 1, 1},
        {"its end", [] {}, 3, 0, 0, 2},
        {"the followed rider is home",
         [&] { EventBus<RacePIPFinishedEvent>::Raise({Rider(0), 5}); }, 1, 0, 0, 2},
        {"the other one is", [&] { EventBus<RacePIPFinishedEvent>::Raise({Rider(1), 5}); }, 1, 1, 0,
         2},
        {"the map", map(MinimapInteractionType::OPEN), 6, 1, 0, 2},
        {"a crash below it", [&] { EventBus<RacePIPCrashEvent>::Raise({nullptr, Rider(5)}); }, 1, 1,
         0, 2},
        {"the map closes", map(MinimapInteractionType::CLOSE), 1, 1, 1, 2},
        {"nothing more", [] {}, 5, 0, 0, 3},
    };
    // The crash raised under the open map shows no band at first. It is kept, gets its band when
    // the map closes, and brings the count from 2 to 3 when it is over.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        c.Do();
        Engine::FrameLoop::RunFor(c.Seconds);
        EXPECT_EQ(inset.Find("Frame")->IsActive(), c.IsOpen);
        EXPECT_EQ(inset.Find("Crash")->IsActive(), c.HasBand);
        EXPECT_EQ(over.size(), c.Over);
    }
}

}  // namespace
}  // namespace Orvane::Race
