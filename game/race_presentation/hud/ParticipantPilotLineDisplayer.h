#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Shape.h"
#include "game/bike/model/RaceTire.h"
#include "game/race/parties/Party.h"
#include "game/race_presentation/hud/RiderNumber.h"

namespace Orvane::Race::UI {

/// A line of the race's order: a place and who holds it.
class ParticipantPilotLineDisplayer final : public Engine::Component {
public:
    struct Entry {
        Parties::ParticipantPilot Pilot;
        int Position = 1;
        int LastPosition = -1;         // -1 when he has not been shown yet
        bool IsCrashOver = false;      // his fall has been shown
        std::optional<float> BestLap;  // s, of all riders, where laps are what counts
        std::optional<float> Gap;      // s, behind the leader of a race
    };
    void SetupEntry(const Entry& entry);
    void ShowDetails(bool isShown);

private:
    void ShowLap(const Entry& entry);
    static void ShowTire(Engine::Label& label, const RaceTire& tire);
    Engine::Color ColorOf(const Entry& entry, bool isOut) const;

    Engine::Ref<Engine::Graphic> _background;
    Engine::Ref<Engine::Object> _backgroundFinished;  // leaves an edge of the other one's colour
    Engine::Ref<Engine::Label> _position;
    Engine::Ref<RiderNumber> _number;
    Engine::Ref<Engine::Object> _details;
    Engine::Ref<Engine::Label> _name;
    Engine::Ref<Engine::Label> _gap;
    Engine::Ref<Engine::Label> _frontTire;
    Engine::Ref<Engine::Label> _rearTire;
    Engine::Ref<Engine::Label> _bestLap;
    // Whether one of the player's riders or the rival's has just won or lost a place.
    Engine::Ref<Engine::Object> _up;
    Engine::Ref<Engine::Object> _down;
    // Of the background, by whose rider he is.
    Engine::Color _playerColor;
    Engine::Color _rivalColor;
    Engine::Color _opponentColor;
    Engine::Color _crashColor;  // while his fall is shown
    Engine::Color _outColor;

    const Pilot* _shown = nullptr;  // only compared

    BOOST_DESCRIBE_CLASS(ParticipantPilotLineDisplayer, (Component), (), (),
                         (_background, _backgroundFinished, _position, _number, _details, _name,
                          _gap, _frontTire, _rearTire, _bestLap, _up, _down, _playerColor,
                          _rivalColor, _opponentColor, _crashColor, _outColor))
};

}  // namespace Orvane::Race::UI
