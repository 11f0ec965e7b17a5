#pragma once

#include <deque>

#include "engine/base/Gradient.h"
#include "engine/render/DrawnPart.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Draws a ribbon where its object has been.
class TrailRenderer : public Component, public DrawnPart {
public:
    bool IsDrawing = true;  // off, what there is fades away
    float FadeSeconds = 0.6f;
    float Width = 0.2f;                                        // metres
    float EndWidth = 0;                                        // times the width, at the old end
    Gradient Colors{Color{1, 1, 1, 0.8f}, Color{1, 1, 1, 0}};  // from the object to the old end
    Share<Engine::Material> Material;  // of Surface::Particle; none is plain
    bool LiesFlat = false;             // on the ground, instead of facing the viewer
    float StepLength = 0.1f;           // metres between two points

    /// Drawing starts afresh at the present place.
    void Clear() { _points.clear(); }
    std::size_t CountPoints() const { return _points.size(); }

    void OnEnabled() override;
    void OnDisabled() override;
    void OnLate() override;
    void Prepare() override;

private:
    struct Point {
        Vector3 Position;
        double Time;
        bool IsJoined;  // with the point before it
    };
    std::deque<Point> _points;  // the oldest first
    bool _wasDrawing = false;

    BOOST_DESCRIBE_CLASS(TrailRenderer, (Component),
                         (IsDrawing, FadeSeconds, Width, EndWidth, Colors, Material, LiesFlat,
                          StepLength, Clear),
                         (), ())
};

}  // namespace Engine
