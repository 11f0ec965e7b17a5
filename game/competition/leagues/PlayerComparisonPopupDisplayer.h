#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/Semaphore.h"
#include "game/competition/leagues/OnPlayerComparisonRequested.h"
#include "game/competition/leagues/PlayerComparisonDisplayer.h"

namespace Orvane::League {

/// The one who plays here beside another player. It opens once both are loaded.
class PlayerComparisonPopupDisplayer : public Engine::Component {
public:
    void OnCreated() override;
    void Hide();
    /// From the question on.
    bool IsShown() const { return _isShown; }

private:
    Engine::Task<> Show(OnPlayerComparisonRequested request);
    Engine::Task<> LoadBoth(OnPlayerComparisonRequested request);

    bool _isShown = false;
    Engine::Ref<Engine::Animator> _popupAnimator;  // "Open" and "Close"
    Engine::Ref<PlayerComparisonDisplayer> _selfDisplayer;
    Engine::Ref<PlayerComparisonDisplayer> _comparedPlayerDisplayer;

    /// One comparison after the other. It may outlast the popup.
    std::shared_ptr<Engine::Semaphore> _turns = std::make_shared<Engine::Semaphore>();

    BOOST_DESCRIBE_CLASS(PlayerComparisonPopupDisplayer, (Component), (Hide), (),
                         (_popupAnimator, _selfDisplayer, _comparedPlayerDisplayer))
};

}  // namespace Orvane::League
