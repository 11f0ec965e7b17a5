/*
 * Runs physics as steps of the frame and carries data between components and the physics world.
 * Components register in shared lists; Simulate takes over their moves and settings, steps the
 * world and shows the result on the objects. TellListeners then turns the world's contact and
 * trigger events into notices and calls the listeners. Interpolate and ShowExactPoses share a flag
 * that tells whether the exact poses are already on the objects.
 */
#include "engine/physics/Physics.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/Joint.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/WheelCollider.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

// These constants exist for their initialisers, which put the functions into the frame before main
// or at the latest before this file's code is first used.
const bool showsExactPoses =
    AddToFrame(FramePhase::BeforePhysics, {"Exact poses", &Physics::ShowExactPoses});
const bool simulates = AddToFrame(FramePhase::Simulation, {"Physics", &Physics::Simulate});
const bool tells = AddToFrame(FramePhase::AfterPhysics, {"Contacts", &Physics::TellListeners});
const bool interpolates =
    AddToFrame(FramePhase::Interpolation, {"Interpolation", &Physics::Interpolate});

// Listeners may destroy what the notices are about, so these hold on to it by Ref.
struct ContactNotice {
    TouchPhase Phase;
    Ref<Collider> Own;
    Ref<Collider> Other;
    Vector3 RelativeVelocity;
    Vector3 Impulse;
    std::array<ContactPoint, 4> Points;
    // Only this many entries of Points, from the front, reach the listeners.
    int PointCount;
};
struct TriggerNotice {
    TouchPhase Phase;
    Ref<Collider> Trigger;
    Ref<Collider> Other;
};

// The lists hold plain pointers and own nothing, so a component has to leave before it is
// destroyed.
struct State {
    PhysicsWorld World;
    std::vector<RigidBody*> Bodies;
    std::vector<Collider*> Colliders;
    std::vector<WheelCollider*> Wheels;
    std::vector<Joint*> Joints;
    // New or changed since the last step.
    std::vector<Collider*> OutdatedColliders;
    std::vector<WheelCollider*> OutdatedWheels;
    // Of the present step. They keep their room for the next one.
    std::vector<ContactNotice> Contacts;
    std::vector<TriggerNotice> Triggers;
    std::vector<Ref<Component>> Listeners;
    bool ShowsExactPoses = false;
};

State& TheState() {
    // Never deleted, so that components which leave while the program shuts down still find their
    // lists.
    static auto& state = *new State();
    return state;
}

// Calls every working component of the object that implements Listener. It gathers them first and
// calls them in a second pass, so components added meanwhile don't hear of this event.
template <class Listener, class Call>
void TellObject(Object& object, const Call& call) {
    // A listener may change the list.
    std::vector<Ref<Component>>& components = TheState().Listeners;
    components.clear();
    for (const Share<Component>& component : object.Components())
        if (dynamic_cast<Listener*>(component.Get())) components.emplace_back(component.Get());
    for (const Ref<Component>& component : components) {
        // An earlier listener may have destroyed or disabled this one.
        if (!component || !component->IsWorking()) continue;
        // One listener's exception is logged and the remaining ones are still called.
        try {
            call(*dynamic_cast<Listener*>(component.Get()));
        } catch (...) {
            Log::Exception(object.Path() + ": contact");
        }
    }
}

void Tell(const ContactNotice& notice) {
    // A listener told of an earlier notice may have destroyed either collider, and then there is
    // nothing left to refer to.
    if (!notice.Own || !notice.Other) return;
    RigidBody* body = notice.Own->Body();
    // Contacts are told on the body's object, so a collider that has lost its body since the step
    // has nobody to tell.
    if (!body) return;
    const Contact contact{
        .Own = *notice.Own,
        .Other = *notice.Other,
        .OtherBody = notice.Other->Body(),
        .RelativeVelocity = notice.RelativeVelocity,
        .Impulse = notice.Impulse,
        .Points = {notice.Points.data(), static_cast<std::size_t>(notice.PointCount)}};
    TellObject<IContactListener>(body->GetObject(), [&](IContactListener& listener) {
        switch (notice.Phase) {
            case TouchPhase::Begin:
                return listener.OnContactBegan(contact);
            case TouchPhase::Stay:
                return listener.OnContactStayed(contact);
            case TouchPhase::End:
                return listener.OnContactEnded(contact);
        }
    });
}

void Tell(const TriggerNotice& notice) {
    const auto tellSide = [&](const Ref<Collider>& own, const Ref<Collider>& other) {
        const auto tell = [&](Object& object) {
            TellObject<ITriggerListener>(object, [&](ITriggerListener& listener) {
                // Checked again for each listener, since the one before may have destroyed the
                // other collider.
                if (!other) return;
                if (notice.Phase == TouchPhase::Begin) return listener.OnTriggerEntered(*other);
                listener.OnTriggerLeft(*other);
            });
        };
        if (!own || !other) return;
        // Looked up before anyone is told, because listeners on the collider's object may destroy
        // the collider. The Ref shows whether the body itself outlived them.
        const Ref<RigidBody> body = own->Body();
        Object& object = own->GetObject();
        tell(object);
        // A body on the collider's own object has already been told by the call above and would
        // otherwise hear it twice.
        if (body && &body->GetObject() != &object) tell(body->GetObject());
    };
    // Both sides hear of it, each with the opposite collider as the other, so a listener on what
    // enters a trigger is told as well.
    tellSide(notice.Trigger, notice.Other);
    tellSide(notice.Other, notice.Trigger);
}

RayHit OnObject(const PhysicsHit& hit) {
    const PhysicsBody* body = hit.Collider->Body;
    return {hit.Collider->Owner, body ? body->Owner : nullptr, hit.Distance, hit.Point, hit.Normal};
}

// Makes one notice for each side that has a body. A box on bodiless ground gives one, two boxes
// that touch give two.
void CopyContacts(const PhysicsWorld& world, std::vector<ContactNotice>& notices) {
    notices.clear();
    for (const ContactEvent& event : world.Contacts()) {
        ContactNotice notice{.Phase = event.Phase,
                             .Own = event.First->Owner,
                             .Other = event.Second->Owner,
                             .RelativeVelocity = event.RelativeVelocity,
                             .Impulse = event.Impulse,
                             .Points = event.Points,
                             .PointCount = event.PointCount};
        notices.push_back(notice);
        if (!event.Second->Body) continue;
        // The other body sees the same the other way round.
        std::swap(notice.Own, notice.Other);
        // Seen from the other side the vectors point the opposite way: an impulse of (0, 5, 0)
        // becomes (0, -5, 0).
        notice.RelativeVelocity = -notice.RelativeVelocity;
        notice.Impulse = -notice.Impulse;
        for (ContactPoint& point : notice.Points)
            point.Normal = -point.Normal;
        notices.push_back(notice);
    }
}

void CopyTriggers(const PhysicsWorld& world, std::vector<TriggerNotice>& notices) {
    notices.clear();
    for (const TriggerEvent& event : world.Triggers())
        notices.push_back({event.Phase, event.Trigger->Owner, event.Other->Owner});
}

}  // namespace

PhysicsWorld& Physics::World() {
    return TheState().World;
}

void Physics::Join(RigidBody& body) {
    TheState().Bodies.push_back(&body);
}
void Physics::Join(Collider& collider) {
    TheState().Colliders.push_back(&collider);
}
void Physics::Join(WheelCollider& wheel) {
    TheState().Wheels.push_back(&wheel);
}
void Physics::Join(Joint& joint) {
    TheState().Joints.push_back(&joint);
}
// Leaving without having joined does nothing. The others keep their order.
void Physics::Leave(RigidBody& body) {
    std::erase(TheState().Bodies, &body);
}
void Physics::Leave(Collider& collider) {
    std::erase(TheState().Colliders, &collider);
}
void Physics::Leave(WheelCollider& wheel) {
    std::erase(TheState().Wheels, &wheel);
}
void Physics::Leave(Joint& joint) {
    std::erase(TheState().Joints, &joint);
}
// Queues the collider without looking for duplicates; one queued twice is settled twice.
void Physics::SettleLater(Collider& collider) {
    TheState().OutdatedColliders.push_back(&collider);
}
void Physics::SettleLater(WheelCollider& wheel) {
    TheState().OutdatedWheels.push_back(&wheel);
}
// Removes every entry of the collider. The queue holds plain pointers, so this has to happen
// before a queued collider is destroyed.
void Physics::SettleNoMore(Collider& collider) {
    std::erase(TheState().OutdatedColliders, &collider);
}
void Physics::SettleNoMore(WheelCollider& wheel) {
    std::erase(TheState().OutdatedWheels, &wheel);
}

// Brings new and changed colliders, then wheels, up to date. Both the step and the ray casts call
// it first, so a collider added by a hook can be hit by a ray before the next step.
void Physics::Settle() {
    State& state = TheState();
    if (state.OutdatedColliders.empty() && state.OutdatedWheels.empty()) return;
    // The queue is emptied before the loop, so whatever is queued while settling goes into a fresh
    // list and waits for the next call instead of disturbing this one.
    for (Collider* collider : std::exchange(state.OutdatedColliders, {}))
        collider->Settle();
    for (WheelCollider* wheel : std::exchange(state.OutdatedWheels, {}))
        wheel->Settle();
}

PhysicsRay Physics::InWorld(const Ray& ray) {
    return {.Origin = ray.Origin,
            .Direction = ray.Direction,
            .Length = ray.Length,
            .Layers = ray.Layers,
            .Ignored = ray.Ignored ? ray.Ignored->_body : nullptr,
            .HitsTriggers = ray.HitsTriggers};
}

bool Physics::Raycast(const Ray& ray, RayHit& hit) {
    Settle();
    PhysicsHit found;
    // On a miss `hit` keeps what the caller had in it.
    if (!World().Raycast(InWorld(ray), found)) return false;
    hit = OnObject(found);
    return true;
}

std::vector<RayHit> Physics::RaycastAll(const Ray& ray) {
    Settle();
    std::vector<RayHit> hits;
    for (const PhysicsHit& found : World().RaycastAll(InWorld(ray)))
        hits.push_back(OnObject(found));
    return hits;
}

void Physics::TakeMovesOfObjects() {
    State& state = TheState();
    for (RigidBody* body : state.Bodies)
        body->TakeMoveOfObject();
    for (Collider* collider : state.Colliders)
        collider->TakeMoveOfObject();
    for (WheelCollider* wheel : state.Wheels)
        wheel->TakeMoveOfObject();
}

// Replaces interpolated poses by those of the last step, so that physics hooks work with exact
// ones. When several steps run in one frame only the first does the work, until Interpolate clears
// the flag.
void Physics::ShowExactPoses() {
    State& state = TheState();
    if (state.ShowsExactPoses) return;
    state.ShowsExactPoses = true;
    for (RigidBody* body : state.Bodies) {
        // Has to come before Show, which would otherwise overwrite a move that the game made on
        // the object.
        body->TakeMoveOfObject();
        if (body->Interpolates || body->_isBelowBody) body->Show(body->_body->Now);
    }
}

// The order matters: moves and settings go in first, then outdated shapes, then joints, so that
// the step works with the present state. Only afterwards are the results shown on the objects.
void Physics::Simulate() {
    State& state = TheState();
    TakeMovesOfObjects();
    for (RigidBody* body : state.Bodies)
        body->CopySettings();
    Settle();
    // Follows right before each step, so a joint whose body came, went or was swapped since the
    // last one is made or parted in time.
    for (Joint* joint : state.Joints)
        joint->Follow();
    state.World.Step();
    for (RigidBody* body : state.Bodies)
        body->ShowStep();
}

// Copies all events into notices before the first listener runs, because listeners may change the
// world that the events come from. Contacts are told before triggers.
void Physics::TellListeners() {
    if (World().Contacts().empty() && World().Triggers().empty()) return;
    State& state = TheState();
    CopyContacts(state.World, state.Contacts);
    CopyTriggers(state.World, state.Triggers);
    for (const ContactNotice& notice : state.Contacts)
        Tell(notice);
    for (const TriggerNotice& notice : state.Triggers)
        Tell(notice);
}

void Physics::Interpolate() {
    State& state = TheState();
    const float share = Time::PhysicsShare();
    // One body that reports true is enough for the exact poses to be shown again before the next
    // step. If none does, the flag stays and ShowExactPoses has nothing to do.
    for (RigidBody* body : state.Bodies)
        if (body->Interpolate(share)) state.ShowsExactPoses = false;
}

}  // namespace Engine
