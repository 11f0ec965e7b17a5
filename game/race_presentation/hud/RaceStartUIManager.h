/*
 * Holds one view for each of the player's two riders and a single timer that closes both. The
 * views and the duration are described members, and so are the two public methods.
 */
#pragma once

#include <array>

#include "engine/ui/LocalizedText.h"
#include "engine/ui/Shape.h"
#include "game/bike/model/PilotRaceProperties.h"
#include "game/core/commands/PlayAnimationCommand.h"
#include "game/core/timer/CountdownTimer.h"

namespace Orvane::Race::UI {

/// Tells for a moment how each of the player's riders got away.
class RaceStartUIManager final : public Engine::Component {
public:
    // Reads the kinds of start once, so they must be settled before this is called.
    void DisplayStartType();
    void HideStartType();

private:
    struct RaceStartUIPilot {
        Engine::Ref<Engine::Animator> Animator;  // with the states "SHOW" and "HIDE"
        std::vector<Engine::Ref<Engine::Graphic>> Backgrounds;
        Engine::Ref<Engine::LocalizedText> Text;

        BOOST_DESCRIBE_CLASS(RaceStartUIPilot, (), (Animator, Backgrounds, Text), (), ())
    };
    // Touches nothing but the view it is given, so the same code serves both riders.
    static void SetupPilotStartUI(const RaceStartUIPilot& ui,
                                  PilotRaceProperties::RaceStartType startType);

    RaceStartUIPilot _raceStartUIPilotA;
    RaceStartUIPilot _raceStartUIPilotB;
    float _displayDuration = 3;  // s

    // Null before the first showing and again after each hiding.
    Engine::Share<Timer::CountdownTimer> _countdownTimer;

    BOOST_DESCRIBE_CLASS(RaceStartUIManager, (Component), (DisplayStartType, HideStartType), (),
                         (_raceStartUIPilotA, _raceStartUIPilotB, _displayDuration))
};

}  // namespace Orvane::Race::UI
