#pragma once

#include "engine/animation/Ease.h"

// How the bike on the wheel gets under way and comes to rest, in degrees and seconds. Positive is
// clockwise as seen from above.

namespace Orvane::WheelSpin {

/// The share of the first turn after a share of its time: it begins at rest, and ends as fast as
/// the constant turn goes on.
float FirstTurnShare(float time, float firstLoopSeconds, float loopSeconds);

/// How far it goes on clockwise to point from `yaw` to `aim`, after that many whole turns. For the
/// other way round, turn both signs.
float AngleToStop(float yaw, float aim, int loops);

/// How fast a movement with this ease begins, as a multiple of its mean speed.
float GetEaseStartSlope(Engine::Ease ease);

}  // namespace Orvane::WheelSpin
