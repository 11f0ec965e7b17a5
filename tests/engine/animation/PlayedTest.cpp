/*
 * Tests three things that move objects by themselves: a spline that carries a target, an arm that
 * reaches for a grip, and a timeline of cameras, clips and activations. Each test builds its
 * objects, lets frames of 0.1 s pass and then reads the positions and rotations that result.
 */
#include "engine/animation/HandReach.h"
#include "engine/animation/SplinePlayer.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/animation/VirtualCamera.h"
#include "engine/base/Angle.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

class PlayedTest : public EngineTest {
protected:
    void Pass(int frames) {
        for (int i = 0; i < frames; ++i)
            FrameLoop::RunFrame(0.1);
    }
};

TEST_F(PlayedTest, ASplineMovesItsTargetAtEvenSpeed) {
    Object& root =
        Build(R"({ "name": "Map", "position": [0, 0, 10], "children": [ { "name": "Marker" } ],
        "SplinePlayer": { "Target": "Marker", "Duration": 2, "Turns": true,
                          "Points": [[0, 0, 0], [1, 0, 0], [9, 0, 0], [10, 0, 0]] } })");
    SplinePlayer& player = *root.Get<SplinePlayer>();
    const Object& marker = *root.Find("Marker");
    Pass(1);
    EXPECT_EQ(marker.Position(), Vector3(0, 0, 10)) << "waits for Play";
    player.Play();
    for (int i = 1; i <= 20; ++i) {
        Pass(1);
        // The points lie 1, 8 and 1 apart, so equal time for each stretch would make the speed
        // jump. Even speed over 10 in 2 s is 0.5 a frame.
        EXPECT_NEAR(marker.Position().X, 0.5f * static_cast<float>(i), 0.01f);
    }
    EXPECT_FALSE(player.IsPlaying());
    // This works on a stopped player and without a frame: 1 s of 2 s is the middle.
    player.SetElapsed(1);
    EXPECT_NEAR(marker.Position().X, 5, 0.01f);
    EXPECT_GT(marker.Forward().X, 0.999f);
}

TEST_F(PlayedTest, AHandReachesItsTarget) {
    Object& body = Build(R"({ "name": "Body", "children": [
        { "name": "UpperArm_L", "position": [0, 1, 0], "children": [
            { "name": "LowerArm_L", "position": [0, 0, 1], "rotation": [20, 0, 0], "children": [
                { "name": "Hand_L", "position": [0, 0, 1] } ] } ] } ] })");
    Object& target = Object::Create("Grip");
    target.SetRotation(Quaternion::Euler(0, 90, 0));
    HandReach& reach = body.Add<HandReach>();
    reach.Bind(body, 'L');
    reach.Target = &target;
    const Vector3 shoulder{0, 1, 0};
    // Both bones are 1 long, so the hand gets no farther than 2 from the shoulder. The goal at a
    // distance of 5 leaves the arm stretched towards it, with the hand at Z = 2.
    const struct {
        const char* Name;
        Vector3 Goal;
        Vector3 Hand;
    } cases[] = {
        {"before it", {0.5f, 0.8f, 1.2f}, {0.5f, 0.8f, 1.2f}},
        {"behind it", {-0.3f, 1.5f, -1}, {-0.3f, 1.5f, -1}},
        {"close", {0, 1, 0.2f}, {0, 1, 0.2f}},
        {"out of reach", {0, 1, 5}, {0, 1, 2}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        target.SetPosition(c.Goal);
        Pass(1);
        EXPECT_LT(Distance(reach.Hand->Position(), c.Hand), 2e-3f);
        // The elbow is free to move, but the upper arm must neither stretch nor shrink.
        EXPECT_NEAR(Distance(shoulder, reach.LowerArm->Position()), 1, 1e-4f);
        EXPECT_LT(AngleBetween(reach.Hand->Rotation(), target.Rotation()), 0.1f);
    }
}

TEST_F(PlayedTest, ATimelineShowsCamerasClipsAndObjects) {
    Object& root = Build(R"({ "name": "Show", "children": [
        { "name": "Eye", "CameraDirector": { "BlendSeconds": 0 } },
        { "name": "Base", "position": [100, 0, 0], "VirtualCamera": { "Priority": 50 } },
        { "name": "Front", "VirtualCamera": {} },
        { "name": "Side", "position": [10, 0, 0], "VirtualCamera": {} },
        { "name": "Logo" } ],
        "TimelinePlayer": { "Tracks": [
            { "Name": "Shots", "Type": "Camera", "Clips": [
                { "Start": 0, "Length": 1, "Camera": "Front" }, { "Start": 0.5, "Length": 1.5, "Camera": "Side" } ] },
            { "Name": "Dolly", "Target": "Front", "Clips": [
                { "Clip": { "position": { "0": [0, 0, 0], "1": [0, 4, 0], "Ease": "Linear" } } } ] },
            { "Name": "Title", "Type": "Activation", "Target": "Logo", "Clips": [ { "Start": 1, "Length": 0.5 } ] }
        ] } })");
    TimelinePlayer& player = *root.Get<TimelinePlayer>();
    const Object& eye = *root.Find("Eye");
    const Object& logo = *root.Find("Logo");
    int stops = 0;
    player.Stopped.Add([&] { ++stops; });
    player.Stop();
    Pass(1);
    EXPECT_EQ(stops, 0) << "an idle one has nothing to tell";
    EXPECT_EQ(eye.Position().X, 100);

    player.Play();
    // Play applies time 0 at once, before a frame has run, and the logo's clip starts only at 1 s.
    EXPECT_FALSE(logo.IsActive());
    player.SetTime(0.4f);
    Pass(1);
    // The frame adds 0.1 s, so this is 0.5 s: Front has risen to 4 * 0.5 = 2, and Side is only
    // beginning. Base has priority 50 and still gives way to the timeline.
    EXPECT_LT(Distance(eye.Position(), {0, 2, 0}), 1e-4f);
    player.SetTime(0.65f);
    Pass(1);
    // At 0.75 s the overlap from 0.5 to 1 s is half over: the middle between Front at (0, 3, 0)
    // and Side at (10, 0, 0).
    EXPECT_LT(Distance(eye.Position(), {5, 1.5f, 0}), 1e-3f) << "half way between both";
    Pass(4);
    EXPECT_TRUE(logo.IsActive());
    EXPECT_EQ(eye.Position().X, 10);
    EXPECT_EQ(stops, 0);
    // Ten more frames lead from 1.15 s past the end of the last clip at 2 s, which stops the
    // player and gives the view back to Base.
    Pass(10);
    EXPECT_EQ(stops, 1);
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_TRUE(logo.IsActive()) << "as it was before";
    EXPECT_EQ(eye.Position().X, 100);
}

}  // namespace
}  // namespace Engine
