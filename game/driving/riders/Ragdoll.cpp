#include "game/driving/riders/Ragdoll.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Register.h"
#include "game/core/constants/Layers.h"

using Engine::CapsuleAxis;
using Engine::Vector3;

namespace Orvane::Vehicle {

REGISTER_COMPONENT(Ragdoll);

namespace {

struct Part {
    const char* Bone;
    int HangsOn;     // an earlier part; -1: the hips, which carry the figure itself
    float Mass;      // kg, with what he wears
    float Radius;    // m
    float Height;    // m, with both caps
    Vector3 Center;  // of the capsule, from the bone's begin; bones lie along their y axis
    Vector3 Least;   // degrees from the crouch in which the figure was built
    Vector3 Most;
    CapsuleAxis Axis = CapsuleAxis::Y;
};

// About x, arms and legs bend and stretch; about y they twist.
constexpr Vector3 ArmLeast{-70, -40, -60};
constexpr Vector3 ArmMost{70, 40, 60};
constexpr Vector3 ThighLeast{-100, -25, -30};
constexpr Vector3 ThighMost{20, 25, 30};
constexpr Part Parts[Ragdoll::BodyCount] = {
    {"Hips", -1, 14, 0.13f, 0.36f, {0, 0.02f, 0}, {}, {}, CapsuleAxis::X},
    {"Chest", 0, 20, 0.15f, 0.44f, {0, 0.1f, 0}, {-35, -25, -20}, {35, 25, 20}},
    {"Neck", 1, 6, 0.14f, 0.32f, {0, 0.18f, 0}, {-35, -50, -30}, {35, 50, 30}},
    {"UpperArm_L", 1, 3, 0.055f, 0.34f, {0, 0.14f, 0}, ArmLeast, ArmMost},
    {"UpperArm_R", 1, 3, 0.055f, 0.34f, {0, 0.14f, 0}, ArmLeast, ArmMost},
    {"LowerArm_L", 3, 2, 0.05f, 0.4f, {0, 0.18f, 0}, {-70, -10, 0}, {60, 10, 0}},
    {"LowerArm_R", 4, 2, 0.05f, 0.4f, {0, 0.18f, 0}, {-70, -10, 0}, {60, 10, 0}},
    {"UpperLeg_L", 0, 8, 0.08f, 0.5f, {0, 0.21f, 0}, ThighLeast, ThighMost},
    {"UpperLeg_R", 0, 8, 0.08f, 0.5f, {0, 0.21f, 0}, ThighLeast, ThighMost},
    {"LowerLeg_L", 7, 5, 0.065f, 0.52f, {0, 0.23f, 0}, {-20, -8, 0}, {115, 8, 0}},
    {"LowerLeg_R", 8, 5, 0.065f, 0.52f, {0, 0.23f, 0}, {-20, -8, 0}, {115, 8, 0}},
};
constexpr float Friction = 1.2f;    // against 0.6 of the ground, of which the mean counts
constexpr float JointFriction = 4;  // N m; a body is no chain
constexpr std::uint32_t MetLayers = Layers::Mask(Layers::DEFAULT) | Layers::Mask(Layers::GROUND);
constexpr float FlyingDamping = 0.6f;
// Who has come to lie stirs no more: small limbs under large ones would never be quite still.
constexpr float LyingSpeed = 0.6f;  // m/s, of his trunk
constexpr float LyingDamping = 8;
constexpr float LyingSeconds = 1;

}  // namespace

void Ragdoll::OnCreated() {
    for (std::size_t i = 0; i < BodyCount; ++i) {
        Engine::Object* bone = GetObject().FindDeep(Parts[i].Bone);
        if (!bone) return;
        const Engine::Object& trunk = i == 0 ? GetObject() : *_bones[Parts[i].HangsOn].Bone;
        _bones.push_back(
            {bone, bone->LocalPosition(), trunk.Rotation().Inverse() * bone->Rotation()});
    }
}

void Ragdoll::SetRagdoll(bool isEnabled) {
    if (isEnabled == !_bodies.empty() || _bones.size() < BodyCount) return;
    if (isEnabled) {
        for (std::size_t i = 0; i < BodyCount; ++i)
            AddPart(i);
        return;
    }
    for (const Engine::Ref<Engine::Component>& part : std::exchange(_others, {}))
        if (part) part->Destroy();
    for (const Engine::Ref<Engine::RigidBody>& body : std::exchange(_bodies, {}))
        if (body) body->Destroy();
    // An animator only turns them.
    for (const BuiltBone& bone : _bones)
        if (bone.Bone) bone.Bone->SetLocalPosition(bone.Place);
}

void Ragdoll::AddPart(std::size_t part) {
    const Part& form = Parts[part];
    Engine::Object& bone = *_bones[part].Bone;
    // The figure goes where its hips go, or it would be drawn only while one sees where he fell.
    auto& body = (part == 0 ? GetObject() : bone).Add<Engine::RigidBody>();
    body.Mass = form.Mass;
    body.AngularDamping = FlyingDamping;
    body.IsContinuous = true;
    body.Interpolates = true;
    _bodies.emplace_back(&body);

    bone.SetLayer(Layers::THROWN);
    auto& collider = bone.Add<Engine::CapsuleCollider>();
    collider.SetForm(form.Radius, form.Height, form.Axis, form.Center);
    collider.SetFriction(Friction);
    collider.SetExcludedLayers(~MetLayers);
    _others.emplace_back(&collider);
    if (part > 0) AddJoint(part);
}

void Ragdoll::AddJoint(std::size_t part) {
    const Part& form = Parts[part];
    const Engine::Object& bone = *_bones[part].Bone;
    const Engine::Object& trunk = *_bones[form.HangsOn].Bone;
    const Engine::Ref<Engine::RigidBody>& trunkBody = _bodies[form.HangsOn];
    auto& joint = _bones[part].Bone->Add<Engine::Joint>();
    joint.Other = trunkBody;
    joint.PlaceInOther = trunkBody->Place().Inverse() *
                         Engine::Pose{bone.Position(), trunk.Rotation() * _bones[part].Turn};
    joint.LeastAngles = form.Least;
    joint.MostAngles = form.Most;
    joint.Friction = JointFriction;
    _others.emplace_back(&joint);
}

// A hard blow can drive a thin limb through the ground, which would then hold it below.
void Ragdoll::PullOutOfGround(std::size_t part) const {
    Engine::RigidBody& limb = *_bodies[part];
    const Vector3 from = _bodies[Parts[part].HangsOn]->WorldCenterOfMass();
    const Vector3 to = limb.WorldCenterOfMass();
    Engine::RayHit hit;
    const Engine::Ray toLimb{.Origin = from,
                             .Direction = to - from,
                             .Length = Distance(from, to),
                             .Layers = Layers::Mask(Layers::GROUND)};
    if (!Engine::Physics::Raycast(toLimb, hit)) return;
    limb.SetPosition(limb.Position() + (hit.Point - to) + hit.Normal * Parts[part].Radius);
}

void Ragdoll::OnPhysics() {
    if (_bodies.empty() || _bodies.front()->IsAsleep()) return;
    for (std::size_t i = 1; i < _bodies.size(); ++i)
        PullOutOfGround(i);
    const bool isLying = _bodies[0]->Velocity().Length() < LyingSpeed &&
                         _bodies[1]->Velocity().Length() < LyingSpeed;
    _lyingTime = isLying ? _lyingTime + Engine::Time::PhysicsStep : 0;
    for (const Engine::Ref<Engine::RigidBody>& body : _bodies) {
        body->AngularDamping = isLying ? LyingDamping : FlyingDamping;
        if (_lyingTime > LyingSeconds) body->Sleep();
    }
}

void Ragdoll::AssignForce(Vector3 velocity, Vector3 angularVelocity) {
    if (_bodies.empty()) return;
    for (const Engine::Ref<Engine::RigidBody>& body : _bodies) {
        body->SetVelocity(velocity * _momentumMultiplier + GetObject().Up() * _upwardForce);
        body->SetAngularVelocity(angularVelocity);
    }
    // Its own, so that a race draws the same numbers with and without figures.
    static Engine::Random random(1);
    const auto spin = [&] { return random.Float(-0.6f, 0.6f) * _spinForce; };
    _bodies.front()->AddLocalTorqueImpulse({spin(), spin(), spin()});
}

}  // namespace Orvane::Vehicle
