#pragma once

#include "engine/physics/Contact.h"
#include "game/race_presentation/cameras/BestShotCameraCollider.h"

namespace Orvane::CustomCamera {

/// Beside a trigger below a trackside camera: tells the camera who comes through.
class BestShotChildCollider : public Engine::Component, public Engine::ITriggerListener {
public:
    void OnCreated() override;
    void OnTriggerEntered(Engine::Collider& other) override;

private:
    Engine::Ref<BestShotCameraCollider> _camera;

    BOOST_DESCRIBE_CLASS(BestShotChildCollider, (Component), (), (), ())
};

}  // namespace Orvane::CustomCamera
