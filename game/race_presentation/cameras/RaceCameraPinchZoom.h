#pragma once

#include "engine/animation/CameraMoves.h"
#include "engine/assets/Event.h"

namespace Orvane::Race {

/// Two fingers bring a circling camera nearer or take it away.
class RaceCameraPinchZoom : public Engine::Component {
public:
    void SetMin();
    void SetMax();

    void OnCreated() override;
    void OnFrame() override;

private:
    float* Zoomed() const;

    float _sensitivity = 0.8f;
    bool _radialAxis = false;  // the orbit's scale and not its radius
    Engine::Vector2 _range;    // from the smallest to the largest
    bool _activeEvent = false;
    Engine::Event<> _onMinZoomReached;
    Engine::Event<> _onMaxZoomReached;
    bool _isUnderMap = false;
    Engine::Ref<Engine::CameraOrbit> _orbitalFollow;

    BOOST_DESCRIBE_CLASS(RaceCameraPinchZoom, (Component), (SetMin, SetMax), (),
                         (_sensitivity, _radialAxis, _range, _activeEvent, _onMinZoomReached,
                          _onMaxZoomReached))
};

}  // namespace Orvane::Race
