#pragma once

#include "engine/scene/Template.h"
#include "game/economy/race_pass/RacePassLevelDisplayer.h"
#include "game/economy/race_pass/RacePassShortcutDisplayer.h"

namespace Orvane::RacePass {

/// The ladder of a race pass. Whoever opens it begins at his level, and whoever has only been
/// opening a pack, where he was.
class RacePassControllerBase : public Engine::Component {
public:
    void OnCreated() override;
    /// At once.
    void ScrollToCurrentLevel();

protected:
    /// Puts up the rungs of the present pass; without one there are none.
    void Load();
    virtual const RacePassPlayerData& Progress() const = 0;
    virtual void UpdateUI();
    /// What stands behind the last level, while there is something to claim.
    virtual Engine::Object* Extras() const { return nullptr; }

private:
    void ClaimReward(std::uint16_t level, bool isPremium);

    Engine::Ref<Engine::ScrollView> _racePassScrollRect;
    Engine::Ref<Engine::Object> _levelContainer;
    Engine::Share<Engine::Template> _levelTemplate;
    Engine::Ref<RacePassShortcutDisplayer> _shortcutDisplayer;
    std::vector<Engine::Ref<Engine::Object>> _onlyWithPass;  // progress means nothing without one

    std::vector<Engine::Ref<RacePassLevelDisplayer>> _levelDisplayers;
    Engine::Subscription _listens;  // to the progress that is shown
    bool _isBehindPacks = false;

    BOOST_DESCRIBE_CLASS(RacePassControllerBase, (Component), (ScrollToCurrentLevel), (),
                         (_racePassScrollRect, _levelContainer, _levelTemplate, _shortcutDisplayer,
                          _onlyWithPass))
};

}  // namespace Orvane::RacePass
