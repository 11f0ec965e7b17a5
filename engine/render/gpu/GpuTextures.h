#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/assets/Picture.h"
#include "engine/base/Share.h"
#include "engine/render/Textures.h"

namespace filament {
class Engine;
class Texture;
class TextureSampler;
}  // namespace filament

namespace Engine::Gpu {

class GpuTextures : public ITextures {
public:
    explicit GpuTextures(filament::Engine& engine);
    ~GpuTextures() override;

    TextureId Create(TextureSize size, std::span<const std::byte> pixels,
                     const TextureOptions& options = {}) override;
    void Update(TextureId texture, int x, int y, TextureSize size,
                std::span<const std::byte> pixels) override;
    void Free(TextureId texture) override;
    TextureSize SizeOf(TextureId texture) const override;

    TextureId Of(const Share<Picture>& picture, bool repeats = false) override;
    bool SendAhead(const Share<Picture>& picture) override;

    /// Something that a camera can draw into.
    TextureId CreateTarget(TextureSize size);

    /// White for none and for one that was freed.
    filament::Texture* Find(TextureId texture) const;
    filament::TextureSampler SamplerOf(TextureId texture) const;
    /// The quality level may have changed.
    void FollowDetail();
    /// The screen may have grown: what it can now show finer is read again, a picture a frame.
    void FollowScreen();
    void FreeUnusedPictures();
    /// After a frame: what was freed may have been in it. About how many bytes it took.
    std::size_t DestroyFreed();
    /// One texel of zeros.
    TextureId Clear() const { return _clear; }

    /// Grows when a texture is freed or sampled otherwise: what shows it must look it up again.
    std::uint32_t Generation() const { return _generation; }

private:
    struct Entry {
        filament::Texture* Texture = nullptr;
        TextureSize Size;
        TextureOptions Options;
        bool IsBorrowed = false;  // another entry's texture
    };
    struct Kept {
        Share<Engine::Picture> Picture;
        TextureId Textures[2] = {};  // held at the edge, and repeated
        bool IsHalf = false;         // as wide and high as the file
    };

    TextureId Create(TextureSize size, std::span<const std::byte> pixels,
                     const TextureOptions& options, bool isAlphaOfWhite);
    /// In the form that takes the least memory without showing it.
    TextureId CreateFor(const PictureFile& picture, bool repeats);
    TextureId CreateOfBlocks(const PictureFile& picture);
    const Entry* EntryOf(TextureId texture) const;
    void Upload(const Entry& entry, int x, int y, TextureSize size,
                std::span<const std::byte> pixels);

    filament::Engine& _engine;
    std::vector<Entry> _entries;  // by id
    std::vector<filament::Texture*> _freed;
    std::size_t _freedBytes = 0;
    std::unordered_map<const Picture*, Kept> _pictures;
    TextureId _white;
    TextureId _clear;
    std::uint32_t _generation = 0;
    float _anisotropy = 1;
    bool _hasHalves = false;  // there may be some
};

}  // namespace Engine::Gpu
