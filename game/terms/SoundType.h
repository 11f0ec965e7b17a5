#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Utils::Sound {

/// Names a group of the audio mixer, and with "Volume" behind it the parameter of its volume.
enum class SoundType {
    Master,
    SFXToggle,  // a switch: full or silent
    SFX,
    MusicToggle,  // a switch too
    Music,
    Ambience,
    UI,
    Engine,
    PlayerEngine,
    OpponentEngine,
};
BOOST_DESCRIBE_ENUM(SoundType, Master, SFXToggle, SFX, MusicToggle, Music, Ambience, UI, Engine,
                    PlayerEngine, OpponentEngine)

}  // namespace Orvane::Utils::Sound
