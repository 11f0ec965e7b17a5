#pragma once

#include "game/ui/time/TimedComponent.h"

namespace Orvane {

/// Takes a time that nobody can foresee.
class RandomTimedComponent final : public TimedComponent {
public:
    void OnStarted() override;

protected:
    void OnUpdate() override {}

private:
    float _minRandomDuration = 0;  // seconds
    float _maxRandomDuration = 0;

    BOOST_DESCRIBE_CLASS(RandomTimedComponent, (TimedComponent), (), (),
                         (_minRandomDuration, _maxRandomDuration))
};

}  // namespace Orvane
