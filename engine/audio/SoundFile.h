#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

namespace Engine {

/// Samples from -32768 to 32767; those of two channels take turns, left first.
using AudioSamples = std::vector<std::int16_t>;

/// What a file with a sound says of itself. Any thread may read it.
struct SoundFile {
    std::filesystem::path Path;
    std::int64_t Length = 0;  // samples of one channel
    int Channels = 1;         // or 2
    int Rate = 1;             // samples a second

    /// Takes what libsndfile reads: ogg, wav, flac. Throws an Error that names the file.
    static SoundFile Open(const std::filesystem::path& path);
    /// What can't be read any more is silent.
    AudioSamples Decode() const;
};

}  // namespace Engine
