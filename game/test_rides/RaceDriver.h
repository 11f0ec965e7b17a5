#pragma once

#include "game/core/commands/CommandSequencer.h"
#include "game/core/commands/PlayAnimationCommand.h"
#include "game/race/state/RaceStateController.h"
#include "game/terms/IntensityLevel.h"
#include "game/terms/TireType.h"

namespace Orvane::Race {

class RaceManager;

/// Does in a race all that waits for a finger, so that it runs to its end by itself. Screens that
/// open meanwhile close with their steps.
class RaceDriver : public Engine::Component {
public:
    /// Of the player's riders; without, some that last.
    std::optional<TireType> Tyres;
    /// Of the rival's; without, what the computer chooses.
    std::optional<TireType> RivalTyres;
    /// A player who gives no orders and starts on the tyres that the screen fits by itself.
    bool IsIdle = false;
    /// A player who leads his riders as the lessons teach, and chooses their tyres by the circuit.
    bool IsSkilled = false;
    /// He does, but never calms them, and never attacks.
    bool IsSteady = false;
    /// Who doesn't lead them chooses their tyres so, too.
    bool FitsTyres = false;
    /// The results stay open, for whoever wants to see them.
    bool LeavesResults = false;
    /// From the starting lights on, the race and its results are the player's.
    bool OnlyToTheStart = false;

    /// The results have been closed.
    Engine::Signal<> OnRaceOver;

    void OnCreated() override;
    void OnFrame() override;

private:
    void SkipPresentations();
    /// The state is the race's present one, and has been for so long.
    bool HasRunFor(const Engine::Share<State>& state, float seconds);
    TireType TireFor(IntensityLevel stress, bool isWet) const;
    void FitTires() const;
    void FitRivalsTires() const;
    void TakeControl();
    void Lead(const RaceManager& race);
    void CloseLeaderboard(State& leaderboard);

    Engine::Ref<PlayAnimationCommand> _nothingToSee;
    Engine::Ref<CommandSequencer> _nothingToDo;
    Engine::Share<State> _present;
    double _begin = 0;  // of the present one, in game time

    BOOST_DESCRIBE_CLASS(RaceDriver, (Component), (), (), ())
};

}  // namespace Orvane::Race
