#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Shape.h"
#include "game/competition/parties/Party.h"
#include "game/race_presentation/hud/RiderNumber.h"

namespace Orvane::Race::UI {

/// A line of the race's order: a place and who holds it.
class ParticipantPilotLineDisplayer final : public Engine::Component {
public:
    void SetupEntry(const Parties::ParticipantPilot& pilot, int position);
    void ShowDetails(bool isShown);

private:
    Engine::Ref<Engine::Graphic> _background;
    Engine::Ref<Engine::Label> _position;
    Engine::Ref<RiderNumber> _number;
    Engine::Ref<Engine::Object> _details;
    Engine::Ref<Engine::Label> _name;
    Engine::Ref<Engine::Graphic> _frontTire;
    Engine::Ref<Engine::Graphic> _rearTire;
    // Of the background, by whose rider he is.
    Engine::Color _playerColor;
    Engine::Color _rivalColor;
    Engine::Color _opponentColor;
    Engine::Color _outColor;

    const Pilot* _shown = nullptr;  // only compared

    BOOST_DESCRIBE_CLASS(ParticipantPilotLineDisplayer, (Component), (), (),
                         (_background, _position, _number, _details, _name, _frontTire, _rearTire,
                          _playerColor, _rivalColor, _opponentColor, _outColor))
};

}  // namespace Orvane::Race::UI
