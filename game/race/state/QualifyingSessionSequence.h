#pragma once

#include "game/race/state/GrandPrixQualifyingSessionSequence.h"

namespace Orvane::Race {

/// A timed qualifying whose riders are presented as before a race. A weekend's own goes without.
class QualifyingSessionSequence : public GrandPrixQualifyingSessionSequence {
protected:
    bool HasPresentation() const override { return true; }

private:
    BOOST_DESCRIBE_CLASS(QualifyingSessionSequence, (GrandPrixQualifyingSessionSequence), (), (),
                         ())
};

}  // namespace Orvane::Race
