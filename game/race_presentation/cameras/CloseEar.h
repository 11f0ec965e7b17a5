#pragma once

#include "engine/animation/CameraDirector.h"

namespace Orvane::Race {

/// Below a camera: hears what it shows. A long lens brings a far rider near, and so his motor too.
class CloseEar : public Engine::Component {
public:
    /// After the cameras have moved.
    static constexpr int Order = Engine::CameraDirector::Order + 1;

    void OnLate() override;

private:
    float _farthest = 8;  // m from the middle of the picture

    BOOST_DESCRIBE_CLASS(CloseEar, (Component), (), (), (_farthest))
};

}  // namespace Orvane::Race
