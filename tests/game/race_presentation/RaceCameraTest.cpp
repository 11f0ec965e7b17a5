/*
 * Sets the race's own cameras on a duel and checks which one is live, whom it shows and where its
 * eye stands. The fixture copies the camera template, asks the director for the picture and the
 * controller for the rider, and keeps the last focus event. Calls and events change what is
 * wanted; a cut is seen after a frame, a blend or a wait after some seconds of riding. The
 * trackside cameras and the one for a fall are built in their tests, at places from which the
 * expected numbers follow.
 */
#include "../race/DuelTest.h"
#include "engine/animation/BestShotGroup.h"
#include "engine/animation/CameraDirector.h"
#include "engine/physics/BoxCollider.h"
#include "game/bike/events/RaceControlEvent.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/TireSelectionStartedEvent.h"
#include "game/race/state/RaceState.h"
#include "game/race_presentation/cameras/BestShotChildCollider.h"
#include "game/race_presentation/cameras/OverTheRoad.h"
#include "game/race_presentation/cameras/RaceCameraController.h"
#include "game/race_presentation/cameras/RaceCameraFocusEvent.h"
#include "game/race_presentation/cameras/TracksideCameraController.h"
#include "game/race_presentation/cameras/TracksideLens.h"

namespace Orvane::Race {
namespace {

using CustomCamera::BestShotCameraCollider;
using CustomCamera::TracksideCameraController;

/// The race's own cameras over a duel on plain ground.
class RaceCameraTest : public DuelTest {
protected:
    RaceCameraTest() {
        Engine::Object& cameras = Engine::Assets::Get<Engine::Template>("race/Cameras")
                                      ->Copy(Engine::Object::Create("Race"));
        Director = cameras.GetBelow<Engine::CameraDirector>();
        Controller = cameras.Get<RaceCameraController>();
        EventBus<RaceCameraFocusEvent>::Register(
            *Controller, [this](const RaceCameraFocusEvent& event) { Focus = event.Rider; });
    }

    std::string Live() const {
        return Director->Live() ? Director->Live()->GetObject().Name() : "none";
    }
    Engine::Vector3 Eye() const { return Director->GetObject().Position(); }
    void Finish(int pilot) {
        Vehicle::RacingVehicle& vehicle = Bikes[pilot]->RacingVehicle();
        // The lap is set first, so it is already 100 when the finish is reported.
        vehicle.SetCurrentLap(100);
        vehicle.OnFinishRace();
    }

    Engine::Ref<Engine::CameraDirector> Director;
    Engine::Ref<RaceCameraController> Controller;
    // The rider named by the latest focus event, NONE until the first one arrives.
    Teams::TeamSlot Focus = Teams::TeamSlot::NONE;
};

TEST_F(RaceCameraTest, ShowsWhoIsWorthIt) {
    EventBus<RaceControlEvent>::Raise();
    Frame();
    // Three answers must agree: the controller's, the last event's and the place of the eye
    // itself. The number is an index into Bikes and TeamSlots alike.
    const auto isWith = [this](int pilot) {
        return Controller->FollowedBike() == &Bikes[pilot]->GetObject() &&
               Focus == Teams::TeamSlots[pilot] &&
               Distance(Eye(), Bikes[pilot]->GetObject().Position()) < 9;
    };
    // The rows build on one another. Where Seconds is 0 a frame or so must be enough, so the
    // picture has to cut. The finish is still seen after 1 s and has given way 4.5 s later to the
    // other rider, in the view that was chosen before.
    const struct {
        const char* Name;
        std::function<void()> Do;
        float Seconds;
        int Pilot;
        const char* Camera;
    } cases[] = {
        {"the race begins", [] {}, 0, 0, "Race"},
        {"the other rider, at once", [&] { Controller->FocusPilotB(); }, 0, 1, "Race"},
        {"from close behind", [&] { Controller->ToggleThirdPersonCamera(true); }, 1, 1,
         "ThirdPerson"},
        {"back to the first", [&] { Controller->FocusPilotA(); }, 0, 0, "ThirdPerson"},
        {"he is home", [&] { Finish(0); }, 1, 0, "Finish"},
        {"the other one still rides", [] {}, 4.5f, 1, "ThirdPerson"},
        {"who lies on the ground is not shown",
         [&] {
             Bikes[0]->CrashOut();
             Controller->FocusPilotA();
         },
         0, 1, "ThirdPerson"},
        {"nor does he take away the other one's finish", [&] { Finish(1); }, 1, 1, "Finish"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        c.Do();
        Frame();
        Ride(c.Seconds);
        EXPECT_TRUE(isWith(c.Pilot)) << Engine::EnumName(Focus) << " "
                                     << Distance(Eye(), Bikes[c.Pilot]->GetObject().Position());
        EXPECT_EQ(Live(), c.Camera);
    }
}

/// Its number is how many seconds of the start are seen.
class RaceStartTest : public RaceCameraTest, public testing::WithParamInterface<float> {};

INSTANTIATE_TEST_SUITE_P(WholeOrSkipped, RaceStartTest,
                         testing::Values(RaceState::StartRaceDuration, 1.0f));

TEST_P(RaceStartTest, EndsWhereTheRaceIsSeenFrom) {
    const Engine::Object& bike = Bikes[0]->GetObject();
    // Measured from the bike, so that its own way does not count as a step of the camera.
    const auto eye = [&] { return Eye() - bike.Position(); };
    Controller->ShowStart();
    Frame();
    EXPECT_GT(Dot(eye(), bike.Forward()), 3) << "his face, under the red lights";
    Ride(5);
    float nearest = 99, widestStep = 0;
    Engine::Vector3 before = eye();
    const auto watch = [&](float seconds) {
        for (; seconds > 0; seconds -= Engine::Time::PhysicsStep) {
            Frame();
            nearest = std::min(nearest, eye().Length());
            // The exchange hands out the eye of the frame before and stores the new one for the
            // next.
            widestStep = std::max(widestStep, Distance(eye(), std::exchange(before, eye())));
        }
    };
    Controller->FollowStart();
    watch(GetParam());
    EXPECT_LT(widestStep, 0.2f) << "m in a frame";
    EventBus<RaceControlEvent>::Raise();
    watch(1);
    // The whole start must glide into the race view. One cut short after 1 s has more way left and
    // may take up to 1 m in a frame.
    EXPECT_LT(widestStep, GetParam() < RaceState::StartRaceDuration ? 1 : 0.2f);
    EXPECT_GT(nearest, 2.5f) << "around him, not through him";
    EXPECT_LT(Dot(eye(), bike.Forward()), -5);
    Ride(1);
    // The eye of the last watched frame is still in before, so the camera must have come to rest
    // by then.
    EXPECT_LT(Distance(eye(), before), 0.02f);
}

TEST_F(RaceCameraTest, TracksideCamerasWaitForThePlayersBikeAlone) {
    Engine::Object& group = Engine::Object::Create("Trackside");
    auto& shots = group.Add<Engine::BestShotGroup>();
    shots.Rig = "Race";
    shots.SetPriority(5);
    for (const float along : {-100.0f, 60.0f}) {
        Engine::Object& camera = Engine::Object::Create("Camera", group);
        camera.SetPosition({30, 10, along});
        camera.Add<Engine::VirtualCamera>();
        camera.Add<CustomCamera::TracksideLens>();
        camera.Add<BestShotCameraCollider>();
        Engine::Object& gate = Engine::Object::Create("Gate", camera);
        // Inactive until layer, place, trigger and size are set, so the gate wakes up complete.
        gate.SetActive(false);
        gate.SetLayer(Layers::SHOTS);
        // This is a place in the world, not one relative to the camera, which stands 30 to the
        // side and 10 up: the gate lies across the road.
        gate.SetPosition({0, 0, along});
        auto& trigger = gate.Add<Engine::BoxCollider>();
        trigger.SetTrigger(true);
        trigger.SetSize({100, 10, 4});
        gate.Add<CustomCamera::BestShotChildCollider>();
        gate.SetActive(true);
    }
    auto& controller = group.Add<TracksideCameraController>();
    Bikes[0]->RacingVehicle().IsPlayer = true;
    EventBus<TireSelectionStartedEvent>::Raise();
    Frame();
    EXPECT_EQ(Live(), "Trackside");
    // The first camera has the view before a gate has been passed.
    EXPECT_EQ(Eye().Z, -100);
    const Engine::Vector3 ear = Director->GetObject().Find("Ear")->Position();
    EXPECT_NEAR(Distance(ear, Bikes[0]->GetObject().Position()), 8, 0.1f)
        << "a long lens hears him too";

    const auto put = [&](int bike, float along) {
        Bikes[bike]->RB().SetPosition({0, 0, along});
        // Riding on for 0.1 s gives physics the steps in which it can notice the bike inside the
        // gate.
        Ride(0.1f);
        return controller.ActiveCamera();
    };
    EXPECT_EQ(put(1, 60), 0) << "an opponent";
    EXPECT_EQ(put(0, 60), 1);
    EXPECT_EQ(Eye().Z, 60);
    EXPECT_EQ(put(0, 0), 1) << "until the next gate";
    EXPECT_EQ(group.Find("Camera/Gate")->Position(), (Engine::Vector3{0, 0, -100}))
        << "a view that turns must not carry it along";
    EventBus<TireSelectionStartedEvent>::Raise();
    EXPECT_EQ(controller.ActiveCamera(), 0);

    // Once the race has begun, the trackside cameras have the picture while they are watched. In
    // the tire selection above they had it without that.
    EventBus<RaceControlEvent>::Raise();
    for (const auto& [isWatched, camera] :
         {std::pair{false, "Race"}, {true, "Trackside"}, {false, "Race"}}) {
        controller.Watch(isWatched);
        Frame();
        EXPECT_EQ(Live(), camera);
    }

    // Nobody noticed the other rider at the gates.
    put(1, 100);
    // A change of rider picks the camera by where he is now: at 100 he is past both gates, -100
    // and 60, while bike 0 was put back to 0 and is past the first alone.
    Controller->FocusPilotB();
    EXPECT_EQ(controller.ActiveCamera(), 1);
    Controller->FocusPilotA();
    EXPECT_EQ(controller.ActiveCamera(), 0);
}

TEST_F(RaceCameraTest, AFallIsSeenFromOverTheRoad) {
    Engine::Object& object = Engine::Object::Create("Crash");
    auto& camera = object.Add<Engine::VirtualCamera>();
    object.Add<OverTheRoad>();
    camera.Target = &Bikes[3]->GetObject();
    Bikes[3]->RB().SetPosition({25, 0, 60});  // the line runs along z
    Frame();
    const Engine::Vector3 eye = camera.Shoot(true).Position;
    // He lies 25 m beside the line, but the eye stays over the line itself. In z, 51 give or take
    // 6 is 3 to 15 m behind his 60.
    EXPECT_NEAR(eye.X, 0, 0.1f);
    EXPECT_GT(eye.Y, 3);
    EXPECT_NEAR(eye.Z, 51, 6) << "behind him";
}

}  // namespace
}  // namespace Orvane::Race
