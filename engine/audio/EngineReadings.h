#pragma once

namespace Engine {

/// What a motor does at this moment, as far as it can be heard.
struct EngineReadings {
    float Speed = 0;  // turns a minute; 0 is off
    float Load = 0;   // from 0, throttle closed, to 1, full pull
    bool IsChangingGear = false;
    bool IsInReverse = false;
    float RoadSpeed = 0;  // metres a second
};

/// A component with a motor.
class IEngine {
public:
    virtual ~IEngine() = default;
    virtual EngineReadings ReadEngine() const = 0;
};

}  // namespace Engine
