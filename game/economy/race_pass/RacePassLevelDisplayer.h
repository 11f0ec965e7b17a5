#pragma once

#include "engine/ui/Image.h"
#include "game/economy/race_pass/ClaimRacePass.h"
#include "game/tables/economy/RacePassSeasonData.h"

namespace Orvane::RacePass {

/// A rung of the ladder: its number on the line, and a reward on either side.
class RacePassLevelDisplayer final : public Engine::Component {
public:
    Engine::Ref<RewardSystem::UI::ClaimableRewardDisplayer> FreeRewardDisplayer;
    Engine::Ref<RewardSystem::UI::ClaimableRewardDisplayer> PremiumRewardDisplayer;

    void Load(const RacePassLevelData& level);
    void UpdateDisplay(const RacePassPlayerData& progress);

private:
    Engine::Ref<Engine::Label> _levelText;
    Engine::Ref<Engine::Object> _unlockedLevelImage;
    Engine::Ref<Engine::Image> _progressBarImage;  // ends at the number of the last level reached

    std::uint16_t _level = 0;

    BOOST_DESCRIBE_CLASS(RacePassLevelDisplayer, (Component),
                         (FreeRewardDisplayer, PremiumRewardDisplayer), (),
                         (_levelText, _unlockedLevelImage, _progressBarImage))
};

}  // namespace Orvane::RacePass
