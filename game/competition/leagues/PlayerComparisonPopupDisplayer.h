#pragma once

#include "engine/base/Semaphore.h"
#include "game/competition/leagues/PlayerComparisonDisplayer.h"
#include "game/records/competition/OnPlayerComparisonRequested.h"
#include "game/ui/popups/Popup.h"

namespace Orvane::League {

/// The one who plays here beside another player. It opens once both are loaded.
class PlayerComparisonPopupDisplayer : public Popup {
public:
    void OnCreated() override;
    /// From the question on.
    bool IsShown() const { return _isLoading || IsOpen(); }

private:
    Engine::Task<> Show(OnPlayerComparisonRequested request);
    Engine::Task<> LoadBoth(OnPlayerComparisonRequested request);

    Engine::Ref<PlayerComparisonDisplayer> _selfDisplayer;
    Engine::Ref<PlayerComparisonDisplayer> _comparedPlayerDisplayer;

    bool _isLoading = false;
    /// One comparison after the other. It may outlast the popup.
    std::shared_ptr<Engine::Semaphore> _turns = std::make_shared<Engine::Semaphore>();

    BOOST_DESCRIBE_CLASS(PlayerComparisonPopupDisplayer, (Popup), (), (),
                         (_selfDisplayer, _comparedPlayerDisplayer))
};

}  // namespace Orvane::League
