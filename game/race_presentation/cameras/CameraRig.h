#pragma once

#include <array>

#include "engine/animation/VirtualCamera.h"
#include "game/race_presentation/cameras/CameraType.h"

namespace Orvane::Race {

/// The three cameras that follow one rider. Any of them may be missing.
class CameraRig : public Engine::Component {
public:
    /// Beats the trackside cameras, which show what comes before.
    static constexpr int LivePriority = 10;

    Engine::VirtualCamera* RaceCamera() const { return _raceCamera.Get(); }
    Engine::VirtualCamera* ThirdPersonCamera() const { return _thirdPersonCamera.Get(); }
    Engine::VirtualCamera* FinishCamera() const { return _finishCamera.Get(); }
    /// None for a number that is no type.
    Engine::VirtualCamera* GetCamera(CameraType type) const;

    /// Of all three; none leaves them where they are.
    void SetTarget(Engine::Object* target);
    static void SetCameraTarget(Engine::VirtualCamera* camera, Engine::Object* target);
    static void SetTrackingTarget(Engine::VirtualCamera* camera, Engine::Object* target);
    static void SetLookAtTarget(Engine::VirtualCamera* camera, Engine::Object* target);

    void SwitchCamera(CameraType type);
    void ResetAllPriorities();

private:
    std::array<Engine::VirtualCamera*, 3> AllCameras() const {
        return {RaceCamera(), ThirdPersonCamera(), FinishCamera()};
    }

    Engine::Ref<Engine::VirtualCamera> _raceCamera;
    Engine::Ref<Engine::VirtualCamera> _thirdPersonCamera;
    Engine::Ref<Engine::VirtualCamera> _finishCamera;

    BOOST_DESCRIBE_CLASS(CameraRig, (Component), (ResetAllPriorities), (),
                         (_raceCamera, _thirdPersonCamera, _finishCamera))
};

}  // namespace Orvane::Race
