/*
 * Packs pictures of four bytes a pixel into DXT1 blocks for the graphics memory. FitsBlocks tells
 * whether a picture suits that, and BlocksOf packs it together with its halved copies, the full
 * size first. BlocksOf doesn't ask FitsBlocks itself, and alpha is lost in it.
 */
#include "engine/render/gpu/Blocks.h"

#include <stb_dxt.h>

#include <algorithm>
#include <cstdint>
#include <cstring>

#include "engine/assets/HalfPicture.h"

namespace Engine::Gpu {
namespace {

constexpr int Side = 4;           // pixels
constexpr int BytesPerBlock = 8;  // without alpha
constexpr int Channels = 4;

std::vector<std::byte> BlocksOfOne(const PictureFile& picture) {
    // Rounded up, so that 5 pixels take two blocks. A picture of 512 by 512 gives 128 × 128
    // blocks, or 131072 bytes.
    const int columns = (picture.Width + Side - 1) / Side;
    const int rows = (picture.Height + Side - 1) / Side;
    std::vector<std::byte> blocks(std::size_t(columns) * rows * BytesPerBlock);
    auto* to = reinterpret_cast<std::uint8_t*>(blocks.data());
    std::uint8_t block[Side * Side * Channels];
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column, to += BytesPerBlock) {
            for (int i = 0; i < Side * Side; ++i) {
                // The smallest copies fill a block by repeating their edge.
                const int x = std::min(column * Side + i % Side, picture.Width - 1);
                const int y = std::min(row * Side + i / Side, picture.Height - 1);
                std::memcpy(block + i * Channels,
                            &picture.Pixels[(std::size_t(y) * picture.Width + x) * Channels],
                            Channels);
            }
            // The 0 asks for no alpha, which makes a block 8 bytes long; with alpha it would write
            // 16 and run over the next one.
            stb_compress_dxt_block(to, block, 0, STB_DXT_HIGHQUAL);
        }
    return blocks;
}

}  // namespace

bool FitsBlocks(const PictureFile& picture) {
    constexpr int Least = 512;  // pixels; small ones take little memory as they are
    const auto isPower = [](int side) { return (side & (side - 1)) == 0; };
    if (std::min(picture.Width, picture.Height) < Least || !isPower(picture.Width) ||
        !isPower(picture.Height))
        return false;
    // The sizes are checked first, as this walks over the alpha of each pixel until one isn't
    // opaque.
    for (std::size_t i = Channels - 1; i < picture.Pixels.size(); i += Channels)
        if (picture.Pixels[i] != std::byte{255}) return false;
    return true;
}

std::vector<std::vector<std::byte>> BlocksOf(const PictureFile& picture) {
    std::vector<std::vector<std::byte>> levels{BlocksOfOne(picture)};
    PictureFile smaller;
    const PictureFile* last = &picture;
    while (last->Width > 1 || last->Height > 1) {
        // From the second round on `last` is `smaller` itself: the half is made before it replaces
        // what it was made from. A side of 512 leads to ten levels.
        smaller = HalfOf(*last);
        levels.push_back(BlocksOfOne(smaller));
        last = &smaller;
    }
    return levels;
}

}  // namespace Engine::Gpu
