#pragma once

#include <algorithm>
#include <boost/describe/class.hpp>

namespace Engine {

/// How much a tyre grips at a slip: from nothing up to the extremum, then down to the asymptote.
struct FrictionCurve {
    float ExtremumSlip = 0.15f;
    float ExtremumValue = 3;
    float AsymptoteSlip = 0.4f;
    float AsymptoteValue = 2.2f;
    float Stiffness = 1;  // a factor on all of it

    float Peak() const { return std::max(ExtremumValue, AsymptoteValue) * Stiffness; }
    float At(float slip) const {
        if (slip < ExtremumSlip) {
            const float share = slip / ExtremumSlip;
            return ExtremumValue * share * (2 - share) * Stiffness;
        }
        if (slip >= AsymptoteSlip) return AsymptoteValue * Stiffness;
        const float share = (slip - ExtremumSlip) / (AsymptoteSlip - ExtremumSlip);
        const float smooth = share * share * (3 - 2 * share);
        return (ExtremumValue + (AsymptoteValue - ExtremumValue) * smooth) * Stiffness;
    }

    BOOST_DESCRIBE_CLASS(FrictionCurve, (),
                         (ExtremumSlip, ExtremumValue, AsymptoteSlip, AsymptoteValue, Stiffness),
                         (), ())
};

}  // namespace Engine
