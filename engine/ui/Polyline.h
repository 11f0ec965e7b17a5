#pragma once

#include <vector>

#include "engine/ui/Graphic.h"

namespace Engine {

/// A line through points, with round joints and ends.
class Polyline final : public Graphic {
public:
    /// In the element's own space, around its pivot.
    std::vector<Vector2> Points;
    float Thickness = 6;

    void Draw(const Brush& brush) override;
    std::size_t Look() const override;

private:
    BOOST_DESCRIBE_CLASS(Polyline, (Graphic), (Points, Thickness), (), ())
};

}  // namespace Engine
