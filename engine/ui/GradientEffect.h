#pragma once

#include "engine/base/Gradient.h"
#include "engine/scene/Component.h"
#include "engine/ui/Graphic.h"

namespace Engine {

/// Lays a gradient over the graphics of its object, texts included: it multiplies their colours.
class GradientEffect final : public Component {
public:
    Gradient Colors{{1, 1, 1, 1}, {0, 0, 0, 1}};
    /// From left to right, not from top to bottom.
    bool IsHorizontal = false;
    /// Colours only what a text shows in other fonts than its own, icons included.
    bool SparesOwnFont = false;

    void SetColors(Color first, Color second) { Colors = Gradient(first, second); }
    void SetSecondColor(Color second) { SetColors(Colors.At(0), second); }

    /// Writes what the graphic has drawn into the brush's list, coloured.
    void Paint(const DrawList& plain, const Brush& brush, Graphic& graphic) const;
    std::size_t Look() const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_CLASS(GradientEffect, (Component),
                         (Colors, IsHorizontal, SparesOwnFont, SetSecondColor), (), ())
};

}  // namespace Engine
