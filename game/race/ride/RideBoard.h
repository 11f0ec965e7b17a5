#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace Engine {
class Label;
}

namespace Orvane::Race {

/// Tells who leads the ride, and in which lap.
class RideBoard : public Engine::Component {
public:
    void OnFrame() override;

private:
    void Show();

    Engine::Ref<Engine::Label> _lap;
    std::vector<Engine::Ref<Engine::Label>> _riders;  // from the first position on
    double _nextUpdate = 0;                           // in game time

    BOOST_DESCRIBE_CLASS(RideBoard, (Component), (), (), (_lap, _riders))
};

}  // namespace Orvane::Race
