#pragma once

#include <string>

#include "engine/assets/Asset.h"
#include "engine/audio/SoundFile.h"

namespace Engine {

/// A sound, from a file or made in code.
class AudioClip : public Asset {
public:
    static constexpr std::string_view Kind = "Sound";

    explicit AudioClip(SoundFile file);
    AudioClip(std::string name, int channels, int rate, AudioSamples samples);

    /// A file's name without folder and ending; sounds are asked for by it.
    const std::string& Name() const { return _name; }
    float Length() const { return float(double(_file.Length) / _file.Rate); }  // seconds
    int Channels() const { return _file.Channels; }
    int Rate() const { return _file.Rate; }  // samples a second

    /// Decodes a file anew at every call: whoever plays the clip keeps them.
    AudioSamples Samples() const { return _made.empty() ? _file.Decode() : _made; }

private:
    std::string _name;
    SoundFile _file;
    AudioSamples _made;
};

}  // namespace Engine
