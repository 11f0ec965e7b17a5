#pragma once

#include <vector>

#include "game/driving/player/InitializePlayer.h"

namespace Zelvic {

/// The player with all that he needs in a vehicle: his input, his camera and his display. He can
/// change vehicles, and leave one where somebody waits for him outside.
class PlayerController : public InitializePlayer {
public:
    std::vector<Engine::Ref<InitializePlayer>> InitializeObjects;
    bool NeedAddAudioListenerToCar = true;  // he hears what is heard in his car
    bool CanExitFromCar = false;

    /// The one that was created last.
    static PlayerController* Instance() { return _instance.Get(); }
    /// Made from the template for this kind of device when there is none.
    static PlayerController* GetOrCreatePlayerController();

    bool Initialize(VehicleController* vehicle) override;
    void Uninitialize() override;

    /// Unlike one who begins in a vehicle, he may leave this one.
    void EnterInCar(VehicleController& vehicle);
    void ExitFromCar();
    /// Beside his vehicle, so that what belongs to him starts there.
    void SetWorldPos(const Engine::Object& place);

    Engine::Signal<VehicleController*> OnExitAction;  // with the one that he left

    void OnCreated() override;
    void OnDestroyed() override;

private:
    static inline Engine::Ref<PlayerController> _instance;

    BOOST_DESCRIBE_CLASS(PlayerController, (InitializePlayer),
                         (InitializeObjects, NeedAddAudioListenerToCar, ExitFromCar), (), ())
};

}  // namespace Zelvic
