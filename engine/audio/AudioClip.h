#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Referable.h"

namespace Engine {

/// Samples from -32768 to 32767; those of two channels take turns, left first.
using AudioSamples = std::vector<std::int16_t>;

/// A sound, from a file or made in code. Its length is known at once; the samples of a file are
/// decoded when somebody wants to hear them.
class AudioClip : public Referable {
public:
    /// Takes what libsndfile reads (wav, ogg, flac) with one or two channels. Throws an Error that
    /// names the file.
    explicit AudioClip(const std::filesystem::path& file);
    AudioClip(std::string name, int channels, int rate, AudioSamples samples);

    /// A file's name without folder and ending; sounds are asked for by it.
    const std::string& Name() const { return _name; }
    float Length() const { return float(double(_frames) / _rate); }  // seconds
    int Channels() const { return _channels; }
    int Rate() const { return _rate; }  // samples a second

    /// Decodes the file anew at every call, on any thread. What can't be read is silent.
    AudioSamples Samples() const;

private:
    std::string _name;
    std::filesystem::path _file;
    AudioSamples _made;
    std::int64_t _frames = 0;  // samples of one channel
    int _channels = 1;
    int _rate = 1;
};

/// All channels mixed into one. A sound with a place in the world needs that.
AudioSamples ToMono(const AudioSamples& samples, int channels);

}  // namespace Engine
