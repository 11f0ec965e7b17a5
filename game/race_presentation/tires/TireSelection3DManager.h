#pragma once

#include "engine/assets/Event.h"
#include "engine/render/Camera.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/looks/VisualLoaderManager.h"
#include "game/race/events/TireSelectionCameraEvent.h"
#include "game/race_presentation/tires/TireSelection3DCameraManager.h"
#include "game/records/teams/Pilot.h"
#include "game/terms/TeamSlot.h"

namespace Orvane::Tires::Selection {

/// A rider of the player's team on his bike.
struct PilotObject {
    Engine::Ref<Engine::Object> Transform;
    Engine::Ref<Vehicle::VisualLoader> Bike;
    Teams::TeamSlot Slot = Teams::TeamSlot::PILOT_A;

    BOOST_DESCRIBE_CLASS(PilotObject, (), (Transform, Bike, Slot), (), ())
};

/// The player's bike while he chooses tyres, and his riders on theirs while he chooses drinks. They
/// wear what he chooses.
class TireSelection3DManager : public BaseSceneManager {
public:
    void OnDestroyed() override;

protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    Engine::Task<> LoadVisuals();
    Engine::Task<> LoadPilot(PilotObject pilot);
    Engine::Task<> LoadBike(Engine::Ref<Vehicle::VisualLoader> place, Engine::Share<Pilot> pilot);
    Engine::Task<> FitTire(Engine::Ref<Vehicle::VisualLoader> place, TirePosition position);
    Engine::Task<> OnTireCameraEvent(Race::TireSelectionCameraEvent event);
    void OnTireShowRiderEvent();
    void SetRaceCameraWorking(bool isWorking) const;

    Engine::Ref<Vehicle::VisualLoaderManager> _visualLoaderManager;
    Engine::Ref<Vehicle::VisualLoader> _visualLoader;
    std::vector<PilotObject> _pilots;
    Engine::Ref<TireSelection3DCameraManager> _cameraManager;
    Engine::Ref<Engine::Object> _motorParent;
    Engine::Ref<Engine::Object> _riderParent;
    Engine::Event<> _onFinishedLoad;  // the choice is made

    Engine::Ref<Engine::Camera> _raceCamera;  // sleeps meanwhile
    std::array<TireType, 2> _tires{};         // by position

    BOOST_DESCRIBE_CLASS(TireSelection3DManager, (BaseSceneManager), (), (),
                         (_visualLoaderManager, _visualLoader, _pilots, _cameraManager,
                          _motorParent, _riderParent, _onFinishedLoad))
};

}  // namespace Orvane::Tires::Selection
