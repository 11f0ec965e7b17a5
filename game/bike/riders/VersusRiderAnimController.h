#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/Curve.h"

namespace Orvane::Vehicle {

/// Keeps a rider moving who only shows himself: the same ride over and over again.
class VersusRiderAnimController : public Engine::Component {
public:
    void OnStarted() override;
    void OnFrame() override;

private:
    Engine::Ref<Engine::Animator> _animator;
    int _moveLayer = 1;
    float _animationDuration = 5;  // s
    Engine::Vector2 _moveXRange{0, 1};
    Engine::Curve _moveXCurve;
    Engine::Vector2 _moveYRange{1, 0};
    Engine::Curve _moveYCurve;
    float _currentTime = 0;

    BOOST_DESCRIBE_CLASS(VersusRiderAnimController, (Component), (), (),
                         (_animator, _moveLayer, _animationDuration, _moveXRange, _moveXCurve,
                          _moveYRange, _moveYCurve))
};

}  // namespace Orvane::Vehicle
