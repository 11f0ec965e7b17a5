/*
 * Opens a sound twice through libsndfile: first to note its length and format, later to read all
 * its samples as 16-bit numbers. Nothing stays open in between, so the second opening compares the
 * format with the noted one before it reads.
 */
#include "engine/audio/SoundFile.h"

#include <fmt/format.h>
#include <sndfile.h>

#include <memory>

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

struct CloseFile {
    void operator()(SNDFILE* file) const { sf_close(file); }
};
using OpenFile = std::unique_ptr<SNDFILE, CloseFile>;

}  // namespace

SoundFile SoundFile::Open(const std::filesystem::path& path) {
    SF_INFO info{};
    const OpenFile file(sf_open(path.c_str(), SFM_READ, &info));
    if (!file) throw Error(fmt::format("{}: {}", path.string(), sf_strerror(nullptr)));
    if (info.frames <= 0) throw Error(fmt::format("{}: an empty sound", path.string()));
    if (info.channels > 2) throw Error(fmt::format("{}: more than two channels", path.string()));
    return {path, info.frames, info.channels, info.samplerate};
}

AudioSamples SoundFile::Decode() const {
    AudioSamples samples(std::size_t(Length * Channels));
    SF_INFO info{};
    const OpenFile file(sf_open(Path.c_str(), SFM_READ, &info));
    const bool isSame = file && info.channels == Channels && info.samplerate == Rate;
    // The vector starts as zeros, so what isn't read stays silent and the size is right even after
    // a failure. The call counts frames, not numbers: 100 frames of two channels fill 200 places.
    if (!isSame || sf_readf_short(file.get(), samples.data(), Length) != Length)
        Log::Warning(fmt::format("{}: the sound can't be read to its end", Path.string()));
    return samples;
}

}  // namespace Engine
