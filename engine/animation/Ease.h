#pragma once

#include <boost/describe/enum.hpp>
#include <functional>

#include "engine/base/Curve.h"

namespace Engine {

/// How a movement gains and loses speed. In: it starts slowly. Out: it settles. Back: it swings
/// beyond.
enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InBack,
    OutBack,
    InOutBack,
};
BOOST_DESCRIBE_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic,
                    OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint,
                    InOutQuint, InBack, OutBack, InOutBack)

/// From the elapsed share of a movement's time to the share of its way: one of the named eases, a
/// curve, or any function.
class Easing {
public:
    static constexpr float DefaultOvershoot = 1.7f;

    Easing(Ease ease = Ease::OutQuad, float overshoot = DefaultOvershoot)
        : _ease(ease), _overshoot(overshoot) {}
    Easing(Curve curve)
        : _function([curve = std::move(curve)](float time) { return curve.At(time); }) {}
    template <std::invocable<float> Function>
    Easing(Function function) : _function(std::move(function)) {}

    float At(float time) const;

private:
    std::function<float(float)> _function;
    Ease _ease = Ease::OutQuad;
    float _overshoot = DefaultOvershoot;
};

}  // namespace Engine
