#pragma once

#include "game/race/state/GrandPrixQualifyingSessionSequence.h"

namespace Orvane::Race {

/// A timed qualifying whose riders are presented as before a race. A weekend's own goes without.
class QualifyingSessionSequence : public GrandPrixQualifyingSessionSequence {
public:
    void Load() override;

protected:
    bool HasPresentation() const override { return true; }

private:
    Engine::Ref<Engine::Object> _riders;  // what shows them in the pits

    BOOST_DESCRIBE_CLASS(QualifyingSessionSequence, (GrandPrixQualifyingSessionSequence), (), (),
                         (_riders))
};

}  // namespace Orvane::Race
