/*
 * Builds a world with the game's content, its ride services and flat ground, and puts one bike in
 * it that a test steers through Rider. The bike settles for half a second before it gets these
 * controls. Tests then alternate between setting inputs and calling Ride or RollAt.
 */
#pragma once

#include "TestRider.h"
#include "engine/assets/Assets.h"
#include "engine/base/Angle.h"
#include "engine/scene/Template.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/service/ServiceLocator.h"
#include "game/driving/Plain.h"
#include "game/driving/wheels/Wheel.h"
#include "game/test_rides/RideServices.h"
#include "support/EngineTest.h"

namespace Zelvic {

/// The game's own bike on endless plain ground.
class BikeTest : public Engine::EngineTest {
protected:
    BikeTest() {
        Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
        Orvane::Race::RegisterRideServices();
        AddPlain();

        const auto original = Engine::Assets::Get<Engine::Template>("vehicle/RaceBike");
        Bike = &original->Copy<Orvane::Vehicle::BikeControllerComponent>(
            Engine::Object::Create("Race"));
        Bike->InitializeAllComponents().Forget("Bike");
        Ride(0.5f);
        Bike->CarControl = &Rider;
        TakeProblems();  // there is no line to follow
    }

    // The services are registered globally, so they are renewed here or the next test would find
    // those of this one.
    ~BikeTest() override { Orvane::Service::ServiceLocator::Renew(); }

    void Ride(float seconds) {
        // Time is rounded up to whole steps, so even the shortest ride takes one frame.
        for (float time = 0; time < seconds; time += Engine::Time::PhysicsStep)
            Frame();
    }
    /// At once, and without a jolt.
    void RollAt(Engine::Vector3 velocity) {
        Bike->Recover();
        Bike->RB().SetVelocity(velocity);
        Frame();
    }
    /// Degrees to the right.
    float Lean() const {
        // The bike's right side sinks when it leans right, hence the minus: a height of -0.5 gives
        // 30 degrees. Past 90 degrees the value falls again, so a tilt of 100 reads as 80. The
        // clamp keeps rounding errors from turning asin into NaN.
        const float height = (Bike->Rotation() * Engine::Vector3::Right).Y;
        return -std::asin(std::clamp(height, -1.0f, 1.0f)) * Engine::DegreesPerRadian;
    }

    TestRider Rider;
    Engine::Ref<Orvane::Vehicle::BikeControllerComponent> Bike;
};

}  // namespace Zelvic
