#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// On an element with a name on one side and its value on the other: in languages that are read
/// from the right, all that lies directly below it changes sides. Texts, arrows and pictures that
/// fill up turn with it.
/// Layout groups have a `FollowsReading` of their own.
class SidesFollowReading final : public Component {
public:
    void OnCreated() override;

private:
    void Follow();

    bool _isMirrored = false;

    BOOST_DESCRIBE_CLASS(SidesFollowReading, (Component), (), (), (_isMirrored))
};

}  // namespace Engine
