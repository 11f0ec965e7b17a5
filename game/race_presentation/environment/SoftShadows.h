#pragma once

#include "engine/render/DrawnPart.h"
#include "engine/scene/Component.h"
#include "game/bike/vehicle/RacingVehicle.h"

namespace Orvane::Race {

/// A dark spot under each bike while clouds hide the sun: without its shadow it would seem to
/// float.
class SoftShadows final : public Engine::Component, public Engine::DrawnPart {
public:
    void OnEnabled() override { Join(); }
    void OnDisabled() override { Leave(); }
    void Prepare() override;

private:
    static void Add(const Vehicle::RacingVehicle& vehicle, float darkness);

    BOOST_DESCRIBE_CLASS(SoftShadows, (Component), (), (), ())
};

}  // namespace Orvane::Race
