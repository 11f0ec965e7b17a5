#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"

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
class TeamScoreHelperPopup final : public Engine::Component {
public:
    void OnCreated() override;
    void Hide() { _animator->SetTrigger("Close"); }

private:
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(TeamScoreHelperPopup, (Component), (Hide), (), (_animator))
};

}  // namespace Orvane
