#pragma once

#include <unordered_map>
#include <vector>

#include "engine/animation/CameraDirector.h"
#include "engine/base/Vector3.h"
#include "engine/render/MeshRenderer.h"

namespace Orvane::Vehicle {
class RacingVehicle;
}

namespace Orvane::Race {

/// On the race's camera: other bikes are gone where they stand between it and the rider that it
/// follows, or where it would look into them.
class ClearSight : public Engine::Component {
public:
    static constexpr int Order = Engine::CameraDirector::Order + 1;

    /// Of something at `place`, for an eye that looks for somebody.
    static float OpacityOf(Engine::Vector3 place, Engine::Vector3 eye, Engine::Vector3 sought);

    bool Hides(const Vehicle::RacingVehicle& vehicle) const;

    void OnLate() override;

private:
    /// A bike with its rider, once it had to fade.
    struct Faded {
        std::vector<Engine::Ref<Engine::MeshRenderer>> Parts;
        float Opacity = 1;
    };
    void Fade(const Vehicle::RacingVehicle& vehicle, float opacity);

    std::unordered_map<const Vehicle::RacingVehicle*, Faded> _faded;

    BOOST_DESCRIBE_CLASS(ClearSight, (Component), (), (), ())
};

}  // namespace Orvane::Race
