/*
 * Decodes pictures to four bytes a pixel with stb, writes them as PNG and registers the reader for
 * picture assets. The reader loads at once and returns a closure that wraps the result in a shared
 * Picture. One flag decides whether that reader decodes pixels or takes only the size.
 */
#include "engine/assets/Picture.h"

#include <fmt/format.h>
#include <stb_image.h>
#include <stb_image_write.h>

#include <cstring>

#include "engine/assets/Assets.h"
#include "engine/assets/UnseenPictures.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"

namespace Engine {
namespace {

constexpr int Channels = 4;

// Light goes where x and y fall in the same half, which gives four blocks of 8 by 8. For example,
// (3, 3) and (12, 12) are light, while (12, 3) is dark.
PictureFile Chequered() {
    constexpr int Size = 16;
    constexpr unsigned char Light[] = {176, 180, 188, 255}, Dark[] = {128, 132, 140, 255};
    PictureFile picture;
    picture.Width = picture.Height = Size;
    picture.Pixels.resize(Size * Size * Channels);
    for (int y = 0; y < Size; ++y)
        for (int x = 0; x < Size; ++x)
            std::memcpy(&picture.Pixels[(y * Size + x) * Channels],
                        (x < Size / 2) == (y < Size / 2) ? Light : Dark, Channels);
    return picture;
}

bool areSeen = true;

// Leaves Pixels empty although Width and Height are set, so such a picture must not be indexed by
// its size.
PictureFile ReadSize(const std::filesystem::path& path) {
    PictureFile picture;
    int channels = 0;
    if (!stbi_info(path.c_str(), &picture.Width, &picture.Height, &channels))
        throw Error(fmt::format("{}: not a picture ({})", path.string(), stbi_failure_reason()));
    return picture;
}

// Loading happens while the closure is built, so a bad file throws here and not when the closure
// runs. The closure moves the picture out, so it can deliver the pixels only once.
Assets::Finish ReadPicture(const std::filesystem::path& path) {
    return [picture = areSeen ? PictureFile::Read(path) : ReadSize(path)]() mutable {
        return MakeShare<Picture>(std::move(picture));
    };
}

const bool isPictureRegistered = Assets::Register(std::string(Picture::Kind), &ReadPicture);

}  // namespace

// Affects only asset reads that start afterwards; PictureFile::Read still decodes.
void ReadPicturesUnseen() {
    areSeen = false;
}

PictureFile PictureFile::Read(const std::filesystem::path& path) {
    const std::string bytes = Files::Read(path);
    return Decode(std::as_bytes(std::span(bytes)), path.string());
}

PictureFile PictureFile::Decode(std::span<const std::byte> bytes, const std::string& name) {
    PictureFile picture;
    int channels = 0;
    stbi_uc* pixels =
        stbi_load_from_memory(reinterpret_cast<const stbi_uc*>(bytes.data()), int(bytes.size()),
                              &picture.Width, &picture.Height, &channels, Channels);
    if (!pixels) throw Error(fmt::format("{}: not a picture ({})", name, stbi_failure_reason()));
    const auto* first = reinterpret_cast<const std::byte*>(pixels);
    // Four channels were requested, so the size ignores the file's own count: 2 by 3 pixels take
    // 24 bytes. The cast comes first to keep the product out of int.
    picture.Pixels.assign(first, first + std::size_t(picture.Width) * picture.Height * Channels);
    stbi_image_free(pixels);
    return picture;
}

void PictureFile::Write(const std::filesystem::path& path) const {
    if (!stbi_write_png(path.c_str(), Width, Height, Channels, Pixels.data(), Width * Channels))
        throw Error(fmt::format("{}: the picture could not be written", path.string()));
}

const Share<Picture>& Picture::Placeholder() {
    // Never deleted, so the reference stays good even while other statics are destroyed at exit.
    static const auto& placeholder = *new Share<Picture>(MakeShare<Picture>(Chequered()));
    return placeholder;
}

}  // namespace Engine
