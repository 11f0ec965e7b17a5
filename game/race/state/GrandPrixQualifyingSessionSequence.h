#pragma once

#include "game/race/state/RaceSequenceBase.h"

namespace Orvane::Race {

/// The course of a timed qualifying.
class GrandPrixQualifyingSessionSequence : public RaceSequenceBase {
public:
    void Load() override;

protected:
    virtual bool HasPresentation() const { return false; }

private:
    BOOST_DESCRIBE_CLASS(GrandPrixQualifyingSessionSequence, (RaceSequenceBase), (), (), ())
};

}  // namespace Orvane::Race
