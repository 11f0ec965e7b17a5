#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Shape.h"
#include "engine/ui/Slider.h"
#include "game/race/parties/Party.h"

namespace Orvane::Race::UI {

/// Floats over a rider: his place, who he is, his pace, and what he does with throttle and brake.
class ParticipantPilotTagDisplayer final : public Engine::Component {
public:
    void SetupEntry(const Parties::ParticipantPilot& pilot);
    void ShowPlace(const Vehicle::RacingVehicle& vehicle);
    void UpdateSpeedDetails(const Pilot& pilot);
    /// The lines of all tags lie below all plates, so one object holds them.
    void PutLineInto(Engine::Object& lines);
    /// Over this point of the screen, or nowhere.
    void Follow(std::optional<Engine::Vector2> head);
    /// Hangs it this far from its rider, on a line.
    void Hang(Engine::Vector2 offset);

    /// Nothing appears while it is switched off.
    void Appear(bool appears);
    void ForceAppear(bool appears);
    void Toggle(bool isSwitchedOn, bool atOnce);

private:
    void Fade(float opacity);

    Engine::Ref<Engine::RectTransform> _plate;
    Engine::Ref<Engine::Graphic> _line;  // down to the rider
    Engine::Ref<Engine::Graphic> _background;
    Engine::Ref<Engine::Label> _positionText;
    Engine::Ref<Engine::Label> _nameText;
    Engine::Ref<Engine::Label> _paceModeIcon;
    Engine::Ref<Engine::Slider> _throttle;
    Engine::Ref<Engine::Slider> _brake;
    Engine::Color _playerColor;
    Engine::Color _rivalColor;

    Engine::Tween _fade;
    bool _isVisible = true;
    bool _isDeactivated = false;

    BOOST_DESCRIBE_CLASS(ParticipantPilotTagDisplayer, (Component), (), (),
                         (_plate, _line, _background, _positionText, _nameText, _paceModeIcon,
                          _throttle, _brake, _playerColor, _rivalColor))
};

}  // namespace Orvane::Race::UI
