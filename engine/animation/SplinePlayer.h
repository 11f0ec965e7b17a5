#pragma once

#include <optional>

#include "engine/animation/Played.h"
#include "engine/animation/SmoothPath.h"
#include "engine/base/Ref.h"

namespace Engine {

/// Moves an object at even speed along a smooth curve through points.
class SplinePlayer final : public Played {
public:
    Ref<Object> Target;  // what it moves
    float Duration = 1;  // seconds for the whole way
    bool IsClosed = false;
    /// The target looks along the way.
    bool Turns = false;

    /// In the space of this component's own object.
    const std::vector<Vector3>& Points() const { return _points; }

    void Play() { _isPlaying = true; }
    void Pause() { _isPlaying = false; }
    bool IsPlaying() const { return _isPlaying; }
    /// Moves the target at once.
    void SetElapsed(float seconds);

private:
    void Advance() override;

    std::vector<Vector3> _points;
    std::optional<SmoothPath> _path;  // made when first needed
    float _elapsed = 0;
    bool _isPlaying = false;

    BOOST_DESCRIBE_CLASS(SplinePlayer, (Played), (Target, Duration, IsClosed, Turns, Play, Pause),
                         (), (_points))
};

}  // namespace Engine
