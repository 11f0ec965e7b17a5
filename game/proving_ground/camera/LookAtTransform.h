#pragma once

#include "engine/scene/Object.h"

namespace Zelvic {

/// Keeps its object turned toward another one.
class LookAtTransform : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"TargetTransform"};

    Engine::Ref<Engine::Object> TargetTransform;  // none: it stays as it is
    Engine::Vector3 LocalPositionOffset;          // of what it looks at, in the parent's space
    Engine::Vector3 RotationOffset;               // degrees, after it has turned there
    float FollowSpeed = 0;                        // of its look, each second; 0 is at once

    void OnLate() override;

private:
    Engine::Vector3 _seen;  // where it looks
    Engine::Vector3 _lastPosition;
    bool _hasSeen = false;

    BOOST_DESCRIBE_CLASS(LookAtTransform, (Component),
                         (TargetTransform, LocalPositionOffset, RotationOffset, FollowSpeed), (),
                         ())
};

}  // namespace Zelvic
