#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Vector2.h"
#include "engine/render/Textures.h"

namespace Engine {

/// The icons that `<sprite=N>` shows, all in one texture.
struct IconSheet {
    struct Icon {
        Vector2 TexMin;  // 0 to 1, from the texture's top left
        Vector2 TexMax{1, 1};
        float Aspect = 1;  // width by height
    };
    std::vector<Icon> Icons;
    TextureId Texture = TextureId::None;

    static constexpr float Height = 1.1f;   // share of the text's size
    static constexpr float Margin = 0.06f;  // on the left and the right, as a share too

    bool Has(std::uint32_t index) const { return index < Icons.size(); }
    float AdvanceOf(std::uint32_t index) const { return Icons[index].Aspect * Height + 2 * Margin; }
};

}  // namespace Engine
