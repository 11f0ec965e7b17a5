/*
 * Shrinks a picture of four 8-bit channels by averaging blocks of two by two pixels, with each
 * colour weighted by its pixel's alpha.
 */
#include "engine/assets/HalfPicture.h"

#include <algorithm>

namespace Engine {

PictureFile HalfOf(const PictureFile& picture) {
    constexpr int Channels = 4;
    // Halves round down but never below 1: a width of 5 gives 2, and the fifth column is not read.
    PictureFile half{.Width = std::max(picture.Width / 2, 1),
                     .Height = std::max(picture.Height / 2, 1)};
    half.Pixels.resize(std::size_t(half.Width) * half.Height * Channels);
    // With a single column or row there is no neighbour, so the offset 0 reads the same pixel
    // again.
    const int right = picture.Width > 1 ? Channels : 0;
    const int below = picture.Height > 1 ? picture.Width * Channels : 0;
    const auto* from = reinterpret_cast<const unsigned char*>(picture.Pixels.data());
    auto* to = reinterpret_cast<unsigned char*>(half.Pixels.data());
    for (int y = 0; y < half.Height; ++y) {
        const unsigned char* first = from + std::size_t(y) * 2 * picture.Width * Channels;
        for (int x = 0; x < half.Width; ++x, first += 2 * Channels, to += Channels) {
            const unsigned char* const four[] = {first, first + right, first + below,
                                                 first + right + below};
            // What is clear has no say in the colour.
            int alpha = 0;
            for (const unsigned char* pixel : four)
                alpha += pixel[3];
            for (int k = 0; k < 3 && alpha > 0; ++k) {
                // Starting at half the divisor rounds to the nearest: opaque 100 and 101 beside
                // two clear pixels give 51510 / 510 = 101.
                int color = alpha / 2;
                for (const unsigned char* pixel : four)
                    color += pixel[k] * pixel[3];
                to[k] = static_cast<unsigned char>(color / alpha);
            }
            to[3] = static_cast<unsigned char>((alpha + 2) / 4);
        }
    }
    return half;
}

}  // namespace Engine
