/*
 * Tests the animator on a small popup with a veil and two children, driven by controllers written
 * as JSON. Make builds the scene and hands out the animator, and Pass runs whole frames, in which
 * states, triggers, blends and layers take effect. The tests then compare the fields and
 * transforms that the clips have written with values worked out from their keys. Two tests restart
 * with the game's content, for its pictures and the rider's model.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/Tweens.h"
#include "engine/assets/Model.h"
#include "engine/assets/Picture.h"
#include "engine/base/JsonParse.h"
#include "engine/scene/Register.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

// Gives the clips a number, a switch and a picture to write. The description below lists the three
// fields, so that a track such as "Veil.Opacity" can find its field by name.
class Veil : public Component {
public:
    float Opacity = 1;
    bool BlocksTouches = true;
    Share<Picture> Cloth;

private:
    BOOST_DESCRIBE_CLASS(Veil, (Component), (Opacity, BlocksTouches, Cloth), (), ())
};
REGISTER_COMPONENT(Veil);

// The tests find the animator in Closed at the beginning. Open lasts as long as its longest track,
// the panel's 0.4 s, although the veil is done after 0.2 s.
constexpr const char* Popup = R"({
    "States": {
        "Closed": { "Veil.Opacity": 0, "Veil.BlocksTouches": false },
        "Open":   { "Veil.Opacity": { "0": 0, "0.2": 1, "Ease": "Linear" }, "Veil.BlocksTouches": true,
                    "Panel/scale": { "0": 0.5, "0.4": 1, "Ease": "Linear" } },
        "Close":  { "Veil.Opacity": { "0": 1, "0.2": 0, "Ease": "Linear" }, "Veil.BlocksTouches": false,
                    "active": { "0": true, "0.2": false } } },
    "Triggers": { "Open": "Open", "Close": "Close" } })";

class AnimatorTest : public EngineTest {
protected:
    // A test may call this more than once. Each call builds another popup, and Thing, Cover and
    // Panel then point into the newest one.
    Animator& Make(const std::string& controller) {
        Thing = &Build(R"({ "name": "Popup", "Veil": {}, "Animator": {},
                            "children": [{ "name": "Panel" }, { "name": "Other" }] })");
        Cover = Thing->Get<Veil>();
        Panel = Thing->Find("Panel");
        Animator& animator = *Thing->Get<Animator>();
        animator.SetController(AnimatorController::Read(ParseContent(controller), "test"));
        return animator;
    }
    void Pass(int frames, double seconds = 0.05) {
        for (int i = 0; i < frames; ++i)
            FrameLoop::RunFrame(seconds);
    }

    Object* Thing = nullptr;
    Object* Panel = nullptr;
    Veil* Cover = nullptr;
};

TEST_F(AnimatorTest, OpensAndClosesAPopup) {
    Animator& animator = Make(Popup);
    Pass(1);
    EXPECT_EQ(Cover->Opacity, 0);
    EXPECT_FALSE(Cover->BlocksTouches);

    animator.Play("Open");
    Pass(1);
    EXPECT_EQ(animator.CurrentState().Id, NameId("Open"));
    EXPECT_NEAR(animator.CurrentState().Length, 0.4f, 1e-6f);
    Pass(2);
    // The first frame after Play shows time 0, so two more make 0.1 s. That is half of the veil's
    // 0.2 s and a quarter of the panel's 0.4 s: 0.5 + 0.25 * 0.5 = 0.625.
    EXPECT_NEAR(Cover->Opacity, 0.5f, 1e-5f);
    EXPECT_NEAR(Panel->LocalScale().Y, 0.625f, 1e-5f);
    EXPECT_TRUE(Cover->BlocksTouches);
    Pass(10);
    // Time is counted in lengths of the state, not in seconds. Open does not loop, so after 0.6 s
    // of its 0.4 s it stands at 1.
    EXPECT_EQ(animator.CurrentState().Time, 1);

    animator.Play("Close");
    Pass(10);
    // Close switches off the animator's own object at 0.2 s. The veil must get its last value in
    // that same update, as no other follows.
    EXPECT_FALSE(Thing->IsActive());
    EXPECT_EQ(Cover->Opacity, 0);

    // Off, it hears nothing; on again, it starts from the beginning, or where it is told.
    animator.SetTrigger("Open");
    animator.Play("Open");
    Thing->SetActive(true);
    Pass(1);
    EXPECT_EQ(animator.CurrentState().Id, NameId("Closed"));
    EXPECT_TRUE(Thing->IsActive());
    animator.StartState = "Open";
    Thing->SetActive(false);
    Thing->SetActive(true);
    Pass(1);
    EXPECT_EQ(animator.CurrentState().Id, NameId("Open"));
}

TEST_F(AnimatorTest, TriggersWaitOnlyWhereTheyCanBeUsed) {
    Animator& animator = Make(Popup);
    Thing->SetActive(false);
    Thing->SetActive(true);
    // No state has been updated yet that could use the trigger, so it has to be kept for the first
    // update, which goes on to Open.
    animator.SetTrigger("Open");  // before its first update
    Pass(1);
    EXPECT_EQ(animator.CurrentState().Id, NameId("Open"));
    Pass(3);
    const float opened = animator.CurrentState().Time;
    animator.SetTrigger("Open");  // it is open: neither started again nor kept
    Pass(1);
    // A restart would show here as a Time that has fallen back.
    EXPECT_GT(animator.CurrentState().Time, opened);
    animator.SetTrigger("Close");
    // Had the second Open been kept, it would lead from Close back to Open within these two
    // frames.
    Pass(2);
    EXPECT_EQ(animator.CurrentState().Id, NameId("Close"));
}

TEST_F(AnimatorTest, ShowsAStateAtATimeAtOnce) {
    Animator& animator = Make(Popup);
    animator.Speed = 0;
    // A quarter of 0.4 s is 0.1 s, where the veil is half way. Update(0) shows it without a frame,
    // and with a speed of 0 the frames after it change nothing.
    animator.Play("Open", 0, 0.25f);
    animator.Update(0);
    EXPECT_NEAR(Cover->Opacity, 0.5f, 1e-5f);
    Pass(5);
    EXPECT_NEAR(Cover->Opacity, 0.5f, 1e-5f);
    EXPECT_NEAR(animator.CurrentState().Time, 0.25f, 1e-6f);
}

TEST_F(AnimatorTest, WinsOverTweensOnlyWhereItsClipMoves) {
    Animator& animator = Make(Popup);
    animator.Play("Open");
    Pass(10);
    Tweens::ScaleTo(*Panel, 3, 0.1f);
    Tweens::MoveToX(*Panel, 30, 0.1f);
    Pass(5);
    // After its end the clip still holds its last scale of 1 against the tween to 3. It has no
    // track for the position, so that tween reaches its 30.
    EXPECT_EQ(Panel->LocalScale().X, 1);
    EXPECT_EQ(Panel->LocalPosition().X, 30);
}

// Wait gives way to Move only if its three conditions hold together. The way to Sit names no From,
// so it is not tied to one state. Arms has weight 0 and leaves the panel alone until a test raises
// it.
constexpr const char* FigureFile = R"({
    "Parameters": { "Lean": 0, "Speed": 0, "Go": "Trigger", "Sits": false },
    "States": {
        "Wait": { "Panel/position": [0, 0, 0], "Length": 1, "Loops": true },
        "Move": { "Panel/position": { "0": [0, 0, 0], "1": [10, 0, 0], "Ease": "Linear" }, "Loops": true },
        "Sit":  { "Panel/position": [0, -1, 0] } },
    "Transitions": [
        { "From": "Wait", "To": "Move", "When": ["Go", "Speed > 3", "!Sits"], "Blend": 0.4 },
        { "From": "Move", "To": "Wait", "When": "Speed < 1" },
        { "To": "Sit", "When": "Sits" },
        { "From": "Sit", "To": "Wait", "When": "!Sits", "After": 1 } ],
    "Layers": [ { "Name": "Arms", "Weight": 0, "States": { "Up": { "Panel/position": [0, 8, 0] } } } ] })";

TEST_F(AnimatorTest, FollowsConditionsAndBlends) {
    Animator& animator = Make(FigureFile);
    const auto state = [&] { return animator.CurrentState().Id; };
    Pass(1);
    animator.SetTrigger("Go");  // too slow: dropped
    Pass(1);
    animator.SetNumber("Speed", 5);
    Pass(1);
    // The speed is high enough by now, but the trigger is gone; had it been kept, this would be
    // Move.
    EXPECT_EQ(state(), NameId("Wait"));
    animator.SetTrigger("Go");
    Pass(1, 0.1);
    EXPECT_EQ(state(), NameId("Move")) << "current from the first moment of the blend";
    Pass(2, 0.1);
    // After 0.2 s Move alone would be at 10 * 0.2 = 2. The blend of 0.4 s is half done and Wait
    // stays at 0, which leaves 1.
    EXPECT_NEAR(Panel->LocalPosition().X, 1, 1e-4f) << "half of the 2 that it has moved";
    animator.SetNumber("Speed", 0);
    Pass(1, 0.1);
    EXPECT_EQ(state(), NameId("Move")) << "a running blend is not cut short";
    // "Speed < 1" has held since the frame before, but it counts only now that the 0.4 s of the
    // blend are over.
    Pass(1, 0.1);
    EXPECT_EQ(state(), NameId("Wait"));
    animator.SetSwitch("Sits", true);
    Pass(1);
    EXPECT_EQ(Panel->LocalPosition().Y, -1);

    animator.SetLayerWeight(1, 0.25f);
    Pass(1);
    // The layer takes its weight's share and leaves the rest to the one below: -0.75 + 2 = 1.25.
    EXPECT_NEAR(Panel->LocalPosition().Y, -1 * 0.75f + 8 * 0.25f, 1e-5f);
}

TEST_F(AnimatorTest, LoopsCountOn) {
    Animator& animator = Make(FigureFile);
    Pass(26, 0.1);
    // The first of the 26 frames shows time 0, so 25 * 0.1 s remain. In a state one second long
    // that is 2.5: the whole rounds are kept, not dropped at each new start.
    EXPECT_NEAR(animator.CurrentState().Time, 2.5f, 1e-3f);
}

TEST_F(AnimatorTest, BlendsClipsByOneOrTwoNumbers) {
    Animator& animator = Make(R"({
        "Parameters": { "X": 0, "Y": 0 },
        "States": { "All": { "Blend": ["X", "Y"], "Clips": [
            { "At": [0, 0], "Clip": { "Panel/position": [0, 0, 0] } },
            { "At": [1, 0], "Clip": { "Panel/position": [10, 0, 0] } },
            { "At": [-1, 0], "Clip": { "Panel/position": [-10, 0, 0] } },
            { "At": [0, 1], "Clip": { "Panel/position": [0, 10, 0] } } ] } } })");
    // Between two clips the position is mixed: X = 0.25 is a quarter of the way from the middle
    // clip to the right one, so 2.5 of 10. X = 3 lies beyond the outermost clip and gets just that
    // one.
    const struct {
        Vector2 At;
        Vector3 Position;
    } cases[] = {{{0, 0}, {0, 0, 0}},      {{1, 0}, {10, 0, 0}},       {{0.25f, 0}, {2.5f, 0, 0}},
                 {{-0.5f, 0}, {-5, 0, 0}}, {{0, 0.75f}, {0, 7.5f, 0}}, {{3, 0}, {10, 0, 0}}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.At.X << ", " << c.At.Y);
        animator.SetNumber("X", c.At.X);
        animator.SetNumber("Y", c.At.Y);
        Pass(1);
        EXPECT_LT(Distance(Panel->LocalPosition(), c.Position), 1e-4f);
    }
}

TEST_F(AnimatorTest, ClocksOfTheirOwn) {
    const struct {
        AnimatorClock Clock;
        bool RunsWhileStopped;
    } cases[] = {{AnimatorClock::Game, false},
                 {AnimatorClock::Unscaled, true},
                 {AnimatorClock::Physics, false}};
    for (const auto& c : cases) {
        SCOPED_TRACE(EnumName(c.Clock));
        Animator& animator = Make(FigureFile);
        animator.Clock = c.Clock;
        // The round before has left the scale at 0, and without this the next animator would not
        // start to move.
        Time::SetScale(1);
        // Frames as long as a physics step let the Physics clock advance along with the others.
        Pass(4, Time::PhysicsStep);
        const float before = animator.CurrentState().Time;
        EXPECT_GT(before, 0.03f);
        Time::SetScale(0);
        Pass(4, Time::PhysicsStep);
        EXPECT_EQ(animator.CurrentState().Time > before, c.RunsWhileStopped);
    }
}

TEST_F(AnimatorTest, ReportsWhatAFileGetsWrong) {
    Animator& animator = Make(R"({
        "States": { "Open": { "Veil.Opacity": { "0.2": 1, "0.1": 0 }, "Veil.Nothing": 3, "Speeed": 1,
                              "Panel/position": [1, 2], "Missing/scale": 2, "Other/scale": 2 } },
        "Triggers": { "Open": "Opened" }, "Start": "Open" })");
    const std::vector<std::string> problems = TakeProblems();
    // The problems come in the order of `parts`, among them keys that go back in time, an unknown
    // field and a position with two numbers. "Missing/scale" is not yet among them: its object is
    // looked for only once the animator runs, in the frame below.
    ASSERT_EQ(problems.size(), 6u);
    const char* const parts[] = {"Veil.Opacity",   "Veil.Nothing", "Speeed",
                                 "Panel/position", "Start",        "Opened"};
    for (std::size_t i = 0; i < problems.size(); ++i)
        EXPECT_NE(problems[i].find(parts[i]), std::string::npos) << problems[i];
    Pass(1);
    EXPECT_EQ(Thing->Find("Other")->LocalScale().X, 2) << "the rest works";
    EXPECT_EQ(TakeProblems().size(), 1u) << "the missing object";
    animator.Play("Nowhere");
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(AnimatorTest, ChangesPicturesAtTheirTime) {
    Restart("content");
    Pass(3);         // its first scene takes the place of all others,
    TakeProblems();  // and has parts that only the game knows
    Make(R"({ "States": { "Show": { "Veil.Cloth": {
        "0": "models/bike/Numbers", "0.1": null, "0.2": "models/bike/Numbers" } } } })");
    // There is nothing between two pictures, so each holds until the next key. The frames show 0,
    // 0.05, 0.1, 0.15 and 0.2 s, and the null at 0.1 s covers the third and fourth.
    for (const bool isThere : {true, true, false, false, true}) {
        Pass(1);
        EXPECT_EQ(Cover->Cloth.Get() != nullptr, isThere);
    }
}

TEST_F(AnimatorTest, PlaysTheClipsOfAModel) {
    Restart("content");
    Pass(3);         // its first scene takes the place of all others,
    TakeProblems();  // and has parts that only the game knows
    Object& rider = Object::Create("Figure");
    const Share<Model> model = Assets::Get<Model>("models/rider/Rider");
    std::vector<Object*> nodes;
    // This relies on parents standing before their children in the list, as a parent's index picks
    // an object already made. A negative index hangs the node on the figure itself.
    for (const ModelNode& node : model->Nodes) {
        nodes.push_back(
            &Object::Create(node.Name, node.Parent < 0 ? rider : *nodes[std::size_t(node.Parent)]));
        nodes.back()->SetLocalPosition(node.Position);
        nodes.back()->SetLocalRotation(node.Rotation);
    }
    Animator& animator = rider.Add<Animator>();
    animator.SetController(Assets::Get<AnimatorController>("animators/Rider"));
    const Object& head = *rider.FindDeep("Head");
    const Object& hand = *rider.FindDeep("Hand_R");
    animator.SetTrigger("Go");
    Pass(10);
    EXPECT_GT(head.Position().Y, 1);
    const Vector3 riding = hand.Position();

    const float middle = head.Position().X;
    animator.SetLayerWeight(1, 1);
    animator.SetNumber("MoveX", 1);
    Pass(1);
    EXPECT_GT(head.Position().X, middle + 0.05f) << "leans to the right";
    // The lean would shift the hand too, and the end of the test compares it with the riding pose
    // from before.
    animator.SetLayerWeight(1, 0);

    animator.SetTrigger("Victory");
    Pass(15);
    EXPECT_GT(hand.Position().Y, riding.Y + 0.2f);
    // The clip is replaced while its state plays, so one frame later the hand must be back where
    // it was in riding.
    animator.ReplaceClip("Celebrate", AnimationClip::OfModel("models/rider/Rider#Ride"));
    Pass(1);
    EXPECT_LT(Distance(hand.Position(), riding), 0.05f);
}

}  // namespace
}  // namespace Engine
