#pragma once

#include <array>
#include <memory>
#include <optional>

#include "engine/audio/EngineReadings.h"
#include "game/bike/vehicle/CarInputWeights.h"
#include "game/bike/vehicle/IVehicleControllerComponent.h"
#include "game/bike/vehicle/RacingVehicle.h"
#include "game/bike/vehicle/VehicleControlInput.h"
#include "game/driving/controllers/BikeController.h"
#include "game/driving/controllers/ICarComponent.h"

namespace Orvane::Race {
class BikeTrail;
class PilotRaceProperties;
class RaceCrashVehicle;
class RaceTires;
class RaceTiresData;
class VehicleRaceProperties;
}  // namespace Orvane::Race

namespace Orvane::Vehicle {

class VehicleVisibility;

/// A bike that races: the machine, its rider of the computer and all that a race knows of him. It
/// decides in which order they act in each step.
class BikeControllerComponent : public Zelvic::BikeController,
                                public Zelvic::ICarComponent,
                                public Engine::IEngine,
                                public IVehicleControllerComponent {
public:
    BikeControllerComponent();
    ~BikeControllerComponent() override;

    Engine::Share<Zelvic::RaceAIConfigAsset> AIConfigAsset;
    CarInputWeights FollowSplineWeights;
    std::vector<Engine::Ref<Engine::Object>> VisibleElements;
    Engine::Share<Race::RaceTiresData> TiresData;

    float AerodynamicDragCoefficient = 0.7f;
    float FrontalArea = 0.6f;  // m²
    float RollingResistanceCoefficient = 0.015f;

    /// Once, after the rider and the looks are there: sets up everything below this object.
    Engine::Task<> InitializeAllComponents();
    bool IsInitialized() const override { return _isInitialized; }
    Engine::Task<> Initialize() override;

    // Each is made when it is first asked for and lives as long as the bike.
    Vehicle::RacingVehicle& RacingVehicle() const;
    AI::AIFollowSpline& FollowSpline() override;
    AI::AIOvertake& OvertakeControl() override;
    AI::AISensor& Sensor() override;
    Race::RacePaceVehicle& RacePaceVehicle() override;
    Race::RaceTires& RaceTires();
    Race::RaceCrashVehicle& RaceCrashVehicle();
    const Vehicle::VehicleVisibility& VehicleVisibility();
    Race::PilotRaceProperties& PilotRaceProperties();
    Race::VehicleRaceProperties& VehicleRaceProperties();
    Vehicle::VehicleControlInput& VehicleControlInput() override { return _controlInput; }
    const Zelvic::RaceAIConfigAsset& AIConfig() override;
    Race::BikeTrail* BikeTrail() const { return _bikeTrail.Get(); }

    Engine::EngineReadings ReadEngine() const override;
    bool VehicleWasGrounded() const { return _vehicleWasGrounded; }
    /// None of its wheels stands beside the track.
    bool VehicleIsOnTrack() const { return _vehicleIsOnTrack; }
    /// On level ground, in m/s: where drive and drag are equal in the best gear.
    float CalculateMaxTheoreticalSpeed() const;
    /// The same, remembered until the engine changes: finding it takes a search.
    float MaxTheoreticalSpeed() const;
    void ForgetMaxTheoreticalSpeed() { _maxTheoreticalSpeed.reset(); }

    Engine::Signal<bool> BrakeLightAction;  // in each frame
    Engine::Signal<bool> OnGroundedStateChanged;

    void OnPhysics() override;
    void OnFrame() override;
    void OnDestroyed() override;

protected:
    /// The race does it, once rider and looks are there.
    void SetUp() override {}

private:
    void InitializeAIComponents();
    void MeasureBounds();
    void FeelGround();
    void HoldHeading();
    void ReturnToLine();
    float TopSpeedInGear(float ratio, float radius) const;

    // Before the parts, which keep references to it and leave it last.
    Vehicle::VehicleControlInput _controlInput;
    mutable std::unique_ptr<Vehicle::RacingVehicle> _racingVehicle;
    std::unique_ptr<AI::AIFollowSpline> _followSpline;
    std::unique_ptr<AI::AIOvertake> _overtakeControl;
    std::unique_ptr<AI::AISensor> _sensor;
    // Each may ask for those above it, and lets go of them when it ends.
    std::unique_ptr<Race::RaceTires> _raceTires;
    std::unique_ptr<Race::RacePaceVehicle> _racePaceVehicle;
    std::unique_ptr<Race::RaceCrashVehicle> _raceCrashVehicle;
    std::unique_ptr<Race::VehicleRaceProperties> _vehicleRaceProperties;
    std::unique_ptr<Race::PilotRaceProperties> _pilotRaceProperties;
    std::unique_ptr<Vehicle::VehicleVisibility> _vehicleVisibility;
    Engine::Ref<Race::BikeTrail> _bikeTrail;

    float _defaultLinearDamping = 0.05f;
    float _previousProgress = 0;  // m
    float _stuckTime = 0;         // s
    mutable std::optional<float> _maxTheoreticalSpeed;
    bool _isInitialized = false;
    bool _vehicleWasGrounded = false;
    bool _vehicleIsOnTrack = true;

    BOOST_DESCRIBE_CLASS(BikeControllerComponent, (BikeController),
                         (AIConfigAsset, FollowSplineWeights, VisibleElements, TiresData,
                          AerodynamicDragCoefficient, FrontalArea, RollingResistanceCoefficient),
                         (), ())
};

}  // namespace Orvane::Vehicle
