/*
 * Tests the life of objects and components: the order of their hooks, what happens to things made,
 * moved or referred to while they go, and what becomes of their tasks. The test components write
 * object and hook names into one shared diary, which a test compares as a whole and empties as it
 * reads it. Destroy hides an object at once, but its last hooks wait for the next frame, so many
 * tests call Frame between the act and the check.
 */
#include <fmt/format.h>

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "engine/scene/Template.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

std::string diary;

void Note(const Component& component, std::string_view hook) {
    diary += fmt::format("{}:{} ", component.GetObject().Name(), hook);
}

class Diarist : public Component {
public:
    void OnCreated() override { Note(*this, "created"); }
    void OnEnabled() override { Note(*this, "enabled"); }
    void OnStarted() override { Note(*this, "started"); }
    void OnPhysics() override { Note(*this, "physics"); }
    void OnFrame() override { Note(*this, "frame"); }
    void OnLate() override { Note(*this, "late"); }
    void OnDisabled() override { Note(*this, "disabled"); }
    void OnDestroyed() override { Note(*this, "destroyed"); }

private:
    BOOST_DESCRIBE_CLASS(Diarist, (Component), (), (), ())
};

// The lower Order puts its hooks before those of a plain Diarist, even when that one sits on the
// parent.
class EarlyDiarist : public Diarist {
public:
    static constexpr int Order = -10;

private:
    BOOST_DESCRIBE_CLASS(EarlyDiarist, (Diarist), (), (), ())
};

class Thrower : public Component {
public:
    void OnFrame() override { throw std::runtime_error("flat tyre"); }

private:
    BOOST_DESCRIBE_CLASS(Thrower, (Component), (), (), ())
};

class Forgetful : public Component {
public:
    // No test sets Next, so using it throws an error that names the missing type instead of
    // calling anything.
    void OnFrame() override { Next->OnFrame(); }
    Ref<Diarist> Next;

private:
    BOOST_DESCRIBE_CLASS(Forgetful, (Component), (Next), (), ())
};

class Worker : public Component {
public:
    // A Routine belongs to its component and stops with it, so the endless loop needs no check of
    // its own. The Task below runs on after the component is destroyed and has to ask IsAlive.
    Routine Count() {
        while (true) {
            co_await NextFrame();
            ++Counted;
        }
    }
    Task<> CountOnce() {
        co_await NextFrame();
        Note(*this, IsAlive() ? "alive" : "gone");
    }
    // The token ends the wait early when the component is destroyed, and the task then counts as
    // failed.
    Task<> Rest() { co_await Delay(std::chrono::hours(1), DestructionToken()); }
    int Counted = 0;

private:
    BOOST_DESCRIBE_CLASS(Worker, (Component), (), (), ())
};

/// Makes new things in its very last hook, and wants to live on.
class Clinger : public Diarist {
public:
    // Each line tries another way to outlast the destruction: a new root, a new child, a new
    // component, a move below the dying object and a place among the survivors.
    void OnDestroyed() override {
        Note(*this, "destroyed");
        Object::Create("heir").Add<Diarist>();
        Object::Create("child", GetObject()).Add<Diarist>();
        GetObject().Add<Diarist>();
        Object::Create("mover").SetParent(&GetObject());
        GetObject().SurviveSceneLoads();
    }

private:
    BOOST_DESCRIBE_CLASS(Clinger, (Diarist), (), (), ())
};

/// Still needs its neighbour in its last hooks.
class Saver : public Component {
public:
    void OnDisabled() override { Ask("disabled"); }
    void OnDestroyed() override { Ask("destroyed"); }

private:
    // The reference is tested at the moment of the hook, so the diary tells whether the neighbour
    // could still be reached then.
    void Ask(const char* hook) { diary += fmt::format("{}:{} ", hook, _neighbor ? "met" : "gone"); }
    Ref<Diarist> _neighbor;
    BOOST_DESCRIBE_CLASS(Saver, (Component), (), (), (_neighbor))
};

REGISTER_COMPONENT(Clinger);
REGISTER_COMPONENT(Saver);
REGISTER_COMPONENT(Diarist);
REGISTER_COMPONENT(EarlyDiarist);
REGISTER_COMPONENT(Forgetful);
REGISTER_COMPONENT(Thrower);
REGISTER_COMPONENT(Worker);

class LifecycleTest : public EngineTest {
protected:
    LifecycleTest() { diary.clear(); }
    // Reading leaves the diary empty, so the next comparison sees just what happened since.
    std::string TakeDiary() { return std::exchange(diary, {}); }
};

TEST_F(LifecycleTest, HooksComeInTheirOrder) {
    Object& a = Build(R"({ "name": "a", "Diarist": {}, "children": [
        { "name": "b", "EarlyDiarist": {} },
        { "name": "c", "active": false, "Diarist": {} } ] })");
    // b comes before its parent for its lower Order. All objects are created before the first is
    // enabled, and c gets no hook while it is inactive.
    EXPECT_EQ(TakeDiary(), "b:created a:created b:enabled a:enabled ");
    Frame();
    EXPECT_EQ(TakeDiary(),
              "b:started a:started b:physics a:physics b:frame a:frame b:late a:late ");
    a.Find("b")->SetActive(false);
    a.Find("c")->SetActive(true);
    // Changes of activity call their hooks at once, without a frame. c is created now, as it
    // becomes active for the first time.
    EXPECT_EQ(TakeDiary(), "b:disabled c:created c:enabled ");
    a.Get<Diarist>()->SetEnabled(false);
    Frame();
    // Started is put off until the next frame. a and b are silent, one with its component disabled
    // and the other inactive.
    EXPECT_EQ(TakeDiary(), "a:disabled c:started c:physics c:frame c:late ");
    a.Destroy();
    EXPECT_EQ(TakeDiary(), "");
    Frame();
    // Only c was still enabled, so it alone is disabled. That comes before any destruction, which
    // again follows Order and then the tree.
    EXPECT_EQ(TakeDiary(), "c:disabled b:destroyed a:destroyed c:destroyed ");
}

TEST_F(LifecycleTest, WhatWasNeverActiveIsDestroyedToo) {
    // Without having been active it was never created or enabled, but OnDestroyed still runs and
    // must not count on those hooks.
    Build(R"({ "name": "a", "active": false, "Diarist": {} })").DestroyNow();
    EXPECT_EQ(TakeDiary(), "a:destroyed ");
}

TEST_F(LifecycleTest, WhatIsMadeWhileItsPlaceGoesEndsWithIt) {
    Object::Create("a").Add<Clinger>();
    Frame();
    TakeDiary();
    const Task<> unload = Scenes::Unload(&Scenes::Active());
    Frame();
    EXPECT_TRUE(unload.IsDone());
    // heir is a new root of the scene that goes, so it lives through all its hooks before it ends.
    // What was added to a or below it never becomes active and is just destroyed: the second
    // a:destroyed is the added Diarist. mover has no component and leaves no note.
    EXPECT_EQ(TakeDiary(),
              "a:disabled a:destroyed heir:created heir:enabled child:destroyed a:destroyed "
              "heir:disabled heir:destroyed ");
    // More frames and an empty list of survivors show that nothing is left to end later.
    for (int i = 0; i < 3; ++i)
        Frame();
    EXPECT_EQ(TakeDiary(), "");
    EXPECT_TRUE(Scenes::Surviving().Roots().empty());
}

TEST_F(LifecycleTest, WhatGoesTogetherReachesEachOtherToTheEnd) {
    Object& panel = Build(R"({ "name": "panel", "Saver": { "Neighbor": "slider" },
        "children": [ { "name": "slider", "Diarist": {} } ] })");
    const Ref<Diarist> slider(panel.Find("slider")->Get<Diarist>());
    Frame();
    TakeDiary();
    panel.Destroy();
    // From outside, the slider is missing as soon as its panel is destroyed. Inside the last
    // hooks, the Saver can still reach it, since both go together.
    EXPECT_FALSE(slider);
    Frame();
    EXPECT_EQ(TakeDiary(), "disabled:met slider:disabled destroyed:met slider:destroyed ");
    EXPECT_FALSE(slider);
}

TEST_F(LifecycleTest, AHookThatThrowsStopsNoOther) {
    Build(R"({ "name": "a", "Thrower": {}, "Forgetful": {}, "Diarist": {} })");
    Frame();
    EXPECT_NE(TakeDiary().find("a:frame"), std::string::npos);
    // The error of each hook is reported with its object and component, and the hooks after it
    // still run in the same frame.
    EXPECT_EQ(TakeProblems(),
              (std::vector<std::string>{"a: Thrower.OnFrame: flat tyre",
                                        "a: Forgetful.OnFrame: a reference to Diarist is empty"}));
}

TEST_F(LifecycleTest, ADestroyedObjectReadsAsMissingAtOnce) {
    Object& parent = Object::Create("parent");
    Object& child = Object::Create("child", parent);
    const Ref<Object> ref(&child);
    const std::uint32_t arrangement = parent.ArrangementVersion();
    child.Destroy();
    EXPECT_FALSE(ref);
    EXPECT_TRUE(parent.Children().empty());
    EXPECT_NE(parent.ArrangementVersion(), arrangement);
    // The parent no longer lists the child, but the child still knows its parent: its own last
    // hooks have yet to run.
    EXPECT_EQ(child.Parent(), &parent);
}

TEST_F(LifecycleTest, TasksOutliveTheirComponentAndRoutinesDoNot) {
    Object& object = Object::Create("w");
    Worker& worker = object.Add<Worker>();
    // This share keeps the component in memory, so its count can be read after the object is gone.
    const Share<Worker> keeps(&worker);
    worker.Count().Forget();
    Frame();
    Frame();
    EXPECT_EQ(worker.Counted, 2);
    object.SetActive(false);
    Frame();
    EXPECT_EQ(worker.Counted, 2);
    object.SetActive(true);
    // Being inactive stopped the first routine, so another is started. The object is destroyed
    // before it gets a frame, and the count stays at 2.
    worker.Count().Forget();
    worker.CountOnce().Forget();
    const Task<> rest = worker.Rest();
    object.Destroy();
    Frame();
    Frame();
    EXPECT_EQ(worker.Counted, 2);
    // CountOnce went on in the next frame although its component was destroyed, and noticed it.
    EXPECT_EQ(TakeDiary(), "w:gone ");
    EXPECT_TRUE(rest.IsDone() && rest.HasFailed());  // it needn't be waited for
}

TEST_F(LifecycleTest, MovingKeepsTheWorldPoseWhenAsked) {
    Object& parent = Object::Create("parent");
    parent.SetPosition({10, 0, 0});
    parent.SetRotation(Quaternion::Euler(0, 90, 0));
    Object& child = Object::Create("child");
    child.SetPosition({1, 2, 3});
    child.SetParent(&parent);
    // By default the pose in the world is kept, so the local one is worked out anew from the
    // parent's.
    EXPECT_LT(Distance(child.Position(), {1, 2, 3}), 1e-4f);
    child.SetParent(nullptr, KeepPose::Local);
    // Now the local numbers are kept and become the place in the world. Seen from the parent at x
    // = 10, turned by 90 degrees, the point (1, 2, 3) is (-3, 2, -9).
    EXPECT_LT(Distance(child.Position(), parent.ToLocal({1, 2, 3})), 1e-4f);
    child.SetParent(&child);  // below itself: refused
    EXPECT_EQ(child.Parent(), nullptr);
}

}  // namespace
}  // namespace Engine
