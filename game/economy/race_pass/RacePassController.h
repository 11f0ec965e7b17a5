#pragma once

#include "game/economy/race_pass/RacePassControllerBase.h"
#include "game/economy/race_pass/RacePassSpinBonusDisplayer.h"

namespace Orvane::RacePass {

/// That of the season. The menu marks it while it has something for the player.
class RacePassController final : public RacePassControllerBase {
public:
    using RacePassControllerBase::Load;

protected:
    const RacePassPlayerData& Progress() const override;
    void UpdateUI() override;
    Engine::Object* Extras() const override;

private:
    Engine::Ref<RacePassSpinBonusDisplayer> _spinBonusDisplayer;

    BOOST_DESCRIBE_CLASS(RacePassController, (RacePassControllerBase), (), (),
                         (_spinBonusDisplayer))
};

}  // namespace Orvane::RacePass
