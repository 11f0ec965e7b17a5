#pragma once

#include "engine/scene/Component.h"
#include "game/bike/ground/GroundDetectionModule.h"
#include "game/driving/ground/GroundDetection.h"

namespace Orvane::GroundDetectionSystem {

/// The grounds of a scene in which vehicles drive without a race, which brings its own.
class SceneGrounds : public Engine::Component {
public:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    Engine::Share<GroundDetectionModule> _module;
    const Zelvic::GroundDetection* _own = nullptr;  // another scene may have put its own there

    BOOST_DESCRIBE_CLASS(SceneGrounds, (Component), (), (), (_module))
};

}  // namespace Orvane::GroundDetectionSystem
