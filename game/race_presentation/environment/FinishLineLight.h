#pragma once

#include "engine/scene/Object.h"

namespace Orvane::Race {

/// Beside a checkpoint. Once one of the player's riders begins his last lap, the finishing line is
/// lit until they are all home.
class FinishLineLight final : public Engine::Component {
public:
    /// One of them has passed here, and this lap of his begins at the line.
    void Show(int lap);

    void OnCreated() override;

private:
    Engine::Ref<Engine::Object> _light;

    BOOST_DESCRIBE_CLASS(FinishLineLight, (Component), (Show), (), (_light))
};

}  // namespace Orvane::Race
