#pragma once

#include "game/ui/popups/Popup.h"

namespace Orvane {

/// Asks what the team's score means.
struct OnTeamScoreHelperRequested {};

/// For a button beside the score.
class TeamScoreHelperRequester final : public Engine::Component {
public:
    void Request();

private:
    BOOST_DESCRIBE_CLASS(TeamScoreHelperRequester, (Component), (Request), (), ())
};

/// Explains what the team's score is made of.
class TeamScoreHelperPopup final : public Popup {
public:
    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(TeamScoreHelperPopup, (Popup), (), (), ())
};

}  // namespace Orvane
