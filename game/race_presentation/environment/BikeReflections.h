#pragma once

#include "engine/render/DrawnPart.h"
#include "engine/scene/Component.h"
#include "game/bike/vehicle/RacingVehicle.h"

namespace Orvane::Race {

/// What a wet road mirrors of each bike: a soft streak in its team's colour, towards who looks.
class BikeReflections final : public Engine::Component, public Engine::DrawnPart {
public:
    void OnEnabled() override { Join(); }
    void OnDisabled() override { Leave(); }
    void Prepare() override;

private:
    void Add(const Vehicle::RacingVehicle& vehicle, Engine::Vector3 viewer, float strength) const;

    float _width = 0.6f;     // m
    float _length = 2;       // m
    float _strength = 0.5f;  // on a soaked road

    BOOST_DESCRIBE_CLASS(BikeReflections, (Component), (), (), (_width, _length, _strength))
};

}  // namespace Orvane::Race
