#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/time/SecondTick.h"

namespace Orvane::WheelSpin {

/// Leads to the wheel, and tells whether the day's free spin is still to be had.
class WheelSpinMenuButton final : public Engine::Component {
public:
    void OnCreated() override;
    void OnEnabled() override { UpdateVisual(); }
    void OnFrame() override;

private:
    void UpdateVisual();

    Engine::Ref<Engine::Image> _mainImage;
    Engine::Share<Engine::Picture> _freeSprite;
    Engine::Share<Engine::Picture> _premiumSprite;
    Engine::Ref<Engine::Object> _timeRemainingContainer;
    Engine::Ref<Engine::Label> _timeRemainingText;
    SecondTick _tick;

    BOOST_DESCRIBE_CLASS(WheelSpinMenuButton, (Component), (), (),
                         (_mainImage, _freeSprite, _premiumSprite, _timeRemainingContainer,
                          _timeRemainingText))
};

}  // namespace Orvane::WheelSpin
