#include "engine/audio/AudioClip.h"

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

OpenFile Open(const std::filesystem::path& path, SF_INFO& info) {
    OpenFile file(sf_open(path.c_str(), SFM_READ, &info));
    if (!file || info.frames <= 0)
        throw Error(fmt::format("{}: no sound that can be read ({})", path.string(),
                                sf_strerror(file.get())));
    return file;
}

}  // namespace

AudioClip::AudioClip(const std::filesystem::path& file) : _name(file.stem()), _file(file) {
    SF_INFO info{};
    Open(file, info);
    _frames = info.frames;
    _channels = info.channels;
    _rate = info.samplerate;
    if (_channels > 2) throw Error(fmt::format("{}: more than two channels", file.string()));
}

AudioClip::AudioClip(std::string name, int channels, int rate, AudioSamples samples)
    : _name(std::move(name)),
      _made(std::move(samples)),
      _frames(std::int64_t(_made.size()) / channels),
      _channels(channels),
      _rate(rate) {}

AudioSamples AudioClip::Samples() const {
    if (_file.empty()) return _made;

    AudioSamples samples(std::size_t(_frames * _channels));
    try {
        SF_INFO info{};
        const OpenFile file = Open(_file, info);
        const bool isSame = info.channels == _channels && info.samplerate == _rate;
        if (!isSame || sf_readf_short(file.get(), samples.data(), _frames) != _frames)
            Log::Warning(fmt::format("{}: the sound ends early", _file.string()));
    } catch (const Error& error) {
        Log::Warning(error.what());
    }
    return samples;
}

AudioSamples ToMono(const AudioSamples& samples, int channels) {
    AudioSamples mono(samples.size() / std::size_t(channels));
    for (std::size_t i = 0; i < mono.size(); ++i) {
        int sum = 0;
        for (int channel = 0; channel < channels; ++channel)
            sum += samples[i * std::size_t(channels) + std::size_t(channel)];
        mono[i] = std::int16_t(sum / channels);
    }
    return mono;
}

}  // namespace Engine
