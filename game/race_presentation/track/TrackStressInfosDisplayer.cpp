/*
 * Shows a track's tyre and braking stress as two rows of bars.
 */
#include "game/race_presentation/track/TrackStressInfosDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(TrackStressInfosDisplayer);

void TrackStressInfosDisplayer::Load(const TrackData& track) {
    Show(_accelerationLevel, track.TyresStress);
    Show(_brakingLevel, track.BrakingStress);
}

// The mildest level lights one bar.
void TrackStressInfosDisplayer::Show(const Bars& bars, IntensityLevel level) const {
    // The level counts from 0: with three bars, level 1 colours bars 0 and 1 active and resets bar
    // 2.
    for (std::size_t step = 0; step < bars.size(); ++step)
        bars[step]->Color = step <= static_cast<std::size_t>(level) ? _activeColor : _defaultColor;
}

}  // namespace Orvane
