/*
 * Puts computer-driven bikes on flat ground beside a closed line of waypoints, all in one race
 * session and with one rider configuration. The constructor opens the assets, registers the ride
 * services and builds ground and line; AddBike then copies the bike template, and AddRacer goes on
 * to start the race for it. Physical time passes when Ride runs frames, so a test alternates
 * between giving orders and riding. Services are global, which is why the destructor renews them.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "engine/assets/DataAsset.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/Template.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/core/constants/Layers.h"
#include "game/core/service/ServiceLocator.h"
#include "game/test_rides/RideServices.h"
#include "support/EngineTest.h"

namespace Orvane::Vehicle {

/// Bikes of the computer on plain ground, with a line around a square of 400 m. It begins at the
/// origin, runs forward first, and may be ridden at 50 m/s, up to 4 m beside it.
class RidersTest : public Engine::EngineTest {
protected:
    static constexpr float Side = 400;
    // Distance between waypoints: 400 / 20 gives 20 points to a side of the outer line, 80 in all.
    static constexpr float Step = 20;

    RidersTest() {
        // Theme here and the bike template in AddBike are looked up in this index, so it is opened
        // before the first Get.
        Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
        Engine::Assets::Get<Engine::DataAsset>("Theme");  // names the colours of templates
        Race::RegisterRideServices();
        const auto plain = Engine::MakeShare<Engine::Mesh>();
        // The ground reaches 900 m from the origin in each direction, so the square from 0 to 400
        // lies well inside it.
        plain->AddQuad({-900, 0, -900}, {-900, 0, 900}, {900, 0, 900}, {900, 0, -900}, {});
        Engine::Object& ground = Engine::Object::Create("Ground");
        ground.SetLayer(Layers::GROUND);
        ground.Add<Engine::MeshCollider>().SetMesh(plain);
        Line = &AddLine("Line", 0);
        // Independent of how the game's riders are tuned.
        Config->AIProfile = {.DrivingSkill = 1, .Aggressiveness = 0};
        Config->AvoidanceConfig.AvoidanceWeightCurve = Engine::Curve::Straight(0, 1, 1, 0);
    }

    ~RidersTest() override { Service::ServiceLocator::Renew(); }

    /// Another one, so far inside the first.
    Zelvic::AIPath& AddLine(const char* name, float inside) {
        Engine::Object& object = Engine::Object::Create(name);
        // Inactive until all waypoints are there, so that the line doesn't come to life half
        // built.
        object.SetActive(false);
        auto& line = object.Add<Zelvic::AIPath>();
        // In km/h: 180 / 3.6 is the 50 m/s named above.
        line.MaxSpeedLimit = 180;
        for (int corner = 0; corner < 4; ++corner) {
            const Engine::Quaternion turn = Engine::Quaternion::Euler(0, corner * 90.0f, 0);
            // Each side is the first one turned about the middle of the square. It leaves out its
            // end corner, because the next side begins there: with inside = 0, the first runs from
            // z = 0 to 380, and the quarter turn puts the next start at (0, 0, 400). Including the
            // end would give two waypoints in one place.
            for (float along = inside; along < Side - inside; along += Step) {
                const Engine::Vector3 middle{Side / 2, 0, Side / 2};
                Engine::Object& point = Engine::Object::Create("Point", object);
                point.SetPosition(middle + turn * (Engine::Vector3{inside, 0, along} - middle));
                line.Waypoints.push_back({&point, 4, 4, 400});
            }
        }
        object.SetActive(true);
        return line;
    }

    BikeControllerComponent& AddBike(Engine::Vector3 place) {
        Engine::Object& parent = Engine::Object::Create("Bikes");
        auto& bike = Engine::Assets::Get<Engine::Template>("vehicle/RaceBike")
                         ->Copy<BikeControllerComponent>(parent);
        // Configuration, session and place are set before the components initialize, so that they
        // find them there.
        bike.AIConfigAsset = Config;
        bike.RacingVehicle().Join(Session);
        bike.RB().SetPosition(place);
        // Not awaited: the half second of frames that follows gives the initialization time to end
        // before the bike is handed out.
        bike.InitializeAllComponents().Forget("a bike");
        Ride(0.5f);
        return bike;
    }
    BikeControllerComponent& AddRacer(Engine::Vector3 place) {
        // The bike counts as racing but doesn't follow the line. Both calls need the components
        // that AddBike has initialized.
        BikeControllerComponent& bike = AddBike(place);
        bike.RacingVehicle().StartRacing();
        bike.FollowSpline().StopFollowSpline();
        return bike;
    }
    void Ride(float seconds) {
        // Rounds up to whole physics steps: less than one step still runs a frame, and zero runs
        // none.
        for (float time = 0; time < seconds; time += Engine::Time::PhysicsStep)
            Frame();
    }
    /// At once, and without a jolt.
    void RollAt(BikeControllerComponent& bike, float speed) {
        // Recover comes first, so that the speed is set along the heading the bike has afterwards
        // and isn't undone by it.
        bike.Recover();
        bike.RB().SetVelocity(bike.Rotation() * Engine::Vector3{0, 0, speed});
    }

    Engine::Ref<Zelvic::AIPath> Line;
    Engine::Share<Race::RaceSession> Session = Engine::MakeShare<Race::RaceSession>();
    Engine::Share<Zelvic::RaceAIConfigAsset> Config =
        Engine::MakeShare<Zelvic::RaceAIConfigAsset>();
};

}  // namespace Orvane::Vehicle
