/*
 * Keeps one entry of a list current: picking an index shows its icon, hides the others and then
 * raises its event; toggling goes round the list.
 */
#include "game/race_presentation/hud/RaceSwitchCamIcon.h"

#include "engine/scene/Register.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceSwitchCamIcon);

void RaceSwitchCamIcon::SetChangedViewCamIcon(int index) {
    if (index < 0 || index >= std::ssize(_raceSwitchCams)) return;
    _currentIndex = index;
    ShowCurrent();
    _raceSwitchCams[static_cast<std::size_t>(index)].Action.Raise();
}

void RaceSwitchCamIcon::ToggleChangedViewCamIcon() {
    // With three entries, 2 leads to (2 + 1) % 3 = 0; an empty list would mean a remainder by
    // zero.
    if (!_raceSwitchCams.empty())
        SetChangedViewCamIcon((_currentIndex + 1) % static_cast<int>(_raceSwitchCams.size()));
}

void RaceSwitchCamIcon::ShowCurrent() const {
    for (std::size_t i = 0; i < _raceSwitchCams.size(); ++i)
        if (_raceSwitchCams[i].View)
            _raceSwitchCams[i].View->SetActive(static_cast<int>(i) == _currentIndex);
}

}  // namespace Orvane::Race::UI
