/*
 * Makes Filament textures from pictures and raw pixels and hands them out by ids, which are places
 * in _entries. Of keeps one texture for each picture, and where it is wanted both repeating and
 * not, the second entry borrows the texture of the first. Free only empties the entry and raises
 * the generation; the texture itself waits for DestroyFreed, so that materials can be written anew
 * in between. On small screens some pictures are held at half their size until FollowScreen finds
 * a larger screen and reads them again.
 */
#include "engine/render/gpu/GpuTextures.h"

#include <backend/PixelBufferDescriptor.h>
#include <filament/Engine.h>
#include <filament/Texture.h>
#include <filament/TextureSampler.h>
#include <sched.h>

#include <algorithm>
#include <atomic>
#include <bit>
#include <cassert>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/assets/HalfPicture.h"
#include "engine/base/Log.h"
#include "engine/input/Screen.h"
#include "engine/render/Detail.h"
#include "engine/render/gpu/Blocks.h"

namespace Engine::Gpu {
namespace {

using filament::Texture;
using filament::TextureSampler;

// The driver has them. But flags and other small pictures outlive a game, and so its display.
constexpr std::size_t MostPixelsKept = 200'000;  // bytes

constexpr Texture::InternalFormat Blocks = Texture::InternalFormat::DXT1_RGB;

/// Masks, icons and maps: white, more or less clear. Their alpha says it all.
bool IsWhite(const PictureFile& picture) {
    for (std::size_t i = 0; i + 3 < picture.Pixels.size(); i += 4) {
        constexpr std::byte Full{255};
        const std::byte* const pixel = &picture.Pixels[i];
        // The colour of a wholly clear pixel doesn't count, as multiplying by its alpha makes it 0
        // anyway.
        if (pixel[3] != std::byte{0} && (pixel[0] != Full || pixel[1] != Full || pixel[2] != Full))
            return false;
    }
    return true;
}

std::vector<std::byte> AlphaOf(const PictureFile& picture) {
    std::vector<std::byte> alpha(picture.Pixels.size() / 4);
    // Two pixels of 4 bytes each leave 2 bytes.
    for (std::size_t i = 0; i < alpha.size(); ++i)
        alpha[i] = picture.Pixels[i * 4 + 3];
    return alpha;
}

/// The interface's pictures are made for a screen of 1080 pixels. One of half that width shows them
/// at half their size or less, for which the finest copy is never read.
bool IsScreenSmall() {
    constexpr float PicturesAreMadeFor = 1080;  // pixels across
    // A screen 540 pixels wide is still small, one of 541 is not.
    return Screen::Size().X <= PicturesAreMadeFor / 2;
}

bool IsFinerThanScreen(const Picture& picture) {
    // Small ones take little memory, the widest are drawn out over the whole screen.
    constexpr int Least = 320, Most = 800;  // pixels
    const auto [shorter, longer] = std::minmax(picture.Width, picture.Height);
    const bool isFromFile = !picture.Address().empty();  // from which it can be had again
    // A picture of 640 by 320 qualifies, one of 1024 by 512 is too long and one of 512 by 256 too
    // low. FollowScreen reads the whole picture back by its address, so one without an address
    // must never be halved.
    return IsScreenSmall() && isFromFile && shorter >= Least && longer <= Most;
}

/// What the driver has still to read.
std::atomic<std::size_t> bytesOnTheWay = 0;

// The driver reads the pixels later, so it gets a copy that ends with the reading.
Texture::PixelBufferDescriptor CopyOf(std::span<const std::byte> pixels, PixelFormat format) {
    auto* copy = new std::byte[pixels.size()];
    bytesOnTheWay += pixels.size();
    std::memcpy(copy, pixels.data(), pixels.size());
    // Blending of smoothed edges is right only for colours that are multiplied by their alpha.
    if (format == PixelFormat::Rgba8)
        for (std::size_t i = 0; i + 3 < pixels.size(); i += 4) {
            // Adding 127 before dividing by 255 rounds to the nearest value. A colour of 200 at
            // alpha 128 gives 25727 / 255, which is 100. The alpha itself stays as it is.
            const int alpha = int(copy[i + 3]);
            if (alpha == 255) continue;
            for (std::size_t k = i; k < i + 3; ++k)
                copy[k] = std::byte((int(copy[k]) * alpha + 127) / 255);
        }
    // The 1 says that rows follow each other without padding, the zeros that reading starts at the
    // first pixel and that a row is as long as the image is wide.
    return {copy,
            pixels.size(),
            format == PixelFormat::Rgba8 ? Texture::Format::RGBA : Texture::Format::R,
            Texture::Type::UBYTE,
            1,
            0,
            0,
            0,
            [](void* buffer, std::size_t size, void*) {
                delete[] static_cast<std::byte*>(buffer);
                // Takes back exactly what was added above, so the count returns to 0 once the
                // driver has read everything.
                bytesOnTheWay -= size;
            }};
}

/// The driver's threads tell: it has a name for those that draw. With a single processor it may do
/// without them.
bool DrawsOnProcessor() {
    cpu_set_t processors;
    // The mask holds the processors this process may run on, which can be fewer than the machine
    // has.
    if (sched_getaffinity(0, sizeof(processors), &processors) == 0 && CPU_COUNT(&processors) == 1)
        return true;
    std::error_code ignored;  // elsewhere there is no such folder
    for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task", ignored)) {
        std::string name;
        std::ifstream(thread.path() / "comm") >> name;
        if (name.starts_with("llvmpipe")) return true;
    }
    return false;
}

}  // namespace

GpuTextures::GpuTextures(filament::Engine& engine) : _engine(engine) {
    _entries.emplace_back();  // so that the ids begin at 1
    const auto plain = [&](int value) {
        // Four bytes make one pixel, so 255 gives opaque white and 0 a pixel that is black and
        // wholly clear.
        const std::vector<std::byte> pixel(4, std::byte(value));
        return Create({1, 1}, pixel, {.HasMipmaps = false, .Repeats = true});
    };
    _white = plain(255);
    _clear = plain(0);
}

GpuTextures::~GpuTextures() {
    DestroyFreed();
    // A borrowed texture also stands in its owner's entry and would be destroyed twice without
    // this check.
    for (const Entry& entry : _entries)
        if (entry.Texture && !entry.IsBorrowed) _engine.destroy(entry.Texture);
}

TextureId GpuTextures::Create(TextureSize size, std::span<const std::byte> pixels,
                              const TextureOptions& options) {
    return Create(size, pixels, options, false);
}

TextureId GpuTextures::Create(TextureSize size, std::span<const std::byte> pixels,
                              const TextureOptions& options, bool isAlphaOfWhite) {
    assert(size.Width > 0 && size.Height > 0);
    Entry entry{.Size = size, .Options = options};
    // The bit width of the longer side is the number of levels down to a single pixel: 256 needs
    // 9, and so does 300.
    const auto longest = unsigned(std::max(size.Width, size.Height));
    const bool isRgba = options.Format == PixelFormat::Rgba8;
    Texture::Builder builder;
    builder.width(std::uint32_t(size.Width))
        .height(std::uint32_t(size.Height))
        .levels(options.HasMipmaps ? std::uint8_t(std::bit_width(longest)) : 1)
        .format(isRgba ? Texture::InternalFormat::RGBA8 : Texture::InternalFormat::R8);
    if (isAlphaOfWhite) {
        // White multiplied by its alpha has the same value in all four channels, so one stored
        // byte can serve for each of them.
        constexpr auto Alpha = Texture::Swizzle::CHANNEL_0;
        builder.swizzle(Alpha, Alpha, Alpha, Alpha);  // all colours are multiplied by it
    }
    entry.Texture = builder.build(_engine);
    // Without pixels the texture starts out as zeros, not with whatever its memory held.
    if (pixels.empty()) {
        const std::vector<std::byte> clear(std::size_t(size.Width) * size.Height *
                                           BytesPerPixel(options.Format));
        Upload(entry, 0, 0, size, clear);
    } else {
        Upload(entry, 0, 0, size, pixels);
    }
    // Entries are emptied but never removed, so an id keeps its place and is not given to another
    // texture.
    _entries.push_back(entry);
    return TextureId(_entries.size() - 1);
}

TextureId GpuTextures::CreateFor(const PictureFile& picture, bool repeats) {
    // Only surfaces in the world repeat theirs; the interface shows pictures pixel by pixel.
    if (repeats && FitsBlocks(picture) && Texture::isTextureFormatSupported(_engine, Blocks))
        return CreateOfBlocks(picture);
    const TextureSize size{picture.Width, picture.Height};
    // This way takes one byte for a pixel instead of four. It needs the swizzle, without which the
    // shader would see the alpha as red.
    if (IsWhite(picture) && Texture::isTextureSwizzleSupported(_engine))
        return Create(size, AlphaOf(picture), {.Format = PixelFormat::R8, .Repeats = repeats},
                      true);
    return Create(size, picture.Pixels, {.Repeats = repeats});
}

TextureId GpuTextures::CreateOfBlocks(const PictureFile& picture) {
    // The smaller levels come along ready made, because mipmaps can't be generated for compressed
    // formats.
    std::vector<std::vector<std::byte>> levels = BlocksOf(picture);
    Entry entry{.Size = {picture.Width, picture.Height}, .Options = {.Repeats = true}};
    entry.Texture = Texture::Builder()
                        .width(std::uint32_t(picture.Width))
                        .height(std::uint32_t(picture.Height))
                        .levels(std::uint8_t(levels.size()))
                        .format(Blocks)
                        .build(_engine);
    for (std::size_t level = 0; level < levels.size(); ++level) {
        // The list moves to the heap, since the driver reads it after this function has returned.
        // The callback gets it as its owner and deletes it.
        auto* blocks = new std::vector<std::byte>(std::move(levels[level]));
        entry.Texture->setImage(
            _engine, level,
            {blocks->data(), blocks->size(), filament::backend::CompressedPixelDataType::DXT1_RGB,
             std::uint32_t(blocks->size()),
             [](void*, std::size_t, void* owner) {
                 delete static_cast<std::vector<std::byte>*>(owner);
             },
             blocks});
    }
    _entries.push_back(entry);
    return TextureId(_entries.size() - 1);
}

void GpuTextures::Update(TextureId texture, int x, int y, TextureSize size,
                         std::span<const std::byte> pixels) {
    const Entry* entry = EntryOf(texture);
    // An id that is None or has been freed is passed over silently.
    if (!entry) return;
    assert(x >= 0 && y >= 0 && x + size.Width <= entry->Size.Width &&
           y + size.Height <= entry->Size.Height);
    Upload(*entry, x, y, size, pixels);
}

void GpuTextures::Upload(const Entry& entry, int x, int y, TextureSize size,
                         std::span<const std::byte> pixels) {
    assert(pixels.size() ==
           std::size_t(size.Width) * size.Height * BytesPerPixel(entry.Options.Format));
    entry.Texture->setImage(_engine, 0, std::uint32_t(x), std::uint32_t(y),
                            std::uint32_t(size.Width), std::uint32_t(size.Height),
                            CopyOf(pixels, entry.Options.Format));
    // The smaller levels are made from the finest one, so even a change of a few pixels has to
    // renew them all.
    if (entry.Texture->getLevels() > 1) entry.Texture->generateMipmaps(_engine);
}

void GpuTextures::Free(TextureId texture) {
    if (!EntryOf(texture)) return;
    Entry& entry = _entries[std::size_t(texture)];
    if (!entry.IsBorrowed) {
        // Material instances may still refer to the texture. The raised generation makes
        // GpuMaterials write them again, and after that DestroyFreed may take it away.
        _freed.push_back(entry.Texture);
        // Counts the finest level at its uncompressed size, which makes it a measure and not the
        // exact memory.
        _freedBytes +=
            std::size_t(entry.Size.Width) * entry.Size.Height * BytesPerPixel(entry.Options.Format);
    }
    entry = {};
    ++_generation;
}

std::size_t GpuTextures::DestroyFreed() {
    // Has to wait until no material instance in use refers to these textures any more.
    for (filament::Texture* texture : _freed)
        _engine.destroy(texture);
    _freed.clear();
    return std::exchange(_freedBytes, 0);
}

TextureSize GpuTextures::SizeOf(TextureId texture) const {
    const Entry* entry = EntryOf(texture);
    return entry ? entry->Size : TextureSize();
}

TextureId GpuTextures::CreateTarget(TextureSize size) {
    Entry entry{.Size = size, .Options = {.HasMipmaps = false}};
    // Nothing is uploaded, so the content is undefined until something has been drawn into it.
    // Being sampleable, it can then be shown like any other texture.
    entry.Texture = Texture::Builder()
                        .width(std::uint32_t(size.Width))
                        .height(std::uint32_t(size.Height))
                        .levels(1)
                        .format(Texture::InternalFormat::RGBA8)
                        .usage(Texture::Usage::COLOR_ATTACHMENT | Texture::Usage::SAMPLEABLE)
                        .build(_engine);
    _entries.push_back(entry);
    return TextureId(_entries.size() - 1);
}

filament::Texture* GpuTextures::Find(TextureId texture) const {
    const Entry* entry = EntryOf(texture);
    // A missing or freed texture shows as white, so callers needn't check for null.
    return (entry ? entry : EntryOf(_white))->Texture;
}

filament::TextureSampler GpuTextures::SamplerOf(TextureId texture) const {
    const Entry* entry = EntryOf(texture);
    // Falls back to the same entry as Find does, so texture and sampler belong together.
    const TextureOptions options = (entry ? entry : EntryOf(_white))->Options;
    TextureSampler sampler(options.HasMipmaps ? TextureSampler::MinFilter::LINEAR_MIPMAP_LINEAR
                                              : TextureSampler::MinFilter::LINEAR,
                           TextureSampler::MagFilter::LINEAR,
                           options.Repeats ? TextureSampler::WrapMode::REPEAT
                                           : TextureSampler::WrapMode::CLAMP_TO_EDGE);
    // Lettering on bikes and suits is mostly seen at an angle.
    if (options.HasMipmaps && options.Repeats) sampler.setAnisotropy(_anisotropy);
    return sampler;
}

TextureId GpuTextures::Of(const Share<Picture>& picture, bool repeats) {
    if (!picture) return TextureId::None;
    Kept& kept = _pictures[picture.Get()];
    kept.Picture = picture;
    TextureId& texture = kept.Textures[repeats];
    if (texture != TextureId::None) return texture;
    if (const Entry* other = EntryOf(kept.Textures[!repeats])) {
        // Copied before the list grows, because push_back may move the entries and leave `other`
        // pointing nowhere. Both entries share one texture and differ in how the sampler wraps.
        Entry entry = *other;
        entry.Options.Repeats = repeats;
        entry.IsBorrowed = true;
        _entries.push_back(entry);
        return texture = TextureId(_entries.size() - 1);
    }
    // Only a picture first asked for without repeating can be halved. If a surface wants it later,
    // it borrows the half as well.
    kept.IsHalf = !repeats && IsFinerThanScreen(*picture);
    _hasHalves = _hasHalves || kept.IsHalf;
    texture = kept.IsHalf ? CreateFor(HalfOf(*picture), repeats) : CreateFor(*picture, repeats);
    // Has to come after the texture is made, which reads the pixels. A picture of 256 by 256 has
    // 262144 bytes and loses them, one of 200 by 200 has 160000 and keeps them. Assigning a new
    // list gives the memory back, which clear() would not.
    if (picture->Pixels.size() > MostPixelsKept) picture->Pixels = std::vector<std::byte>();
    return texture;
}

bool GpuTextures::SendAhead(const Share<Picture>& picture) {
    // A driver that lags behind would let them pile up.
    constexpr std::size_t Most = 8 << 20;  // bytes
    // False means either that too much is on the way or that the picture is already here, so it
    // doesn't tell the caller to try again.
    if (bytesOnTheWay > Most || _pictures.contains(picture.Get())) return false;
    Of(picture);
    return true;
}

void GpuTextures::FollowDetail() {
    // There the filter visits each texel that a pixel sees. At the horizon these can be billions,
    // and one frame would take minutes.
    static const bool isOnProcessor = DrawsOnProcessor();
    const float anisotropy = isOnProcessor ? 1 : Detail::Current().Anisotropy;
    // Samplers are copied into the material instances, so a new value reaches them only when the
    // generation makes them be written again.
    if (std::exchange(_anisotropy, anisotropy) != anisotropy) ++_generation;
}

void GpuTextures::FollowScreen() {
    if (!_hasHalves || IsScreenSmall()) return;
    // One picture is exchanged at each call, which spreads the reading of files over several
    // calls.
    const auto half =
        std::ranges::find_if(_pictures, [](const auto& entry) { return entry.second.IsHalf; });
    _hasHalves = half != _pictures.end();
    if (!_hasHalves) return;
    Kept& kept = half->second;
    // Cleared before reading, so a file that is missing or can't be read is not tried again at
    // every call.
    kept.IsHalf = false;
    const AssetRecord* const record = Assets::Index().Find(kept.Picture->Address());
    if (!record) return;
    try {
        const TextureId fine = CreateFor(PictureFile::Read(Assets::Index().FileOf(*record)), false);
        // A copy, because the swap below changes the entry of `fine`. It is taken after CreateFor,
        // which may have moved the entries.
        const Entry whole = _entries[std::size_t(fine)];
        // Say the owner holds the half H and `fine` the whole F. The swap gives F to the owner and
        // H to `fine`, and a borrower is simply pointed to F. The ids and the way they repeat stay
        // the same.
        for (const TextureId texture : kept.Textures) {
            if (!EntryOf(texture)) continue;
            Entry& entry = _entries[std::size_t(texture)];
            // The one that goes with `fine` is the half.
            if (!entry.IsBorrowed) std::swap(_entries[std::size_t(fine)].Texture, entry.Texture);
            entry.Texture = whole.Texture;
            entry.Size = whole.Size;
        }
        // Frees the half, which `fine` holds by now, and raises the generation so that materials
        // take up the whole one.
        Free(fine);
    } catch (...) {
        Log::Exception("reading a picture again");  // it stays as it is
    }
}

void GpuTextures::FreeUnusedPictures() {
    std::erase_if(_pictures, [&](const auto& entry) {
        // One share is held by the entry itself. Owner and borrower are freed together, so neither
        // is left with a texture that is gone.
        if (entry.second.Picture->Shares() > 1) return false;
        for (const TextureId texture : entry.second.Textures)
            Free(texture);
        return true;
    });
}

const GpuTextures::Entry* GpuTextures::EntryOf(TextureId texture) const {
    const auto index = std::size_t(texture);
    // Place 0 is the empty entry from the constructor, and a freed entry has no texture; both
    // count as missing. The pointer is good until an entry is added.
    return index == 0 || index >= _entries.size() || !_entries[index].Texture ? nullptr
                                                                              : &_entries[index];
}

}  // namespace Engine::Gpu
