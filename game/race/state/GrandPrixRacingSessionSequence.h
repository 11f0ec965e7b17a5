#pragma once

#include "game/race/state/RaceSequenceBase.h"

namespace Orvane::Race {

/// The course of a sprint and of a main race: the grid stands already.
class GrandPrixRacingSessionSequence : public RaceSequenceBase {
public:
    void Load() override;

private:
    BOOST_DESCRIBE_CLASS(GrandPrixRacingSessionSequence, (RaceSequenceBase), (), (), ())
};

}  // namespace Orvane::Race
