#pragma once

#include <vector>

#include "engine/base/Box.h"
#include "engine/base/Color.h"
#include "engine/base/Pose.h"
#include "engine/render/DrawnPart.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Lines in the world. They are drawn until they are cleared.
class WorldLines : public Component, public DrawnPart {
public:
    float Width = 0.04f;  // metres

    void Clear() { _lines.clear(); }
    void AddLine(Vector3 from, Vector3 to, Color color) { _lines.push_back({from, to, color}); }
    /// As three rings.
    void AddSphere(Vector3 center, float radius, Color color);
    /// Its edges, where `place` has moved it.
    void AddBox(const Pose& place, const Box& box, Color color);
    void AddCube(Vector3 center, float edge, Color color);

    void OnEnabled() override { Join(); }
    void OnDisabled() override;
    void Prepare() override;

private:
    struct Line {
        Vector3 From;
        Vector3 To;
        Color Tint;
    };
    std::vector<Line> _lines;

    BOOST_DESCRIBE_CLASS(WorldLines, (Component), (Width), (), ())
};

}  // namespace Engine
