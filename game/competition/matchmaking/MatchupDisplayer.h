#pragma once

#include "game/competition/matchmaking/ParticipantDisplayer.h"

namespace Orvane::Matchmaking {

/// The player and his rival, side by side.
class MatchupDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"RivalDisplayer", "CompareButton"};

    /// Of the current party.
    void DisplayMatchup();
    void DisplayTeamCompare();
    /// Nobody can ask for it any more.
    void EndCompare();

    Engine::Ref<ParticipantDisplayer> PlayerDisplayer;
    Engine::Ref<ParticipantDisplayer> RivalDisplayer;

private:
    Engine::Ref<Engine::Object> _compareButton;

    BOOST_DESCRIBE_CLASS(MatchupDisplayer, (Component),
                         (PlayerDisplayer, RivalDisplayer, DisplayMatchup, DisplayTeamCompare), (),
                         (_compareButton))
};

}  // namespace Orvane::Matchmaking
