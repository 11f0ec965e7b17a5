#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/PointerEvent.h"

namespace Orvane {

/// Sets the switch "Pressed" of its animator while a finger is on its object. Every control gets
/// smaller under a finger by itself: this is for what else moves then.
class PressedAnimatedElement final : public Engine::Component,
                                     public Engine::IPointerDown,
                                     public Engine::IPointerUp {
public:
    void OnCreated() override;
    void OnPointerDown(const Engine::PointerEvent&) override { SetPressed(true); }
    void OnPointerUp(const Engine::PointerEvent&) override { SetPressed(false); }

private:
    /// A locked button doesn't move.
    void SetPressed(bool isPressed);

    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(PressedAnimatedElement, (Component), (), (), ())
};

}  // namespace Orvane
