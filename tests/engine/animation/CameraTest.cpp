/*
 * Tests which virtual camera a director shows and how its view gets from one to another.
 * MakeDirector gives a director that cuts, so that one frame is enough to see a change; tests of
 * blending set BlendSeconds themselves. The cameras stand at different places, and the position of
 * the director's own object tells which one is seen. Judge and Sled are helpers that rate a shot
 * and move a camera late in the frame.
 */
#include "engine/animation/BestShotGroup.h"
#include "engine/animation/CameraDirector.h"
#include "engine/animation/CameraMoves.h"
#include "engine/base/Angle.h"
#include "engine/render/Camera.h"
#include "engine/scene/Register.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

class Judge : public Component, public ICameraExtension {
public:
    float Quality = 0;
    void Adjust(const VirtualCamera&, CameraStage stage, CameraShot& shot) override {
        shot.Quality = Quality;
        // Adjust is told the stage it is called for; without this check the height could be added
        // at more than one of them.
        if (stage == CameraStage::Final) shot.Position += Vector3{0, 1, 0};
    }

private:
    BOOST_DESCRIBE_CLASS(Judge, (Component), (Quality), (), ())
};
REGISTER_COMPONENT(Judge);

/// Moves its camera by itself, as late hooks of the game do.
class Sled : public Component {
public:
    float X = 0;
    void OnLate() override { GetObject().SetPosition({X, 0, 0}); }

private:
    BOOST_DESCRIBE_CLASS(Sled, (Component), (X), (), ())
};
REGISTER_COMPONENT(Sled);

class CameraTest : public EngineTest {
protected:
    CameraDirector& MakeDirector(const std::string& rig = "Main") {
        CameraDirector& director = Object::Create("Eye").Add<CameraDirector>();
        director.Rig = rig;
        director.BlendSeconds = 0;
        return director;
    }
    VirtualCamera& MakeCamera(const std::string& name, int priority, Vector3 position = {}) {
        Object& object = Object::Create(name);
        object.SetPosition(position);
        VirtualCamera& camera = object.Add<VirtualCamera>();
        camera.SetPriority(priority);
        return camera;
    }
    void Pass(double seconds) { FrameLoop::RunFrame(seconds); }
    static float X(const CameraDirector& director) { return director.GetObject().Position().X; }
};

TEST_F(CameraTest, ShowsTheHighestPriorityAndTheLatestAmongEquals) {
    CameraDirector& director = MakeDirector();
    director.GetObject().SetPosition({7, 0, 0});
    Frame();
    EXPECT_EQ(director.Live(), nullptr);
    EXPECT_EQ(X(director), 7) << "without any it stays where it is";

    VirtualCamera& hub = MakeCamera("Hub", 1, {1, 0, 0});
    VirtualCamera& shop = MakeCamera("Shop", 0, {2, 0, 0});
    // The rows build on each other, so their order matters. Setting a priority makes a camera the
    // latest among its equals, even with the number that it already has: at 1 against 1 first the
    // shop wins, then the hub. Being enabled again has the same effect for the shop.
    const struct {
        const char* Name;
        std::function<void()> Do;
        const VirtualCamera* Live;
    } cases[] = {
        {"highest", [] {}, &hub},
        {"the later equal", [&] { shop.SetPriority(1); }, &shop},
        {"the same priority again", [&] { hub.SetPriority(1); }, &hub},
        {"prioritised", [&] { shop.Prioritize(); }, &shop},
        {"disabled", [&] { shop.SetEnabled(false); }, &hub},
        {"enabled again", [&] { shop.SetEnabled(true); }, &shop},
        {"of another rig", [&] { shop.Rig = "Inset"; }, &hub},
        {"destroyed", [&] { hub.GetObject().Destroy(); }, nullptr},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        c.Do();
        Frame();
        EXPECT_EQ(director.Live(), c.Live);
    }
    CameraDirector& inset = MakeDirector("Inset");
    Frame();
    // The hub is destroyed, yet its director stays at 1, where it saw it last. The shop at 2 now
    // belongs to the second rig.
    EXPECT_EQ(X(director), 1);
    EXPECT_EQ(X(inset), 2);
}

TEST_F(CameraTest, BlendsFromThePresentViewWhileTheGameStands) {
    CameraDirector& director = MakeDirector();
    director.BlendSeconds = 1;
    // For the way from C to A this takes the place of the director's one second.
    director.Blends = {{.From = "C", .To = "A", .Seconds = 0}};
    VirtualCamera& a = MakeCamera("A", 1, {0, 0, 0});
    VirtualCamera& b = MakeCamera("B", 0, {10, 0, 0});
    VirtualCamera& c = MakeCamera("C", 0, {0, 0, 0});
    Pass(0.1);
    // Game time stands from here on, so the blends below can advance only by the unscaled length
    // of the frames.
    Time::SetScale(0);
    b.SetPriority(2);
    Pass(0.1);
    EXPECT_EQ(X(director), 0) << "starts where it was";
    for (int i = 0; i < 5; ++i)
        Pass(0.1);
    // The frame before the loop showed the start of the blend; five more make 0.5 s, half of the
    // way to 10.
    EXPECT_NEAR(X(director), 5, 1e-4f);

    // The camera that it leaves moves on, and takes the view along.
    c.SetPriority(3);
    b.GetObject().SetPosition({20, 0, 0});
    Pass(0.1);
    // The new blend sets out from the view at 5. B has moved by 10 since then and the start moves
    // with it: 5 + 10 = 15, with the way to C not yet begun.
    EXPECT_NEAR(X(director), 15, 1e-4f);
    for (int i = 0; i < 11; ++i)
        Pass(0.1);
    EXPECT_EQ(X(director), 0);
    EXPECT_FALSE(director.IsBlending());

    a.GetObject().SetPosition({-5, 0, 0});
    a.SetPriority(4);
    Pass(0.1);
    EXPECT_EQ(X(director), -5) << "this pair cuts";
}

TEST_F(CameraTest, KeepsInViewWhatBothLookAt) {
    CameraDirector& director = MakeDirector();
    director.BlendSeconds = 1;
    const Vector3 sought{0, 0, 10};
    Object& object = Object::Create("Sought");
    object.SetPosition(sought);
    VirtualCamera& behind = MakeCamera("Behind", 1, {0, 9, 0});
    VirtualCamera& beyond = MakeCamera("Beyond", 0, {4, 1, 16});
    for (VirtualCamera* camera : {&behind, &beyond}) {
        camera->LookAt = &object;
        camera->GetObject().Add<CameraAim>();
    }
    Pass(0.1);
    beyond.SetPriority(2);
    for (int i = 0; i < 8; ++i) {
        Pass(0.1);
        const Object& eye = director.GetObject();
        EXPECT_GT(Dot(eye.Forward(), (sought - eye.Position()).Normalized()), 0.999f);
        // Beyond is the nearer camera, sqrt(16 + 1 + 36) = 7.28 from the object. A straight line
        // between the two would pass it at about 4.6, so the limit holds only for a way around it.
        EXPECT_GT(Distance(eye.Position(), sought), 7.2f) << "goes round it";
        EXPECT_NEAR((eye.Rotation() * Vector3::Right).Y, 0, 1e-3f) << "stays level";
    }
}

TEST_F(CameraTest, FollowsOrbitsAndAims) {
    CameraDirector& director = MakeDirector();
    Object& bike = Object::Create("Bike");
    bike.SetPosition({100, 0, 0});
    bike.SetLocalRotation(Quaternion::Euler(20, 90, 0));
    const Object& eye = director.GetObject();
    const Camera& lens = director.GetObject().Add<Camera>();

    VirtualCamera& chase = MakeCamera("Chase", 1);
    chase.FieldOfView = 75;
    chase.Target = &bike;
    CameraFollow& follow = chase.GetObject().Add<CameraFollow>();
    follow.Offset = {0, 2, -5};
    chase.GetObject().Add<CameraAim>();
    Frame();
    EXPECT_EQ(lens.FieldOfView, 75);
    // The bike faces +X, so 5 behind it is X = 95. Its pitch of 20 degrees must not tilt the
    // offset, or the height would not be 2.
    EXPECT_LT(Distance(eye.Position(), {95, 2, 0}), 1e-3f);
    EXPECT_LT(Distance(eye.Forward(), (Vector3{5, -2, 0}).Normalized()), 1e-3f);
    follow.Frame = CameraFrame::World;
    Frame();
    // In the world's frame the offset is added unturned, whatever way the bike faces.
    EXPECT_LT(Distance(eye.Position(), {100, 2, -5}), 1e-3f);

    // With this lag the camera hardly follows within a frame, as the step from -100 to -99 shows
    // below. A change of target has to skip it, or the view would drift across 200 m.
    follow.Lag = follow.TurnLag = 1;
    Object& other = Object::Create("Other");
    other.SetPosition({-100, 0, 0});
    chase.Target = &other;
    Frame();
    EXPECT_LT(Distance(eye.Position(), {-100, 2, -5}), 1e-3f) << "a new target is taken up at once";
    other.SetPosition({-99, 0, 0});
    Frame();
    EXPECT_NEAR(eye.Position().X, -100, 0.1f);
    chase.Target = &bike;

    VirtualCamera& drone = MakeCamera("Drone", 2);
    drone.Target = &bike;
    CameraOrbit& orbit = drone.GetObject().Add<CameraOrbit>();
    orbit.Radius = 5;
    orbit.RadialScale = 2;
    orbit.Horizontal = 90;
    orbit.Vertical = 30;
    Frame();
    // The radius is 5 * 2 = 10. At 30 degrees up, that is 10 * 0.5 = 5 in height and 8.66 on the
    // level, and the 90 degrees put it on the -X side.
    EXPECT_LT(Distance(eye.Position(), {100 - 10 * std::cos(30 * RadiansPerDegree), 5, 0}), 1e-3f);
    EXPECT_LT(Distance(eye.Forward(), (bike.Position() - eye.Position()).Normalized()), 1e-3f);

    const Vector3 last = eye.Position();
    bike.Destroy();
    Frame();
    EXPECT_EQ(eye.Position(), last) << "without its target it keeps its pose";
}

TEST_F(CameraTest, SeesWhatLateHooksWrote) {
    CameraDirector& director = MakeDirector();
    VirtualCamera& camera = MakeCamera("Third", 1);
    Sled& sled = camera.GetObject().Add<Sled>();
    Frame();
    sled.X = 42;
    Frame();
    // Only the late hook carries X to the camera. Seeing 42 after a single frame means that the
    // director reads its cameras after such hooks.
    EXPECT_EQ(X(director), 42);
}

TEST_F(CameraTest, AGroupShowsItsBestShotAndCuts) {
    CameraDirector& director = MakeDirector();
    BestShotGroup& group = Object::Create("Trackside").Add<BestShotGroup>();
    group.SetPriority(5);
    std::vector<Judge*> judges;
    for (int i = 0; i < 3; ++i) {
        Object& object = Object::Create("Camera", group.GetObject());
        object.SetPosition({static_cast<float>(i), 0, 0});
        // Higher than the group's own 5, and still the director shows the group: its cameras do
        // not compete with it, they are for the group to choose from.
        object.Add<VirtualCamera>().SetPriority(9);
        judges.push_back(&object.Add<Judge>());
    }
    Frame();
    EXPECT_EQ(director.Live(), &group);
    EXPECT_EQ(X(director), 2) << "the latest among equals";
    judges[1]->Quality = 1;
    Frame();
    EXPECT_EQ(X(director), 1);
    EXPECT_EQ(director.GetObject().Position().Y, 1) << "an extension's change does not add up";
    Frame();
    EXPECT_EQ(director.GetObject().Position().Y, 1);
    EXPECT_EQ(group.Shown(), judges[1]->GetObject().Get<VirtualCamera>());
}

}  // namespace
}  // namespace Engine
