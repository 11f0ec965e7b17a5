/*
 * Shows two stress levels of a circuit, each as a row of bars and a coloured word. The row for
 * acceleration takes its level from TyresStress.
 */
#include "game/competition/track/TrackStressInfosDisplayer.h"

#include "engine/scene/Register.h"
#include "engine/ui/Label.h"
#include "game/tables/circuits/TrackUtils.h"

namespace Orvane {

REGISTER_COMPONENT(TrackStressInfosDisplayer);

void TrackStressInfosDisplayer::Load(const TrackData& track) {
    Show(_accelerationLevel, *_accelerationText, track.TyresStress);
    Show(_brakingLevel, *_brakingText, track.BrakingStress);
}

// The mildest level lights one bar.
void TrackStressInfosDisplayer::Show(const Bars& bars, Engine::LocalizedText& word,
                                     IntensityLevel level) const {
    // The level counts from zero: level 1 on three bars lights steps 0 and 1 and leaves step 2 in
    // the default colour.
    for (std::size_t step = 0; step < bars.size(); ++step)
        bars[step]->Color = step <= static_cast<std::size_t>(level) ? _activeColor : _defaultColor;
    word.SetKey(std::string(TrackUtils::GetIntensityKey(level)));
    // A pure red can't be read on the dark panels.
    constexpr float Brightened = 0.35f;
    // The word's object must also carry a Label, which holds the colour. Pure red (1, 0, 0)
    // becomes (1, 0.35, 0.35).
    word.GetObject().Get<Engine::Label>()->Color =
        Lerp(TrackUtils::GetIntensityColor(level), Engine::Color{1, 1, 1, 1}, Brightened);
}

}  // namespace Orvane
