#pragma once

#include <boost/describe/class.hpp>
#include <span>

#include "engine/audio/AudioClip.h"

namespace Engine {

/// The sound of a motor at one speed. Loops of neighbouring speeds blend into each other; all begin
/// at the same point of the motor's working cycle, so that they keep step when pitched alike.
struct EngineLoop {
    Share<AudioClip> Clip;
    float Speed = 1000;      // turns a minute
    bool IsPulling = false;  // recorded under load, else with the throttle closed

    BOOST_DESCRIBE_CLASS(EngineLoop, (), (Clip, Speed, IsPulling), (), ())
};

/// How loud one of the loops is, 0 to 1, at `speed` turns a minute and a load from 0 to 1. The
/// powers of all add up to about 1.
float VolumeOf(const EngineLoop& loop, std::span<const EngineLoop> loops, float speed, float load);

}  // namespace Engine
