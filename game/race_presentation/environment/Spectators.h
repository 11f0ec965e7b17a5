#pragma once

#include "game/race_presentation/environment/AmbientSound.h"

namespace Orvane::Race {

/// Those in the great stands beside the start of the circuit above, as they are heard.
class Spectators : public AmbientSound {
public:
    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(Spectators, (AmbientSound), (), (), ())
};

}  // namespace Orvane::Race
