/*
 * Spreads one progress value over a row of sliders and colours them singly.
 */
#include "game/race_presentation/qualifying/QualifPilotProgressBar.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "engine/ui/Shape.h"

namespace Orvane::Race {

REGISTER_COMPONENT(QualifPilotProgressBar);

void QualifPilotProgressBar::SetProgress(float progress) {
    // With four sectors, 0.6 becomes 2.4: two are full, the third is at 0.4 and the last is empty.
    const float all = progress * static_cast<float>(_sectors.size());
    for (std::size_t i = 0; i < _sectors.size(); ++i)
        _sectors[i]->SetSilently(std::clamp(all - static_cast<float>(i), 0.0f, 1.0f));
}

void QualifPilotProgressBar::SetSectorColor(int sector, Engine::Color color) {
    if (sector >= 0 && sector < SectorCount())
        _sectors[static_cast<std::size_t>(sector)]
            ->GetObject()
            .Find("Fill")
            ->Get<Engine::Graphic>()
            ->Color = color;
}

}  // namespace Orvane::Race
