#pragma once

#include <vector>

#include "engine/physics/Floats.h"

namespace Engine {

/// A wheel on the ground, as far as its grip is concerned. T is float, or Floats for the same wheel
/// of four bodies.
template <class T>
struct Tyre {
    struct FrictionCurve {
        T ExtremumSlip, ExtremumValue, AsymptoteSlip, AsymptoteValue;
    };

    T Radius;        // m
    T Inertia;       // kg m², of its spin
    T Load;          // N
    T MotorTorque;   // N m
    T BrakeTorque;   // N m
    T ForwardMass;   // kg that a push along the ground moves
    T SidewaysMass;  // kg
    T RollingMass;   // kg, like ForwardMass, while the wheel turns along
    FrictionCurve ForwardFriction;
    FrictionCurve SidewaysFriction;

    T Spin;   // rad/s
    T Ahead;  // m/s over the ground
    T Aside;  // m/s, to its right
    // What comes of it, from 0 on.
    T Forwards;  // N s pushed ahead
    T Sideways;  // N s
    T ForwardSlip;
    T SidewaysSlip;
};

struct TyreResult {
    float Spin;      // rad/s
    float Forwards;  // N s pushed ahead
    float Sideways;  // N s
    float ForwardSlip;
    float SidewaysSlip;
};

/// How much the speeds at one wheel change for each N s that another one, or the same, pushes.
template <class T>
struct TyreCoupling {
    T AheadByForward, AsideByForward;
    T AheadBySide, AsideBySide;
};

/// The wheels of four bodies roll through a step at once: they have equally many on the ground.
class RollingTyres {
public:
    void Start(std::size_t wheels);
    void Set(int body, std::size_t wheel, const Tyre<float>& tyre);
    void Couple(int body, std::size_t from, std::size_t to, const TyreCoupling<float>& coupling);
    void Roll(int subSteps);
    TyreResult Get(int body, std::size_t wheel) const;

private:
    void Roll(std::size_t wheel, float step);

    std::vector<Tyre<Floats>> _tyres;
    std::vector<TyreCoupling<Floats>> _couplings;  // from each to each
};

}  // namespace Engine
