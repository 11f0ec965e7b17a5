#pragma once

#include <concepts>
#include <type_traits>

#include "engine/animation/Tween.h"
#include "engine/base/Color.h"
#include "engine/base/Vector2.h"
#include "engine/base/Vector3.h"
#include "engine/scene/Object.h"

namespace Engine {

class AnimatedProperty;

/// Movements from the present value to another, in seconds:
///
///     Tweens::ScaleTo(button, 1.1f, 0.15f);
///     _fade = Tweens::FadeTo(panel, 0, 0.3f, {.Ease = Ease::InOutCubic});
///
/// They begin at once and settle softly unless told otherwise. A movement dies silently with its
/// target, and with the owner that its options name.
namespace Tweens {

Tween MoveTo(Object& object, Vector3 localPosition, float seconds, TweenOptions options = {});
/// Along the local x axis alone.
Tween MoveToX(Object& object, float localX, float seconds, TweenOptions options = {});
Tween MoveBy(Object& object, Vector3 worldOffset, float seconds, TweenOptions options = {});
Tween MoveToHeight(Object& object, float worldY, float seconds, TweenOptions options = {});

Tween ScaleTo(Object& object, Vector3 scale, float seconds, TweenOptions options = {});
Tween ScaleTo(Object& object, float scale, float seconds, TweenOptions options = {});

/// The angles run straight from the present ones, each in [0, 360), to these: 1080 is three turns.
Tween TurnTo(Object& object, Vector3 localDegrees, float seconds, TweenOptions options = {});
Tween TurnBy(Object& object, Vector3 degrees, float seconds, TweenOptions options = {});
/// About the object's own y axis, whichever way it is turned.
Tween SpinBy(Object& object, float degrees, float seconds, TweenOptions options = {});

/// Of the object's canvas group.
Tween FadeTo(Object& object, float opacity, float seconds, TweenOptions options = {});
/// Of what the object shows.
Tween TintTo(Object& object, Color color, float seconds, TweenOptions options = {});
/// Any animated property with as many numbers as the value has; see AnimatedProperty. An object
/// without it gets an empty tween and a warning.
Tween To(Object& object, std::string_view property, float value, float seconds,
         TweenOptions options = {});
Tween To(Object& object, std::string_view property, Vector2 value, float seconds,
         TweenOptions options = {});
Tween To(Object& object, std::string_view property, Vector3 value, float seconds,
         TweenOptions options = {});

struct PunchOptions {
    float Vibrato = 10;    // swings a second
    float Elasticity = 1;  // of the swings below the start, from 0 to 1
};
/// Swings around the present scale and ends there.
Tween PunchScale(Object& object, Vector3 strength, float seconds, PunchOptions punch = {},
                 TweenOptions options = {});
/// Jumps about, less and less, and ends where it began. `vibrato` is jumps a second.
Tween ShakePosition(Object& object, Vector3 strength, float seconds, float vibrato = 10,
                    TweenOptions options = {});

/// Any value through a setter: `from` is the start, or what gives it. The movement dies with
/// `target`.
///
///     Tweens::Change(*this, 0.0f, 1.0f, 0.4f, [this](float share) { SetFill(share); });
template <class Value, class From, std::invocable<Value> Set>
Tween Change(Referable& target, From from, Value to, float seconds, Set set,
             TweenOptions options = {});

/// A number of a material, by its property's name.
template <class Material>
Tween MaterialTo(Material& material, std::string property, float value, float seconds,
                 TweenOptions options = {}) {
    return Change(
        material, [&material, property] { return material.Number(property); }, value, seconds,
        [&material, property](float number) { material.Set(property, number); },
        std::move(options));
}

/// All movements that were made for this very target.
void Stop(const Referable& target);
void Complete(const Referable& target);
int CountRunning();

/// For new kinds of movement.
Tween Start(Share<TweenWork> work);

}  // namespace Tweens

/// Exact at both ends, which `a + (b - a) * t` is not.
template <class Value>
Value Blend(const Value& a, const Value& b, float t) {
    if (t == 0) return a;
    if (t == 1) return b;
    if constexpr (std::is_arithmetic_v<Value>)
        return static_cast<Value>(a + (b - a) * t);
    else
        return Lerp(a, b, t);
}

template <class Value, class From, class Set>
class ChangeWork final : public TweenWork {
public:
    ChangeWork(Referable& target, float seconds, TweenOptions options, From from, Value to, Set set)
        : TweenWork(target, seconds, std::move(options)),
          _from(std::move(from)),
          _to(to),
          _set(std::move(set)) {}

    void Begin() override {
        if constexpr (std::invocable<From>) {
            _start = _from();
        } else {
            _start = static_cast<Value>(_from);
        }
    }

private:
    void Show(double, float way) override { _set(Blend(_start, _to, way)); }

    From _from;
    Value _start{};
    Value _to;
    Set _set;
};

template <class Value, class From, std::invocable<Value> Set>
Tween Tweens::Change(Referable& target, From from, Value to, float seconds, Set set,
                     TweenOptions options) {
    return Start(MakeShare<ChangeWork<Value, From, Set>>(target, seconds, std::move(options),
                                                         std::move(from), to, std::move(set)));
}

}  // namespace Engine
