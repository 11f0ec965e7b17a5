#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "engine/render/DrawnPart.h"
#include "engine/render/MeshRenderer.h"

namespace Engine {

/// The renderers that show a thing from one distance on.
struct LodLevel {
    float Height = 0;  // shown while the thing covers this share of the screen's height
    std::vector<Ref<MeshRenderer>> Renderers;

    BOOST_DESCRIBE_CLASS(LodLevel, (), (Height, Renderers), (), ())
};

/// Shows one of several versions of what is below it: the fewer triangles, the smaller it looks.
class LodGroup : public Component, public DrawnPart {
public:
    /// The finest first.
    const std::vector<LodLevel>& Levels() const { return _levels; }
    void SetLevels(std::vector<LodLevel> levels) { _levels = std::move(levels); }

    void OnEnabled() override;
    void OnDisabled() override;
    void Prepare() override;

private:
    void Show(std::size_t level, bool isClose);
    void AddSoftShadow() const;

    std::vector<LodLevel> _levels;
    float _size = 0;  // metres across, worked out once

    BOOST_DESCRIBE_CLASS(LodGroup, (Component), (), (), (_levels))
};

}  // namespace Engine
