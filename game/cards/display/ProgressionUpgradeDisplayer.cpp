/*
 * Counts upgrades up to a maximum, starts again at zero and raises an event on reaching it. Both
 * entry points end in Show, which draws the slider and the text from the same counter.
 */
#include "game/cards/display/ProgressionUpgradeDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(ProgressionUpgradeDisplayer);

void ProgressionUpgradeDisplayer::InitProgressionUpgrade(DataType dataType,
                                                         std::uint32_t currentSliderValue) {
    _dataType = dataType;
    // With a maximum of 10, 23 upgrades so far leave 3 towards the next round. Rounds completed
    // earlier raise no event here.
    _currentSliderValue = currentSliderValue % _maxSliderValue;
    Show();
}

void ProgressionUpgradeDisplayer::AddUpgrade() {
    // From 9 of 10, one more gives 10, so the counter goes back to 0 before the event is raised.
    if (++_currentSliderValue >= _maxSliderValue) {
        _currentSliderValue = 0;
        OnSliderComplete.Raise(_dataType);
    }
    Show();
}

void ProgressionUpgradeDisplayer::Show() {
    _slider->SetValue(static_cast<float>(_currentSliderValue) /
                      static_cast<float>(_maxSliderValue));
    _text->SetText(
        fmt::format("<font=GameText-Bold SDF>{}</font>/{}", _currentSliderValue, _maxSliderValue));
}

}  // namespace Orvane
