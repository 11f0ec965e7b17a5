#include "engine/physics/WheelSolver.h"

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/physics/PhysicsWorld.h"

namespace Engine {
namespace {

constexpr float MinUpright =
    0.25f;  // share of the spring's force that is left when lying on the side
constexpr float MaxDamping = 0.8f;  // share of a closing speed that the damper may take in one step
constexpr float PushOutShare = 0.2f;   // of the depth in the ground, each step
constexpr float MaxPushOutSpeed = 1;   // m/s
constexpr float SlowestSlipSpeed = 2;  // m/s; slips are shares of at least this
constexpr float HoldingSpeed = 1;  // m/s; below it a tyre grips at its best, which holds on slopes

float SpinInertia(const PhysicsWheel& wheel) {
    return 0.5f * wheel.Mass * wheel.Radius * wheel.Radius;
}

float MoveToZero(float value, float by) {
    return value > 0 ? std::max(0.0f, value - by) : std::min(0.0f, value + by);
}

}  // namespace

void WheelSolver::Solve(PhysicsBody& body, Vector3 oldVelocity, Vector3 oldAngularVelocity) {
    _feet.clear();
    for (PhysicsWheel* wheel : body.Wheels)
        Stand(body, *wheel);
    for (Foot& foot : _feet)
        Carry(body, foot, oldVelocity, oldAngularVelocity);

    if (!_feet.empty()) Roll(body);

    for (PhysicsWheel* wheel : body.Wheels) {
        if (!wheel->IsGrounded) Spin(*wheel, Time::PhysicsStep);
        wheel->SpinAngle =
            WrapDegrees(wheel->SpinAngle + wheel->Spin * DegreesPerRadian * Time::PhysicsStep);
    }
}

void WheelSolver::Stand(PhysicsBody& body, PhysicsWheel& wheel) {
    const Pose mount = body.Now * wheel.Place;
    const Vector3 up = mount.Rotation * Vector3::Up;
    const float reach = wheel.SuspensionDistance + wheel.Radius;
    PhysicsHit hit;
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
        arm = bodyAhead * Dot(arm, bodyAhead);
    }
    const PhysicsBody* ground = hit.Collider->Body;
    const float spinInertia = SpinInertia(wheel);
    const Push forward = PushAlong(body, arm, contact.Forward);
    const float r = wheel.Radius;
    _feet.push_back({.Wheel = &wheel,
                     .Arm = arm,
                     .Depth = wheel.Radius - height,
                     .GroundVelocity = ground ? ground->VelocityAt(hit.Point) : Vector3{},
                     .Up = PushAlong(body, arm, normal),
                     .Forward = forward,
                     .Side = PushAlong(body, arm, contact.Side),
                     .SpinInertia = spinInertia,
                     .RollingMass = 1 / (1 / forward.Mass + r * r / spinInertia),
                     .ForwardPeak = wheel.ForwardFriction.Peak(),
                     .SidewaysPeak = wheel.SidewaysFriction.Peak()});
}

void WheelSolver::Carry(PhysicsBody& body, Foot& foot, Vector3 oldVelocity,
                        Vector3 oldAngularVelocity) {
    PhysicsWheel& wheel = *foot.Wheel;
    const float compression = wheel.SuspensionDistance - wheel.Extension;
    if (compression > 0) {
        const Vector3 up = body.Now.Rotation * (wheel.Place.Rotation * Vector3::Up);
        const float upright = std::max(Dot(up, foot.Up.Along), MinUpright);
        // The damper sees the velocities of before this step. With the new ones, in which gravity
        // has already pulled, it would carry a part of the weight.
        const Vector3 old = oldVelocity + Cross(oldAngularVelocity, foot.Arm) - foot.GroundVelocity;
        const float damper = std::min(wheel.Damper, MaxDamping * foot.Up.Mass / Time::PhysicsStep);
        foot.Load =
            std::max(0.0f, wheel.Spring * compression * upright - damper * Dot(old, foot.Up.Along));
        Apply(body, foot.Up, foot.Load * Time::PhysicsStep);
    }

    if (foot.Depth > 0 && body.InverseMass > 0) {
        // Fully compressed: the rim itself stops on the ground.
        const float wanted =
            std::min(PushOutShare * foot.Depth / Time::PhysicsStep, MaxPushOutSpeed);
        const float missing = wanted - Dot(VelocityOver(body, foot), foot.Up.Along);
        if (missing > 0) {
            const float impulse = missing * foot.Up.Mass;
            Apply(body, foot.Up, impulse);
            foot.Load += impulse / Time::PhysicsStep;
        }
    }
    wheel.Contact.Force = foot.Load;
}

void WheelSolver::Roll(PhysicsBody& body) {
    const float speed = body.Velocity.Length();
    int steps = 1;
    for (const Foot& foot : _feet) {
        const PhysicsWheel& wheel = *foot.Wheel;
        steps =
            std::max(steps, speed < wheel.SubStepSpeed ? wheel.SubStepsBelow : wheel.SubStepsAbove);
    }
    Couple(body);
    for (int i = 0; i < steps; ++i) {
        // In turn, each on what the last one left: on velocities of their own they would work
        // against each other, and a standing bike would shake.
        for (std::size_t foot = 0; foot < _feet.size(); ++foot)
            Roll(foot, Time::PhysicsStep / static_cast<float>(steps));
    }
    for (const Foot& foot : _feet) {
        Apply(body, foot.Forward, foot.Forwards);
        Apply(body, foot.Side, foot.Sideways);
    }
}

void WheelSolver::Couple(const PhysicsBody& body) {
    _couplings.clear();
    for (Foot& from : _feet) {
        const Vector3 velocity = VelocityOver(body, from);
        from.Ahead = Dot(velocity, from.Forward.Along);
        from.Aside = Dot(velocity, from.Side.Along);
        for (const Foot& to : _feet) {
            const auto change = [&](const Push& push) {
                return push.Along * body.InverseMass + Cross(push.Turn, to.Arm);
            };
            const Vector3 byForward = change(from.Forward);
            const Vector3 bySide = change(from.Side);
            _couplings.push_back({Dot(byForward, to.Forward.Along), Dot(byForward, to.Side.Along),
                                  Dot(bySide, to.Forward.Along), Dot(bySide, to.Side.Along)});
        }
    }
}

void WheelSolver::Roll(std::size_t index, float step) {
    Foot& foot = _feet[index];
    PhysicsWheel& wheel = *foot.Wheel;
    const float r = wheel.Radius;
    const float inertia = foot.SpinInertia;
    wheel.Spin += wheel.MotorTorque * step / inertia;

    const float ahead = foot.Ahead;
    const float aside = foot.Aside;
    const float rim = wheel.Spin * r;
    const float forwardBase = std::max(std::abs(ahead), std::abs(rim));
    const float forwardSlip = (rim - ahead) / std::max(forwardBase, SlowestSlipSpeed);
    const float sidewaysSlip = aside / std::max(std::abs(ahead), SlowestSlipSpeed);
    wheel.Contact.ForwardSlip = forwardSlip;
    wheel.Contact.SidewaysSlip = sidewaysSlip;

    const float load = foot.Load * step;
    const bool isForwardHeld = forwardBase < HoldingSpeed;
    const bool isSideHeld = std::max(std::abs(ahead), std::abs(aside)) < HoldingSpeed;
    const float forwardLimit =
        load * (isForwardHeld ? foot.ForwardPeak : wheel.ForwardFriction.At(std::abs(forwardSlip)));
    const float sidewaysLimit =
        load * (isSideHeld ? foot.SidewaysPeak : wheel.SidewaysFriction.At(std::abs(sidewaysSlip)));

    float sideways = std::clamp(-aside * foot.Side.Mass, -sidewaysLimit, sidewaysLimit);
    float forward = std::clamp(-ahead * foot.Forward.Mass, -forwardLimit, forwardLimit);
    // The brake may be as strong as the largest float, so compare before anything is added to the
    // spin.
    const float brake = wheel.BrakeTorque * step;
    const float toStand = forward * r - inertia * wheel.Spin;
    const bool isStanding = brake > 0 && std::abs(toStand) <= brake;
    if (isStanding) {
        wheel.Spin = 0;
    } else {
        wheel.Spin += std::copysign(brake, toStand) / inertia;
        forward =
            std::clamp((wheel.Spin * r - ahead) * foot.RollingMass, -forwardLimit, forwardLimit);
    }

    const float most = std::max(foot.ForwardPeak, foot.SidewaysPeak) * load;
    const float squared = forward * forward + sideways * sideways;
    if (squared > most * most) {
        const float share = most / std::sqrt(squared);
        forward *= share;
        sideways *= share;
    }
    if (!isStanding) wheel.Spin -= forward * r / inertia;

    foot.Forwards += forward;
    foot.Sideways += sideways;
    for (std::size_t i = 0; i < _feet.size(); ++i) {
        const Coupling& coupling = _couplings[index * _feet.size() + i];
        _feet[i].Ahead += forward * coupling.AheadByForward + sideways * coupling.AheadBySide;
        _feet[i].Aside += forward * coupling.AsideByForward + sideways * coupling.AsideBySide;
    }
}

void WheelSolver::Spin(PhysicsWheel& wheel, float step) {
    const float inertia = SpinInertia(wheel);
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
