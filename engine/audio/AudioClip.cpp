#include "engine/audio/AudioClip.h"

#include "engine/assets/Assets.h"
#include "engine/audio/AudioStage.h"

namespace Engine {
namespace {

// Decodes only what can be heard: without a sound card, name and length are all that counts.
Assets::Finish ReadClip(const std::filesystem::path& path) {
    SoundFile file = SoundFile::Open(path);
    AudioSamples samples;
    if (AudioStage::Main().HasOutput()) samples = file.Decode();
    return [file = std::move(file), samples = std::move(samples)] {
        const auto clip = MakeShare<AudioClip>(file);
        if (!samples.empty()) AudioStage::Main().Load(*clip, samples);
        return clip;
    };
}

const bool isRegistered = Assets::Register(std::string(AudioClip::Kind), &ReadClip);

}  // namespace

AudioClip::AudioClip(SoundFile file) : _name(file.Path.stem()), _file(std::move(file)) {}

AudioClip::AudioClip(std::string name, int channels, int rate, AudioSamples samples)
    : _name(std::move(name)),
      _file{.Length = std::int64_t(samples.size()) / channels, .Channels = channels, .Rate = rate},
      _made(std::move(samples)) {}

}  // namespace Engine
