#pragma once

#include "engine/animation/CameraShot.h"
#include "engine/base/Signal.h"
#include "engine/physics/Collider.h"

namespace Orvane::CustomCamera {

/// On a trackside camera: makes its shot a good one while it is on, and tells when the player comes
/// through one of the gates below it.
class BestShotCameraCollider : public Engine::Component, public Engine::ICameraExtension {
public:
    /// The camera's place among its siblings. Every group hears it.
    static inline Engine::Signal<int> OnRoadCameraTriggerEnter;

    void Init(int layer) { _layer = layer; }
    void SetIsOn(bool value) { _isOn = value; }
    bool IsOn() const { return _isOn; }

    void OnChildTriggerEnter(const Engine::Collider& other) const;
    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    int _layer = -1;  // of what it notices; -1 is nothing
    bool _isOn = false;

    BOOST_DESCRIBE_CLASS(BestShotCameraCollider, (Component), (), (), ())
};

}  // namespace Orvane::CustomCamera
