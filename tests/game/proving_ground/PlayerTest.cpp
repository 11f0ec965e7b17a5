/*
 * Drives the game's scenes through the engine's keyboard, touches and accelerometer, and checks
 * how cars, cameras, a walker and the controls on the screen answer. Open loads a scene and lets
 * it settle; Hold and Play then move time on frame by frame, and the checks read the state that is
 * left. The stick's test needs no scene and builds a canvas of its own. Device, preferences,
 * touches and the accelerometer are shared by the whole process, so whoever changes them puts them
 * back.
 */
#include <gmock/gmock.h>

#include "engine/base/Preferences.h"
#include "engine/device/Device.h"
#include "engine/input/Accelerometer.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Touches.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Canvas.h"
#include "game/driving/controllers/BikeController.h"
#include "game/driving/wheels/Wheel.h"
#include "game/proving_ground/GameController.h"
#include "game/proving_ground/camera/CameraController.h"
#include "game/proving_ground/controls/HeldKey.h"
#include "game/proving_ground/controls/MobileStickUI.h"
#include "game/proving_ground/display/CarStateUI.h"
#include "game/proving_ground/walking/SimpleCharacterController.h"
#include "support/EngineTest.h"

namespace Zelvic {
namespace {

using Engine::Key;
using Engine::Object;
using Engine::Scenes;

/// The scenes for free driving, as the game opens them.
class PlayerTest : public Engine::EngineTest {
protected:
    // Open may have made the shared device a phone, which would otherwise last into the next test.
    ~PlayerTest() override { Engine::Device::Current() = {}; }

    // The kind of device is set before the restart, so that whatever reads it during loading finds
    // it. Loading takes a number of frames: the loop ends once the scene can be found, or after
    // 500 of them. Half a second more lets cars come to rest on their wheels.
    void Open(const std::string& scene, bool isPhone = false) {
        Engine::Device::Current().IsMobile = isPhone;
        Restart("content", "driving/" + scene);
        for (int i = 0; i < 500 && !Scenes::Find(scene); ++i)
            Frame();
        Play(0.5f);
    }
    // Counts one physics step for each frame. Any time above zero gives at least one frame, so
    // 0.02 seconds will do for a short press.
    void Play(float seconds) {
        for (float time = 0; time < seconds; time += Engine::Time::PhysicsStep)
            Frame();
    }
    // Presses all keys before time moves on, so they count as held together. The short wait after
    // the release lets the game see the keys up; without it a second press of the same key could
    // pass for one long one.
    void Hold(std::initializer_list<Key> keys, float seconds) {
        for (const Key key : keys)
            Engine::Keyboard::Press(key);
        Play(seconds);
        Engine::Keyboard::ReleaseAll();
        Play(0.04f);
    }

    static PlayerController& Player() { return *PlayerController::Instance(); }
    // The part has to exist below the player, as the result is dereferenced unchecked.
    template <class T>
    static T& Part() {
        return *Player().GetObject().GetBelow<T>(true);
    }
    static Object& Named(std::string_view name) { return *Player().GetObject().FindDeep(name); }
    // Touches come in screen coordinates, so the middle of the element's own rectangle is
    // converted by way of its canvas.
    static Engine::Vector2 PlaceOf(const Object& element) {
        const auto& rect = *element.Get<Engine::RectTransform>();
        return Engine::Canvas::ToScreen(rect, rect.Rect().Center());
    }
};

TEST_F(PlayerTest, DrivesByKeysAndChangesCars) {
    Open("ProvingGround");
    GameController& game = *GameController::Instance();
    CarController* first = Player().Car();
    ASSERT_TRUE(first && first == game.AllCars[0].Get());
    Hold({Key::W}, 3);
    EXPECT_GT(first->CurrentSpeed(), 8);
    // Five seconds are enough to brake from the speed just reached and then to reverse, which the
    // direction of -1 shows.
    Hold({Key::S}, 5);
    EXPECT_EQ(first->VehicleDirection(), -1);

    // A press of N moves the player on to another car; the result is the car he has afterwards.
    const auto next = [&] {
        Hold({Key::N}, 0.02f);
        return Player().Car();
    };
    const auto& cars = game.AllCars;
    // Cars 1 and 2 are visited by index, and the loop further down needs at least one more to
    // destroy.
    ASSERT_GT(cars.size(), 3u);
    EXPECT_EQ(next(), cars[1].Get());
    // The player's input moves along with him: the new car points to it and the old one lets go.
    EXPECT_EQ(Player().Car()->CarControl, &Part<CarControllerInput>());
    EXPECT_EQ(first->CarControl, nullptr);
    Play(4);
    EXPECT_LT(first->CurrentSpeed(), 0.1f) << "a car without a driver holds its handbrake";
    // Set before the change of cars, since the car takes the setting over when the player gets in.
    Engine::Preferences::Shared().Set("ShiftsByHand", 1);
    const CarController* const pursuer = next();
    EXPECT_EQ(pursuer, cars[2].Get());
    EXPECT_FALSE(pursuer->Gearbox.AutomaticGearBox);
    for (std::size_t i = 3; i < cars.size(); ++i)
        cars[i]->GetObject().Destroy();
    // Lets the destruction take effect. From the car at index 2 the next press then has to pass
    // over the destroyed ones and wrap round to index 0.
    Frame();
    EXPECT_EQ(next(), first) << "the others are gone";
    EXPECT_TRUE(pursuer->Gearbox.AutomaticGearBox) << "the computer doesn't shift";
    Engine::Preferences::Shared().Set("ShiftsByHand", 0);

    // From a scale of 1, steps of -5 and 5 without limits would lead back to 1. Ending at 2 shows
    // that the first was cut short at the lower end and the second stopped at the upper one.
    for (const float delta : {-5.0f, 5.0f})
        game.ChangeTimeScale(delta);
    EXPECT_EQ(Engine::Time::Scale(), 2);
    game.RestartScene();
    Play(1);
    EXPECT_EQ(Engine::Time::Scale(), 1);
    EXPECT_TRUE(Player().Car());
}

TEST_F(PlayerTest, TheCameraFollowsInEachView) {
    Open("ProvingGround");
    auto& view = Part<CameraController>();
    const Engine::Camera& camera = *view.MainCamera;
    const auto distance = [&] {
        return Distance(camera.GetObject().Position(), view.TargetPoint());
    };
    std::vector<std::string> seen;
    // One press for each preset leads back to the first. The binding alternates between even and
    // odd rounds, so C has to work in both ways.
    for (std::size_t i = 0; i < view.CameraPresets.size(); ++i) {
        seen.push_back(view.ActivePreset()->PresetName);
        Part<CarControllerInput>().UseBindingsFromInputManager = i % 2 == 1;
        Hold({Key::C}, 0.02f);
    }
    EXPECT_THAT(seen, testing::Contains("Behind"));
    EXPECT_EQ(view.ActivePreset()->PresetName, seen[0]) << "it has gone round, by either binding";

    // Reversing, one looks back.
    Hold({Key::S}, 1);
    // A negative product means that the camera faces against the car's forward direction.
    EXPECT_LT(Dot(camera.GetObject().Forward(), Player().Car()->GetObject().Forward()), 0);
    Hold({Key::Space}, 2);  // once it stands, one looks ahead again

    // A wall behind the car pushes the camera forward.
    const float free = distance();
    const Object& car = Player().Car()->GetObject();
    Object& wall = Build(R"({ "name": "Wall", "BoxCollider": { "Size": [9, 9, 0.2] } })");
    wall.SetPosition(car.Position() - car.Forward() * 4);
    // The box is thin along its Z axis, so with the car's rotation it stands squarely across the
    // view from behind.
    wall.SetRotation(car.Rotation());
    Play(0.1f);
    EXPECT_LT(distance(), free - 1);
}

TEST_F(PlayerTest, AWreckBehindAWallIsSeenWholeAndOverTheWall) {
    Open("ProvingGround");
    Hold({Key::N}, 0.02f);
    auto* const bike = dynamic_cast<BikeController*>(Player().Car());
    ASSERT_TRUE(bike);
    Play(1);
    const auto& view = Part<CameraController>();
    const Object& camera = view.MainCamera->GetObject();
    // Measured while riding, as the measure for the distance after the crash.
    const float usual = Distance(camera.Position(), view.TargetPoint());
    bike->RequestCrash();
    Play(4);

    const Engine::Vector3 wreck = view.TargetPoint();
    Engine::Vector3 way = camera.Position() - wreck;
    // Flattened, so that the wall stands upright and its distance from the wreck is measured along
    // the ground.
    way.Y = 0;
    Object& wall = Build(R"({ "name": "Wall", "BoxCollider": { "Size": [9, 2.4, 0.2] } })");
    // The wall is centred at the height of the target, so 1.2 of its 2.4 rise above it. Its near
    // face is 1.4 away, and a line of sight clears it only if it climbs more steeply than 1.2 over
    // 1.4, about 41 degrees.
    wall.SetPosition(wreck + way.Normalized() * 1.5f);
    wall.SetRotation(Engine::Quaternion::LookRotation(way));
    Play(2);
    // The camera has to keep its distance, so it can't solve this by moving in front of the wall.
    EXPECT_NEAR(Distance(camera.Position(), wreck), usual, 0.2f);
    Engine::RayHit hit;
    // The bike's own body is left out, or the wreck itself would count as something in the way.
    EXPECT_FALSE(Engine::Physics::Raycast({.Origin = camera.Position(),
                                           .Direction = wreck - camera.Position(),
                                           .Length = usual,
                                           .Ignored = &bike->RB()},
                                          hit));
}

TEST_F(PlayerTest, GetsInAndOutByOnePressEach) {
    Open("Walking");
    auto& walker = *Scenes::FindFirst<SimpleCharacterController>();
    auto& car = *Scenes::FindFirst<CarController>();
    // Puts the walker to the left of the car, the given distance from its side, and a little above
    // the ground. His view is turned after he is moved, because the direction to the car depends
    // on where his camera then is.
    const auto stand = [&](float away) {
        const Object& place = car.GetObject();
        const float side = car.Bounds.Size().X / 2 + away;
        walker.GetObject().SetPosition(place.Position() - place.Right() * side +
                                       Engine::Vector3::Up);
        walker.CameraParent->SetRotation(Engine::Quaternion::LookRotation(
            car.GetObject().ToWorld(car.Bounds.Center()) - walker.CameraParent->Position()));
        Frame();
    };
    stand(2.6f);
    Hold({Key::F}, 0.02f);
    EXPECT_TRUE(walker.IsWorking()) << "too far away";
    stand(1);
    Hold({Key::F}, 0.1f);
    ASSERT_FALSE(walker.IsWorking());
    EXPECT_EQ(Player().Car(), &car);
    // The walker's camera and the car's must not both be there, neither now nor after he gets out.
    EXPECT_EQ(Scenes::FindAll<Engine::Camera>().size(), 1u);
    Hold({Key::W}, 2);
    EXPECT_GT(car.CurrentSpeed(), 5);
    Hold({Key::Space}, 4);

    Hold({Key::F}, 0.1f);
    EXPECT_TRUE(walker.IsWorking());
    EXPECT_EQ(Scenes::FindAll<Engine::Camera>().size(), 1u);
    Play(2);
    EXPECT_LT(car.CurrentSpeed(), 0.1f);
    EXPECT_FALSE(car.EngineIsOn());
    // In the car's own axes, a Z near 0 means beside its middle, and an X beyond half its width
    // means outside the body.
    const Engine::Vector3 place = car.GetObject().ToLocal(walker.GetObject().Position());
    EXPECT_NEAR(place.Z, 0, 0.3f);
    EXPECT_GT(std::abs(place.X), car.Bounds.Size().X / 2);
}

TEST_F(PlayerTest, AThumbHoldsAKeyUntilItsButtonIsGone) {
    Open("Motorcycle", true);
    const auto keys = Scenes::FindAll<HeldKey>();
    const auto gas = std::ranges::find(keys, Key::W, &HeldKey::Key);
    ASSERT_NE(gas, keys.end());
    Engine::Touches::Press(1, PlaceOf((*gas)->GetObject()));
    Play(0.1f);
    EXPECT_TRUE(Engine::Keyboard::IsHeld(Key::W));
    (*gas)->GetObject().Destroy();
    // The finger is still down here, so the key can come up only because its button is gone.
    Play(0.1f);
    EXPECT_FALSE(Engine::Keyboard::IsHeld(Key::W));
    Engine::Touches::Release(1);
}

TEST_F(PlayerTest, ThumbsSlideFromOneButtonToTheNext) {
    Open("ProvingGround", true);
    auto& input = Part<CarControllerInput>();
    // Waits until the steering has run to its end before it is read.
    const auto steering = [&] {
        Play(0.3f);
        return input.Horizontal();
    };
    using Engine::Touches;
    Touches::Press(1, PlaceOf(Named("Left")));
    EXPECT_EQ(steering(), -1);
    // The finger isn't lifted in between, so Left has to let go and Right take hold within one
    // touch.
    Touches::Move(1, PlaceOf(Named("Right")));
    EXPECT_EQ(steering(), 1);
    // The second thumb comes down before the first is lifted; steering returns to 0 while the gas
    // stays on.
    Touches::Press(2, PlaceOf(Named("Gas")));
    Touches::Release(1);
    EXPECT_EQ(steering(), 0);
    EXPECT_EQ(input.Acceleration(), 1);
    EXPECT_FALSE(input.ManualCameraRotation()) << "both are on buttons";
    Touches::Press(3, {270, 600});
    Play(0.1f);
    Touches::Move(3, {290, 600});
    // Just one frame follows the move, so that the delta holds exactly its 20 pixels.
    Frame();
    EXPECT_TRUE(input.ManualCameraRotation());
    EXPECT_EQ(input.ViewDelta(), Engine::Vector2(20, 0));
    Touches::Release(2);
    Touches::Release(3);
    Play(0.1f);
    EXPECT_EQ(input.Acceleration(), 0);

    Named("Steering").Get<Engine::Button>()->Click();
    // A tilt of 0.05 to either side doesn't steer yet, about 0.3 steers halfway and about 0.55
    // fully; beyond that the value stays at 1.
    const struct {
        float Tilt;  // g to the right
        float Steering;
    } cases[] = {{0.05f, 0}, {-0.05f, 0}, {0.555f, 1}, {-0.3055f, -0.5f}, {1, 1}};
    for (const auto& c : cases) {
        Engine::Accelerometer::Report({c.Tilt, -1, 0});
        // The car still rolls a little, and its drift counts, too.
        EXPECT_NEAR(steering(), c.Steering, 0.03f) << c.Tilt;
    }
    Engine::Accelerometer::Report({});
}

TEST_F(PlayerTest, AStickReportsItsWayBeyondTheMiddle) {
    Object& canvas = Build(R"({ "name": "Canvas", "Canvas": {}, "children": [
        { "name": "Stick", "rect": { "size": 600 }, "Shape": {}, "MobileStickUI": { "StickIcon": "." } } ] })");
    const auto& stick = *canvas.GetBelow<MobileStickUI>();
    Frame();
    // Fourteen pixels are 28 units and lie within the dead middle of 30. Fifty are 100 units,
    // which leaves 70 of 230. Three hundred would be 600, but the way ends at 200, which leaves
    // 170 of 230.
    const struct {
        Engine::Vector2 Way;  // pixels, each two units of the canvas
        Engine::Vector2 Value;
    } cases[] = {{{14, 0}, {0, 0}}, {{300, 0}, {170 / 230.0f, 0}}, {{0, -50}, {0, -70 / 230.0f}}};
    for (const auto& c : cases) {
        Engine::Touches::Press(1, {270, 480});
        // The press and the move each get a frame, so that the stick is held before the finger
        // leaves its place.
        Frame();
        Engine::Touches::Move(1, Engine::Vector2{270, 480} + c.Way);
        Frame();
        EXPECT_NEAR(stick.InputValue().X, c.Value.X, 1e-4f);
        EXPECT_NEAR(stick.InputValue().Y, c.Value.Y, 1e-4f);
        Engine::Touches::Release(1);
        Frame();
        EXPECT_FALSE(stick.IsPressed());
    }
}

TEST_F(PlayerTest, ShowsTheHealthOfEachWheel) {
    Open("ProvingGround");
    const auto& state = Part<CarStateUI>();
    Wheel& wheel = *Player().Car()->Wheels[0];
    const auto& image = *Named("Wheel_0").Get<Engine::Graphic>();
    EXPECT_EQ(image.Color, state.FullHPPartColor);
    // No frame passes before the colour is checked: the wheel's health event sets it at once. Half
    // the initial health gives 0.5 between the low and the high colour, while an unharmed wheel
    // has a colour of its own.
    wheel.SetDamage(wheel.InitHealth() / 2);
    EXPECT_EQ(image.Color, Lerp(state.LowHPPartColor, state.HighHPPartColor, 0.5f));
    wheel.Kill();
    EXPECT_EQ(image.Color, state.DeadPartColor);
    Hold({Key::N}, 0.02f);
    // A handler left on the old wheel would go on colouring the picture that now belongs to
    // another car.
    EXPECT_EQ(wheel.OnChangeHealthAction.CountHandlers(), 0u) << "another car is shown now";
}

}  // namespace
}  // namespace Zelvic
