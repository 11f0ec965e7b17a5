#pragma once

#include <boost/describe/class.hpp>
#include <string>

#include "engine/base/Random.h"
#include "game/terms/SoundType.h"

namespace Orvane::Utils::Sound {

/// A sound effect, and how it is played.
struct SoundSettings {
    Sound::SoundType SoundType = Sound::SoundType::Master;
    std::string SoundKey;  // the clip's name
    bool IsLooping = false;
    float Volume = 1;  // 0 to 1
    bool UseRandomPitch = false;
    float MinPitch = 0.9f;
    float MaxPitch = 1.1f;

    /// Another one at each call, if it is to be random.
    float Pitch() const {
        return UseRandomPitch ? Engine::Random::Shared().Float(MinPitch, MaxPitch) : 1;
    }
};
BOOST_DESCRIBE_STRUCT(SoundSettings, (),
                      (SoundType, SoundKey, IsLooping, Volume, UseRandomPitch, MinPitch, MaxPitch))

/// A track of music.
struct MusicSettings {
    std::string MusicKey;  // the clip's name
    float Volume = 1;      // 0 to 1
};
BOOST_DESCRIBE_STRUCT(MusicSettings, (), (MusicKey, Volume))

}  // namespace Orvane::Utils::Sound
