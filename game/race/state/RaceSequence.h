#pragma once

#include "game/race/state/RaceSequenceBase.h"

namespace Orvane::Race {

/// The course of a duel.
class RaceSequence : public RaceSequenceBase {
public:
    void Load() override;

private:
    BOOST_DESCRIBE_CLASS(RaceSequence, (RaceSequenceBase), (), (), ())
};

}  // namespace Orvane::Race
