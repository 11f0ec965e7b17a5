#pragma once

#include "engine/animation/VirtualCamera.h"
#include "engine/base/Curve.h"

namespace Orvane::Race {

/// On the race's camera, after all that moves it: under the red lights it waits in front of the
/// rider, lets him ride past when they go out, and swings behind him, until nothing is left of this
/// detour as he takes orders. So nobody sees where the start ends and the race begins.
class RideOff : public Engine::Component, public Engine::ICameraExtension {
public:
    /// The red lights are on.
    void Wait();
    /// They are out.
    void Go();
    /// The start is over. Whoever has skipped it still comes around the rider, but at once.
    void End();

    /// The rider fills the picture, and is not yet seen from behind.
    bool IsClose() const { return _isOn && _detour.At(_time) > 0.4f; }

    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    void Advance();
    /// On which no others stand: 1 for the rider's right, -1 for his left.
    static float FreeSideOf(const Engine::Object& bike);

    // Over the seconds since the lights went out, around the rider on the ground.
    Engine::Curve _angle;        // degrees, from behind him toward the free side
    Engine::Curve _distance;     // m
    Engine::Curve _height;       // m
    Engine::Curve _aim;          // m, the height of what it looks at
    Engine::Curve _fieldOfView;  // degrees
    Engine::Curve _detour;       // the share of all this that is seen; it ends with 0

    bool _isOn = false;
    float _clock = 0;  // s since the lights went out
    float _time = 0;   // s; runs after the clock, which jumps when something is skipped
    float _side = 1;
    Engine::Vector3 _ahead;  // softened, or each twitch of the bike would swing the camera

    BOOST_DESCRIBE_CLASS(RideOff, (Component), (), (),
                         (_angle, _distance, _height, _aim, _fieldOfView, _detour))
};

}  // namespace Orvane::Race
