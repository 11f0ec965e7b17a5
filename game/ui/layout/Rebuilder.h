#pragma once

#include "engine/scene/Object.h"

namespace Orvane {

/// Lays out at once what a scene's event has changed, for what measures it in the same frame.
class Rebuilder final : public Engine::Component {
public:
    void Rebuild();

private:
    std::vector<Engine::Ref<Engine::Object>> _objectsToRebuild;  // none: all on and below its own

    BOOST_DESCRIBE_CLASS(Rebuilder, (Component), (Rebuild), (), (_objectsToRebuild))
};

}  // namespace Orvane
