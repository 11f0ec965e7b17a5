/*
 * Lets bodies stand and roll on their wheels, in two passes. Stand looks for the ground under each
 * wheel, notes a Foot where it finds some and applies the impulses of the suspension at once. Roll
 * then works out drive, brakes and grip for all noted bodies, several side by side in _tyres.
 * Carry stores the load in Contact.Force, which the tyres grip with, so a body must stand before
 * it rolls. _riders and _feet hold pointers to bodies and wheels, which must stay alive until Roll
 * has cleared them.
 */
#include "engine/physics/WheelSolver.h"

#include <algorithm>
#include <utility>

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/physics/PhysicsWorld.h"

namespace Engine {
namespace {

// Share of the spring's force that is left when lying on the side.
constexpr float MinUpright = 0.25f;
constexpr float MaxDamping = 0.8f;    // share of a closing speed that a damper may take in one step
constexpr float PushOutShare = 0.2f;  // of the depth in the ground, each step
constexpr float MaxPushOutSpeed = 1;  // m/s

// That of a solid disc: 16 kg and 0.31 m give about 0.77 kg m². It is divided by, so neither mass
// nor radius may be zero.
float SpinInertia(const PhysicsWheel& wheel) {
    return 0.5f * wheel.Mass * wheel.Radius * wheel.Radius;
}

// Stops at zero instead of crossing it: 5 by 2 gives 3, 1 by 2 gives 0. A brake thus can't turn a
// wheel backwards.
float MoveToZero(float value, float by) {
    return value > 0 ? std::max(0.0f, value - by) : std::min(0.0f, value + by);
}

}  // namespace

void WheelSolver::Stand(PhysicsBody& body, Vector3 oldVelocity, Vector3 oldAngularVelocity) {
    Rider rider{.Body = &body, .FirstFoot = _feet.size(), .FootCount = 0, .SubSteps = 1};
    for (PhysicsWheel* wheel : body.Wheels)
        Stand(body, *wheel);
    rider.FootCount = _feet.size() - rider.FirstFoot;
    for (std::size_t i = rider.FirstFoot; i < _feet.size(); ++i)
        Carry(body, _feet[i], oldVelocity, oldAngularVelocity);

    const float speed = body.Velocity.Length();
    // The most demanding wheel decides for the whole body, even if it is in the air, as its wheels
    // are solved together.
    for (const PhysicsWheel* wheel : body.Wheels)
        rider.SubSteps =
            std::max(rider.SubSteps,
                     speed < wheel->SubStepSpeed ? wheel->SubStepsBelow : wheel->SubStepsAbove);
    _riders.push_back(rider);
}

void WheelSolver::Stand(PhysicsBody& body, PhysicsWheel& wheel) {
    const Pose mount = body.Now * wheel.Place;
    const Vector3 up = mount.Rotation * Vector3::Up;
    const float reach = wheel.SuspensionDistance + wheel.Radius;
    PhysicsHit hit;
    // The ray starts one radius above the compressed hub, so that ground into which the wheel has
    // sunk is still found. It ends where the tyre's lowest point is at full extension.
    wheel.IsGrounded = _world.FindGround({.Origin = mount.Position + up * wheel.Radius,
                                          .Direction = -up,
                                          .Length = reach + wheel.Radius,
                                          .Layers = ~wheel.ExcludedLayers,
                                          .Ignored = &body},
                                         hit);
    if (!wheel.IsGrounded) {
        wheel.Extension = wheel.SuspensionDistance;
        return;
    }
    // From the compressed hub down to the ground. With a radius of 0.31 m and a suspension of 0.12
    // m, a hit at 0.68 m gives a height of 0.37 m and an extension of 0.06 m.
    const float height = hit.Distance - wheel.Radius;
    wheel.Extension = std::clamp(height - wheel.Radius, 0.0f, wheel.SuspensionDistance);

    const Vector3 normal = hit.Normal;
    const auto alongGround = [&](Vector3 v) { return (v - normal * Dot(v, normal)).Normalized(); };
    const float steer = wheel.SteerAngle * RadiansPerDegree;
    const Vector3 ahead = mount.Rotation * Vector3{std::sin(steer), 0, std::cos(steer)};
    WheelContact& contact = wheel.Contact;
    contact = {.Ground = hit.Collider, .Point = hit.Point, .Normal = normal};
    contact.Forward = alongGround(ahead);
    contact.Side = Cross(normal, contact.Forward);

    const Vector3 center = body.Center();
    Vector3 arm = hit.Point - center;
    if (!wheel.ActsAtContact) {
        // Only how far ahead or behind it stands counts: no wheel force then rolls the bike or
        // throws it over its front wheel.
        const Vector3 bodyAhead = alongGround(body.Now.Rotation * Vector3::Forward);
        // On level ground, an arm of 0.3 m aside, 0.6 m down and 0.7 m ahead shrinks to the 0.7 m
        // ahead.
        arm = bodyAhead * Dot(arm, bodyAhead);
    }
    const PhysicsBody* ground = hit.Collider->Body;
    _feet.push_back({.Wheel = &wheel,
                     .Arm = arm,
                     .Depth = wheel.Radius - height,
                     .GroundVelocity = ground ? ground->VelocityAt(hit.Point) : Vector3{},
                     .Up = PushAlong(body, arm, normal),
                     .Forward = PushAlong(body, arm, contact.Forward),
                     .Side = PushAlong(body, arm, contact.Side)});
}

void WheelSolver::Carry(PhysicsBody& body, const Foot& foot, Vector3 oldVelocity,
                        Vector3 oldAngularVelocity) {
    PhysicsWheel& wheel = *foot.Wheel;
    float load = 0;
    const float compression = wheel.SuspensionDistance - wheel.Extension;
    if (compression > 0) {
        const Vector3 up = body.Now.Rotation * (wheel.Place.Rotation * Vector3::Up);
        const float upright = std::max(Dot(up, foot.Up.Along), MinUpright);
        // The damper sees the velocities of before this step. With the new ones, in which gravity
        // has already pulled, it would carry a part of the weight.
        const Vector3 old = oldVelocity + Cross(oldAngularVelocity, foot.Arm) - foot.GroundVelocity;
        // Capped, since a damper that takes more than the whole closing speed in one step would
        // throw the body back. For 20 kg and a step of 0.02 s the cap is 800 N s/m.
        const float damper = std::min(wheel.Damper, MaxDamping * foot.Up.Mass / Time::PhysicsStep);
        // Sinking makes the dot product negative and so adds load. A fast rebound could turn the
        // sum negative, but a wheel can't pull on the ground.
        load =
            std::max(0.0f, wheel.Spring * compression * upright - damper * Dot(old, foot.Up.Along));
        Apply(body, foot.Up, load * Time::PhysicsStep);
    }

    // A held body is left out: its Push.Mass can reach 1e9, which would make the load enormous.
    if (foot.Depth > 0 && body.InverseMass > 0) {
        // Fully compressed: the rim itself stops on the ground.
        const float wanted =
            std::min(PushOutShare * foot.Depth / Time::PhysicsStep, MaxPushOutSpeed);
        // At 0.02 m deep and a step of 0.02 s, 0.2 m/s upwards are wanted. What the spring and the
        // wheels before this one have just given counts already, so only the rest is added.
        const float missing = wanted - Dot(VelocityOver(body, foot), foot.Up.Along);
        if (missing > 0) {
            const float impulse = missing * foot.Up.Mass;
            Apply(body, foot.Up, impulse);
            // Back from impulse to force, so that the tyre also grips with what the rim carries.
            load += impulse / Time::PhysicsStep;
        }
    }
    wheel.Contact.Force = load;
}

void WheelSolver::Roll() {
    // Four bodies with the same amount of work at a time.
    const auto work = [](const Rider& rider) { return std::pair(rider.FootCount, rider.SubSteps); };
    // Otherwise in the order in which they came; std::stable_sort would take memory in every step.
    std::sort(_riders.begin(), _riders.end(), [&](const Rider& a, const Rider& b) {
        return std::pair(work(a), a.FirstFoot) < std::pair(work(b), b.FirstFoot);
    });
    // Equal work now lies side by side: with four places, six such bodies go in as four and then
    // two.
    for (std::size_t first = 0; first < _riders.size();) {
        std::size_t end = first + 1;
        while (end < _riders.size() && end < first + FloatsCount &&
               work(_riders[end]) == work(_riders[first]))
            ++end;
        Roll({&_riders[first], end - first});
        first = end;
    }

    for (const Rider& rider : _riders) {
        for (PhysicsWheel* wheel : rider.Body->Wheels) {
            // Wheels on the ground have got their spin from TakeUp; those in the air feel only
            // motor and brake.
            if (!wheel->IsGrounded) Spin(*wheel, Time::PhysicsStep);
            wheel->SpinAngle =
                WrapDegrees(wheel->SpinAngle + wheel->Spin * DegreesPerRadian * Time::PhysicsStep);
        }
    }
    // Both go together, since the riders refer to _feet by index. Clearing keeps the memory for
    // the next step.
    _riders.clear();
    _feet.clear();
}

void WheelSolver::Roll(std::span<const Rider> riders) {
    // All riders of a call must have the same FootCount and SubSteps, as the first one speaks for
    // all.
    if (riders[0].FootCount == 0) return;
    _tyres.Start(riders[0].FootCount);
    // A place that is left over does the work of the last one once more.
    for (int place = 0; place < FloatsCount; ++place)
        PutDown(place, riders[std::min<std::size_t>(place, riders.size() - 1)]);
    _tyres.Roll(riders[0].SubSteps);
    // Only the real riders are read back; a repeated place would push the last body twice.
    for (std::size_t place = 0; place < riders.size(); ++place)
        TakeUp(static_cast<int>(place), riders[place]);
}

void WheelSolver::PutDown(int place, const Rider& rider) {
    const PhysicsBody& body = *rider.Body;
    for (std::size_t i = 0; i < rider.FootCount; ++i) {
        const Foot& foot = _feet[rider.FirstFoot + i];
        const PhysicsWheel& wheel = *foot.Wheel;
        const Vector3 velocity = VelocityOver(body, foot);
        const float inertia = SpinInertia(wheel);
        const auto grip = [](const FrictionCurve& curve) -> Tyre<float>::FrictionCurve {
            // Stiffness scales the grip, but not the slip at which it is reached.
            return {curve.ExtremumSlip, curve.ExtremumValue * curve.Stiffness, curve.AsymptoteSlip,
                    curve.AsymptoteValue * curve.Stiffness};
        };
        // Speed that the rim gains for each N s on it, 0.125 for a wheel of 16 kg. With a
        // ForwardMass of 100 kg, RollingMass becomes 1 / (0.01 + 0.125), about 7.4 kg: the light
        // wheel gives way long before the body does.
        const float turning = wheel.Radius * wheel.Radius / inertia;
        _tyres.Set(place, i,
                   {.Radius = wheel.Radius,
                    .Inertia = inertia,
                    .Load = wheel.Contact.Force,
                    .MotorTorque = wheel.MotorTorque,
                    .BrakeTorque = wheel.BrakeTorque,
                    .ForwardMass = foot.Forward.Mass,
                    .SidewaysMass = foot.Side.Mass,
                    .RollingMass = 1 / (1 / foot.Forward.Mass + turning),
                    .ForwardFriction = grip(wheel.ForwardFriction),
                    .SidewaysFriction = grip(wheel.SidewaysFriction),
                    .Spin = wheel.Spin,
                    .Ahead = Dot(velocity, foot.Forward.Along),
                    .Aside = Dot(velocity, foot.Side.Along)});

        const auto change = [&](const Push& push, const Foot& other) {
            // Change of the velocity at the other foot for one N s of this push, from shifting and
            // from turning the body. The loop below includes the foot itself, which feels its own
            // push too.
            return push.Along * body.InverseMass + Cross(push.Turn, other.Arm);
        };
        for (std::size_t j = 0; j < rider.FootCount; ++j) {
            const Foot& other = _feet[rider.FirstFoot + j];
            const Vector3 byForward = change(foot.Forward, other);
            const Vector3 bySide = change(foot.Side, other);
            _tyres.Couple(place, i, j,
                          {.AheadByForward = Dot(byForward, other.Forward.Along),
                           .AsideByForward = Dot(byForward, other.Side.Along),
                           .AheadBySide = Dot(bySide, other.Forward.Along),
                           .AsideBySide = Dot(bySide, other.Side.Along)});
        }
    }
}

void WheelSolver::TakeUp(int place, const Rider& rider) {
    for (std::size_t i = 0; i < rider.FootCount; ++i) {
        const Foot& foot = _feet[rider.FirstFoot + i];
        const TyreResult tyre = _tyres.Get(place, i);
        foot.Wheel->Spin = tyre.Spin;
        foot.Wheel->Contact.ForwardSlip = tyre.ForwardSlip;
        foot.Wheel->Contact.SidewaysSlip = tyre.SidewaysSlip;
        // The tyres were given speeds as plain numbers, so the body feels their grip only through
        // these impulses in N s.
        Apply(*rider.Body, foot.Forward, tyre.Forwards);
        Apply(*rider.Body, foot.Side, tyre.Sideways);
    }
}

void WheelSolver::Spin(PhysicsWheel& wheel, float step) {
    const float inertia = SpinInertia(wheel);
    // Drive comes before the brake, so that a strong enough brake holds the wheel at zero against
    // the motor.
    wheel.Spin += wheel.MotorTorque * step / inertia;
    wheel.Spin = MoveToZero(wheel.Spin, wheel.BrakeTorque * step / inertia);
}

WheelSolver::Push WheelSolver::PushAlong(const PhysicsBody& body, Vector3 arm, Vector3 direction) {
    const Vector3 turn = body.Turn(Cross(arm, direction));
    // A held body gives way to nothing; the small rest keeps the divisions sound.
    const float inverseMass = std::max(body.InverseMass + Dot(Cross(turn, arm), direction), 1e-9f);
    return {direction, turn, 1 / inverseMass};
}

void WheelSolver::Apply(PhysicsBody& body, const Push& push, float impulse) {
    body.Velocity += push.Along * (impulse * body.InverseMass);
    body.AngularVelocity += push.Turn * impulse;
}

Vector3 WheelSolver::VelocityOver(const PhysicsBody& body, const Foot& foot) {
    return body.Velocity + Cross(body.AngularVelocity, foot.Arm) - foot.GroundVelocity;
}

}  // namespace Engine
