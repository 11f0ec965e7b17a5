#include "engine/physics/RollingTyres.h"

#include "engine/base/Time.h"

namespace Engine {
namespace {

constexpr float SlowestSlipSpeed = 2;  // m/s; slips are shares of at least this
constexpr float HoldingSpeed = 1;  // m/s; below it a tyre grips at its best, which holds on slopes

// The records hold nothing but numbers, so one of Floats is as many rows of four.
template <template <class> class Record>
constexpr std::size_t RowCount = sizeof(Record<float>) / sizeof(float);

template <template <class> class Record>
void SetLane(Record<Floats>& record, int lane, const Record<float>& value) {
    static_assert(sizeof(Record<Floats>) == RowCount<Record> * sizeof(Floats));
    auto* rows = reinterpret_cast<float*>(&record);
    const auto* numbers = reinterpret_cast<const float*>(&value);
    for (std::size_t i = 0; i < RowCount<Record>; ++i)
        rows[i * FloatsCount + lane] = numbers[i];
}

// From nothing at slip 0 up to the extremum, then down to the asymptote.
Floats GripAt(const Tyre<Floats>::FrictionCurve& curve, Floats slip) {
    const Floats rise = Least(slip / curve.ExtremumSlip, Floats(1));
    const Floats fallLength = Most(curve.AsymptoteSlip - curve.ExtremumSlip, Floats(1e-6f));
    const Floats fall = Most(Least((slip - curve.ExtremumSlip) / fallLength, Floats(1)), Floats(0));
    return curve.ExtremumValue * rise * (2 - rise) +
           (curve.AsymptoteValue - curve.ExtremumValue) * fall * fall * (3 - 2 * fall);
}

Floats PeakOf(const Tyre<Floats>::FrictionCurve& curve) {
    return Most(curve.ExtremumValue, curve.AsymptoteValue);
}

}  // namespace

void RollingTyres::Start(std::size_t wheels) {
    _tyres.resize(wheels);
    _couplings.resize(wheels * wheels);
}

void RollingTyres::Set(int body, std::size_t wheel, const Tyre<float>& tyre) {
    SetLane<Tyre>(_tyres[wheel], body, tyre);
}

void RollingTyres::Couple(int body, std::size_t from, std::size_t to,
                          const TyreCoupling<float>& coupling) {
    SetLane<TyreCoupling>(_couplings[from * _tyres.size() + to], body, coupling);
}

TyreResult RollingTyres::Get(int body, std::size_t wheel) const {
    const Tyre<Floats>& tyre = _tyres[wheel];
    return {tyre.Spin[body], tyre.Forwards[body], tyre.Sideways[body], tyre.ForwardSlip[body],
            tyre.SidewaysSlip[body]};
}

void RollingTyres::Roll(int subSteps) {
    for (int i = 0; i < subSteps; ++i) {
        // In turn, each on what the last one left: on speeds of their own they would work against
        // each other, and a standing bike would shake.
        for (std::size_t wheel = 0; wheel < _tyres.size(); ++wheel)
            Roll(wheel, Time::PhysicsStep / static_cast<float>(subSteps));
    }
}

void RollingTyres::Roll(std::size_t wheel, float step) {
    Tyre<Floats>& tyre = _tyres[wheel];
    const Floats r = tyre.Radius;
    const Floats ahead = tyre.Ahead;
    const Floats aside = tyre.Aside;
    Floats spin = tyre.Spin + tyre.MotorTorque * step / tyre.Inertia;

    const Floats rim = spin * r;
    const Floats forwardBase = Most(Absolute(ahead), Absolute(rim));
    const Floats sidewaysBase = Most(Absolute(ahead), Absolute(aside));
    tyre.ForwardSlip = (rim - ahead) / Most(forwardBase, Floats(SlowestSlipSpeed));
    tyre.SidewaysSlip = aside / Most(Absolute(ahead), Floats(SlowestSlipSpeed));

    const Floats load = tyre.Load * step;
    const Floats forwardPeak = PeakOf(tyre.ForwardFriction);
    const Floats sidewaysPeak = PeakOf(tyre.SidewaysFriction);
    const Floats forwardGrip = GripAt(tyre.ForwardFriction, Absolute(tyre.ForwardSlip));
    const Floats sidewaysGrip = GripAt(tyre.SidewaysFriction, Absolute(tyre.SidewaysSlip));
    const Floats forwardLimit = load * (forwardBase < HoldingSpeed ? forwardPeak : forwardGrip);
    const Floats sidewaysLimit = load * (sidewaysBase < HoldingSpeed ? sidewaysPeak : sidewaysGrip);

    // The brake may be as strong as the largest float: it stops the wheel if it can hold it against
    // the road, and only otherwise does it come near the spin.
    const Floats brake = tyre.BrakeTorque * step;
    const Floats braked = Within(-ahead * tyre.ForwardMass, forwardLimit);
    const Floats toStand = braked * r - tyre.Inertia * spin;
    const FourFlags isStanding = (brake > 0) & (Absolute(toStand) <= brake);
    spin += (toStand < 0 ? -brake : brake) / tyre.Inertia;
    const Floats rolling = Within((spin * r - ahead) * tyre.RollingMass, forwardLimit);
    Floats forward = isStanding ? braked : rolling;
    Floats sideways = Within(-aside * tyre.SidewaysMass, sidewaysLimit);

    // Both together get no more than the road gives one.
    const Floats most = Most(forwardPeak, sidewaysPeak) * load;
    const Floats both = __builtin_elementwise_sqrt(forward * forward + sideways * sideways);
    const Floats share = both > most ? most / both : Floats(1);
    forward *= share;
    sideways *= share;

    tyre.Spin = isStanding ? Floats(0) : spin - forward * r / tyre.Inertia;
    tyre.Forwards += forward;
    tyre.Sideways += sideways;
    for (std::size_t i = 0; i < _tyres.size(); ++i) {
        const TyreCoupling<Floats>& coupling = _couplings[wheel * _tyres.size() + i];
        _tyres[i].Ahead += forward * coupling.AheadByForward + sideways * coupling.AheadBySide;
        _tyres[i].Aside += forward * coupling.AsideByForward + sideways * coupling.AsideBySide;
    }
}

}  // namespace Engine
