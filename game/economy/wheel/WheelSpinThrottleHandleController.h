#pragma once

#include "engine/animation/Animator.h"
#include "engine/assets/Event.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/RectTransform.h"

namespace Orvane::WheelSpin {

/// A knob that the player pulls along its track and holds at the end. It goes back by itself.
class WheelSpinThrottleHandleController final : public Engine::Component,
                                                public Engine::IPointerDown,
                                                public Engine::IPointerUp,
                                                public Engine::IDrag {
public:
    static constexpr std::string_view Optional[] = {"Animator"};

    Engine::Event<> OnThrottleStart;
    Engine::Event<> OnThrottleStop;

    void OnPointerDown(const Engine::PointerEvent& event) override;
    void OnPointerUp(const Engine::PointerEvent& event) override;
    void OnDrag(const Engine::PointerEvent& event) override;
    void OnEnabled() override { MoveHandle(0); }
    void OnDisabled() override { Release(); }

private:
    void Follow(Engine::Vector2 screenPoint);
    void MoveHandle(float value);
    void Release();
    void StopThrottle();

    Engine::Ref<Engine::RectTransform> _handle;
    Engine::Ref<Engine::RectTransform> _pointA;  // at rest
    Engine::Ref<Engine::RectTransform> _pointB;  // full throttle
    Engine::Ref<Engine::Animator> _animator;
    std::string _clipName = "Accelerate";  // shows how far it is pulled
    float _activationThreshold = 0.95f;    // of the way
    float _stopThreshold = 0.95f;

    std::optional<int> _finger;
    bool _isActive = false;

    BOOST_DESCRIBE_CLASS(WheelSpinThrottleHandleController, (Component),
                         (OnThrottleStart, OnThrottleStop), (),
                         (_handle, _pointA, _pointB, _animator, _clipName, _activationThreshold,
                          _stopThreshold))
};

}  // namespace Orvane::WheelSpin
