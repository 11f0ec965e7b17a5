/*
 * Gives one vehicle its wheel particles, tyre marks and collision effects. OnCreated finds the
 * controller above, subscribes to its reset and collision actions and makes an object to hold the
 * marks. OnLate then goes over the wheels: the ground's record decides which particles fly, and a
 * mark is started, moved or ended. An ended mark waits in _freeTrails until it has faded and is
 * then used again. Collisions arrive through the controller's actions and raise either the dust of
 * the ground that was hit or particles chosen by layer and strength.
 */
#include "game/driving/effects/VehicleVFX.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Register.h"
#include "game/driving/ground/GroundDetection.h"
#include "game/driving/wheels/Wheel.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(VehicleVFX);

namespace {

constexpr float OffsetHitHeightForTrail = 0.05f;  // m above the ground
constexpr float DustiestSpeed = 30;               // m/s, at which as much flies as can
constexpr float SlowestSparks = 1;                // m/s
constexpr float SlowestRubWithSparks = 5;         // m/s, between two vehicles
constexpr float WreckSize = 2;                    // times what a wheel raises
constexpr float RisingDust = 1.5f;                // m/s

/// One for all vehicles and above them: marks stay on the road while who drew them drives on.
Engine::Object& EffectsHolder(const Engine::Object& vehicle) {
    static Engine::Ref<Engine::Object> holder;
    // Made on the first call, and again whenever the reference is found empty. It hangs below the
    // topmost object, so it doesn't move with the vehicle.
    if (!holder) {
        const Engine::Object* root = &vehicle;
        while (root->Parent())
            root = root->Parent();
        holder = &Engine::Object::Create("[Auto-Generated] Effects Holder",
                                         const_cast<Engine::Object&>(*root));
    }
    return *holder;
}

}  // namespace

void VehicleVFX::OnCreated() {
    // The template only serves to be copied, so it is hidden even if the component gives up below.
    if (TrailRef) TrailRef->GetObject().SetActive(false);
    _vehicle = GetObject().GetAbove<VehicleController>();
    if (!_vehicle) {
        Engine::Log::Error(
            fmt::format("[{}] VehicleVFX without VehicleController in parent", GetObject().Name()));
        return SetEnabled(false);
    }
    _vehicle->BeforeResetVehicleAction.Add(*this, &VehicleVFX::ResetAllTrails);
    _vehicle->CollisionAction.Add(*this, &VehicleVFX::PlayCollisionParticles);
    _vehicle->CollisionStayAction.Add(*this, &VehicleVFX::CollisionStay);
    _parentForEffects =
        &Engine::Object::Create(fmt::format("Effects for {}", _vehicle->GetObject().Name()),
                                EffectsHolder(_vehicle->GetObject()));
    // Stays empty without a vehicle, so the loops over it then do nothing. Its indices are those
    // of Wheels.
    _activeTrails.resize(_vehicle->Wheels.size());
}

void VehicleVFX::OnDestroyed() {
    // It isn't below the vehicle, so it wouldn't go with it.
    if (_parentForEffects) _parentForEffects->Destroy();
}

void VehicleVFX::OnLate() {
    if (!_vehicle) return;
    // One random number a frame for all wheels. EmitGround takes it by value, so what one wheel's
    // ground does to it doesn't reach the next.
    const float share = _random.Float(0, 1);
    const bool isVisible = _vehicle->VehicleIsVisible();
    for (std::size_t i = 0; i < _activeTrails.size(); ++i) {
        const Wheel* wheel = _vehicle->Wheels[i].Get();
        if (!wheel || !wheel->IsInitialized()) continue;
        const bool isOnGround = !wheel->IsDead() && wheel->IsGrounded();
        const bool slips = wheel->HasForwardSlip() || wheel->HasSideSlip();
        if (isOnGround && isVisible) EmitGround(*wheel, share);
        const bool leavesMark = slips || (AlwaysEmitWheelTrail && wheel->DriveWheel);
        // Marks are drawn out of sight too, unlike particles, since they may be seen later.
        // StopEmitFX ends the mark alone.
        UpdateTrail(i, isOnGround && !wheel->StopEmitFX && leavesMark);
    }
}

void VehicleVFX::EmitGround(const Wheel& wheel, float share) {
    const GroundConfig* ground = wheel.CurrentGroundConfig();
    if (!ground) return;
    const bool slips = wheel.HasForwardSlip() || wheel.HasSideSlip();
    Engine::ParticleSystem* effect = (slips ? ground->SlipEffect : ground->IdleEffect).Get();
    if (!effect) return;
    const float size = slips ? SlipEffectShare : 1;
    const Engine::WheelContact& hit = wheel.Hit();
    // Revolutions a minute to m/s at the tread: a radius of 0.3 m at 600 RPM gives about 18.8 m/s.
    // The greater of this and the vehicle's speed counts, so a wheel spinning on the spot raises
    // dust, and so does a locked one that slides.
    const float wheelSpeed = wheel.Radius() * std::numbers::pi_v<float> * wheel.RPM() / 30;
    if (ground->TemperatureDependent) share *= wheel.WheelTemperature();
    if (ground->SpeedDependent)
        share *= std::clamp(
            std::max(_vehicle->RB().Velocity().Length(), wheelSpeed) / DustiestSpeed, 0.0f, 1.0f);
    // The height comes from the contact, the rest from the wheel's object.
    const Vector3 place = wheel.GetObject().Position();
    effect->Emit({.Position = {place.X, hit.Point.Y, place.Z},
                  .Velocity = hit.Side * hit.SidewaysSlip - hit.Forward * hit.ForwardSlip +
                              _vehicle->RB().Velocity(),
                  .Size = effect->StartSize.X * share * size,
                  .Lifetime = effect->StartLifetime.X * share,
                  .Color = ground->GroundColor.WithAlpha(ground->GroundColor.A * size)});
}

void VehicleVFX::UpdateTrail(std::size_t wheel, bool isDrawn) {
    Engine::Ref<Engine::TrailRenderer>& trail = _activeTrails[wheel];
    if (!isDrawn) {
        if (!trail) return;
        trail->IsDrawing = false;
        // The trail stays where it is to fade. Ended at 50 s with 10 s of fading, it may be used
        // again from 60 s on.
        _freeTrails.push_back({trail, Engine::Time::GameTime() + trail->FadeSeconds});
        // Lets go of it, so that the next slip begins a mark of its own and isn't joined to this
        // one.
        trail = nullptr;
        return;
    }
    // By the ray and not by the visible wheel: a bike leans, and its wheel's middle with it.
    const Engine::WheelContact& hit = _vehicle->Wheels[wheel]->Hit();
    const Vector3 place = hit.Point + hit.Normal * OffsetHitHeightForTrail;
    if (trail) {
        trail->GetObject().SetPosition(place);
    } else {
        trail = GetTrail(place);
    }
}

Engine::TrailRenderer* VehicleVFX::GetTrail(Vector3 place) {
    if (!TrailRef || !_parentForEffects) return nullptr;
    Engine::TrailRenderer* trail = nullptr;
    // Only the front is looked at: trails are queued as they end, so with equal fading times the
    // front one is free first.
    if (!_freeTrails.empty() && _freeTrails.front().FreeAt <= Engine::Time::GameTime()) {
        trail = _freeTrails.front().Trail.Get();
        _freeTrails.pop_front();
    }
    if (!trail) trail = TrailRef->GetObject().Copy(*_parentForEffects).Get<Engine::TrailRenderer>();
    trail->GetObject().SetPosition(place);
    // After the move and before drawing starts, so that no line runs from the old mark to the new
    // place.
    trail->Clear();
    trail->IsDrawing = true;
    trail->GetObject().SetActive(true);
    return trail;
}

// Runs before the vehicle is put elsewhere; a mark still being drawn would stretch across to the
// new place.
void VehicleVFX::ResetAllTrails() {
    for (std::size_t i = 0; i < _activeTrails.size(); ++i)
        UpdateTrail(i, false);
}

void VehicleVFX::CollisionStay(VehicleController& vehicle, const Engine::Contact& contact) {
    if (vehicle.RB().Velocity().Length() < SlowestSparks) return;
    // Two vehicles side by side at 40 and 43 m/s differ by 3 and give no sparks, however fast both
    // are. Against something without a body the vehicle's own speed is enough.
    if (contact.OtherBody &&
        Distance(vehicle.RB().Velocity(), contact.OtherBody->Velocity()) <= SlowestRubWithSparks)
        return;
    PlayCollisionParticles(vehicle, contact);
}

void VehicleVFX::PlayCollisionParticles(VehicleController& vehicle,
                                        const Engine::Contact& contact) {
    // RaiseDust must come last: it emits as it is asked, and it reads the first point, so there
    // has to be one. Dust also passes by the pause between collisions below.
    if (contact.Points.empty() || !vehicle.VehicleIsVisible() || RaiseDust(contact)) return;
    const double now = Engine::Time::GameTime();
    if (now - _lastCollisionTime < MinTimeBetweenCollisions) return;
    // Set before particles are chosen, so a hit that has none starts the pause too. Hits and
    // rubbing share it.
    _lastCollisionTime = now;
    // Only the speed along the normal counts: scraping a wall at 20 m/s while closing in on it at
    // 3 gives 3.
    const float strength = std::abs(Dot(contact.RelativeVelocity, contact.Points[0].Normal));
    Engine::ParticleSystem* particles =
        GetParticlesForCollision(contact.Other.GetObject().Layer(), strength);
    if (!particles) return;
    for (const Engine::ContactPoint& point : contact.Points) {
        particles->GetObject().SetPosition(point.Point);
        particles->Play();
    }
}

bool VehicleVFX::RaiseDust(const Engine::Contact& contact) {
    const IGroundEntity* entity = GroundDetection::GetGroundEntity(contact.Other.GetObject());
    const auto ground = entity ? entity->GetGroundConfig(contact.Points[0].Point) : nullptr;
    Engine::ParticleSystem* const dust = ground ? ground->IdleEffect.Get() : nullptr;
    if (!dust) return false;
    const Vector3 velocity = _vehicle->RB().Velocity();
    // At 15 m/s the share is 0.5 and the puffs are 1.5 times their usual size; from 30 m/s on they
    // are twice as large.
    const float share = std::min(velocity.Length() / DustiestSpeed, 1.0f);
    for (const Engine::ContactPoint& point : contact.Points)
        dust->Emit({.Position = point.Point,
                    .Velocity = velocity * _random.Float(0.2f, 0.6f) + point.Normal * RisingDust,
                    .Size = dust->StartSize.X * std::lerp(1.0f, WreckSize, share),
                    .Lifetime = dust->StartLifetime.X * _random.Float(0.5f, 1.5f),
                    .Color = ground->GroundColor});
    return true;
}

Engine::ParticleSystem* VehicleVFX::GetParticlesForCollision(int layer, float magnitude) const {
    // The first match wins, so order matters where ranges overlap. The upper bound is excluded, so
    // ranges can adjoin. A matching entry without particles returns none and keeps the default
    // from playing.
    for (const CollisionParticles& entry : CollisionParticlesList)
        if ((entry.CollisionLayer >> layer & 1) && magnitude >= entry.MinMagnitudeCollision &&
            magnitude < entry.MaxMagnitudeCollision)
            return entry.Particles.Get();
    return DefaultCollisionParticles.Get();
}

}  // namespace Zelvic
