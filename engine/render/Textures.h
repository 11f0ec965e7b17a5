#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <unordered_map>
#include <vector>

#include "engine/assets/Picture.h"

namespace Engine {

/// Names a texture; 0 is none and draws as plain white.
enum class TextureId : std::uint32_t { None = 0 };

enum class PixelFormat {
    Rgba8,  // red, green, blue, alpha as picture files hold them: alpha not multiplied in
    R8,     // one channel: distance fields and masks
};

constexpr int BytesPerPixel(PixelFormat format) {
    return format == PixelFormat::Rgba8 ? 4 : 1;
}

struct TextureSize {
    int Width = 0;
    int Height = 0;
    friend bool operator==(TextureSize a, TextureSize b) = default;
};

struct TextureOptions {
    PixelFormat Format = PixelFormat::Rgba8;
    bool HasMipmaps = true;  // for pictures that may be shown smaller than they are; costs a third
    bool Repeats = false;
};

/// Textures by name, whether or not there is anything to show them on. Pixels come row by row, the
/// top row first, without gaps.
class ITextures {
public:
    virtual ~ITextures() = default;

    /// No pixels: clear black.
    virtual TextureId Create(TextureSize size, std::span<const std::byte> pixels,
                             const TextureOptions& options = {}) = 0;
    /// Replaces a rectangle, counted from the top left; glyph atlases grow by it.
    virtual void Update(TextureId texture, int x, int y, TextureSize size,
                        std::span<const std::byte> pixels) = 0;
    /// What is still to be drawn in this frame may show the texture a last time.
    virtual void Free(TextureId texture) = 0;
    /// Zero for none and for one that was freed.
    virtual TextureSize SizeOf(TextureId texture) const = 0;

    /// The texture of a picture, made at the first call and kept for as long as anybody else holds
    /// the picture.
    virtual TextureId Of(const Share<Picture>& picture, bool repeats = false) = 0;
    /// Sends a picture to the driver before it is shown. Whether it wasn't there yet.
    virtual bool SendAhead(const Share<Picture>& picture) = 0;
};

/// Keeps the sizes and forgets the pixels: for tests, servers and tools.
class UnseenTextures : public ITextures {
public:
    TextureId Create(TextureSize size, std::span<const std::byte>,
                     const TextureOptions& = {}) override {
        _sizes.push_back(size);
        return TextureId(_sizes.size());
    }
    void Update(TextureId, int, int, TextureSize, std::span<const std::byte>) override {}
    void Free(TextureId texture) override {
        if (SizeOf(texture) != TextureSize{}) _sizes[std::size_t(texture) - 1] = {};
    }
    TextureSize SizeOf(TextureId texture) const override {
        const auto index = std::size_t(texture);
        return index == 0 || index > _sizes.size() ? TextureSize{} : _sizes[index - 1];
    }

    TextureId Of(const Share<Picture>& picture, bool = false) override {
        if (!picture) return TextureId::None;
        TextureId& texture = _pictures[picture->Id()];
        if (texture == TextureId::None) texture = Create({picture->Width, picture->Height}, {});
        return texture;
    }

    bool SendAhead(const Share<Picture>&) override { return false; }

private:
    std::vector<TextureSize> _sizes;
    std::unordered_map<std::uint64_t, TextureId> _pictures;
};

}  // namespace Engine
