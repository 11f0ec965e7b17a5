#pragma once

#include "engine/animation/Tween.h"
#include "engine/render/MeshRenderer.h"

namespace Orvane::WheelSpin {

/// The black circle that the rear tyre leaves on the stage.
class WheelSpinSkidmarksController final : public Engine::Component {
public:
    /// It grows dark, little by little.
    void SkidmarksAnimation();
    void SetAlpha(float alpha);

private:
    void Show(float alpha);

    Engine::Ref<Engine::MeshRenderer> _skidmarks;
    float _fadeDuration = 1.5f;  // s
    float _alpha = 0;
    Engine::Tween _skidTween;

    BOOST_DESCRIBE_CLASS(WheelSpinSkidmarksController, (Component), (), (),
                         (_skidmarks, _fadeDuration))
};

}  // namespace Orvane::WheelSpin
