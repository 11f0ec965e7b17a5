/*
 * Makes two shared particle materials, each on its first request, the dot with a picture computed
 * here.
 */
#include "engine/render/SoftDot.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

PictureFile DrawDot() {
    constexpr int Size = 64;
    PictureFile picture;
    picture.Width = picture.Height = Size;
    // White and opaque everywhere; the loop then changes only the fourth byte of each pixel, its
    // alpha.
    picture.Pixels.assign(Size * Size * 4, std::byte(255));
    for (int y = 0; y < Size; ++y)
        for (int x = 0; x < Size; ++x) {
            constexpr float Middle = (Size - 1) * 0.5f;
            // 0 in the middle, at 31.5, and 1 at the edge. Corners come to about 1.41, hence the
            // clamp below.
            const float away = std::hypot(float(x) - Middle, float(y) - Middle) / Middle;
            const float inside = std::clamp(1 - away, 0.0f, 1.0f);
            // A smooth step, flat at both ends, so neither the middle nor the rim shows a crease:
            // halfway out, 0.5 gives 0.25 * 2 = 0.5, an alpha of 127.
            picture.Pixels[(y * Size + x) * 4 + 3] =
                std::byte(int(inside * inside * (3 - 2 * inside) * 255));
        }
    return picture;
}

}  // namespace

const Share<Material>& SoftDotMaterial() {
    // Never deleted, so the reference stays good even while other statics are destroyed at exit.
    static const auto& dot = *new Share<Material>([] {
        Share<Material> material = MakeShare<Material>(Surface::Particle, "Dot");
        material->SetColorPicture(MakeShare<Picture>(DrawDot()));
        return material;
    }());
    return dot;
}

const Share<Material>& PlainEffectMaterial() {
    static const auto& plain =
        *new Share<Material>(MakeShare<Material>(Surface::Particle, "Plain"));
    return plain;
}

}  // namespace Engine
