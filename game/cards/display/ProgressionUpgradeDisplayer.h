#pragma once

#include "engine/assets/Event.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/terms/DataType.h"

namespace Orvane {

/// Counts upgrades: every few of them bring a pack.
class ProgressionUpgradeDisplayer final : public Engine::Component {
public:
    Engine::Event<DataType> OnSliderComplete;

    /// With all upgrades so far.
    void InitProgressionUpgrade(DataType dataType, std::uint32_t currentSliderValue);
    void AddUpgrade();

private:
    void Show();

    Engine::Ref<Engine::Slider> _slider;
    Engine::Ref<Engine::Label> _text;
    std::uint32_t _maxSliderValue = 10;
    DataType _dataType = DataType::UNKNOWN;
    std::uint32_t _currentSliderValue = 0;

    BOOST_DESCRIBE_CLASS(ProgressionUpgradeDisplayer, (Component), (), (),
                         (_slider, _text, _maxSliderValue))
};

}  // namespace Orvane
