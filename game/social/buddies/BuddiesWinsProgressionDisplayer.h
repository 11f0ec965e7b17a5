#pragma once

#include "engine/base/Latest.h"
#include "engine/scene/Template.h"
#include "game/social/buddies/BuddyMilestoneItem.h"

namespace Orvane {

/// What the buddies have won together, on the way to three gifts.
class BuddiesWinsProgressionDisplayer final : public Engine::Component {
public:
    void OnStarted() override;
    /// From now on the present friends decide: the tutorial's end brings others.
    void FollowFriends();
    void Refresh();
    /// For testers.
    void AddDebugProgression(int count);
    /// Reads all buddies.
    Engine::Task<> UpdateGauge();

private:
    void SetupMilestones();

    Engine::Ref<Engine::Label> _gaugeValue;
    Engine::Ref<Engine::RectTransform> _gaugeFill;
    Engine::Ref<Engine::RectTransform> _milestonesContainer;
    Engine::Share<Engine::Template> _milestoneTemplate;
    std::vector<Engine::Ref<BuddyMilestoneItem>> _spawnedMilestones;
    std::uint32_t _value = 0;
    std::uint32_t _maxValue = 1;
    Engine::Latest _updates{*this};

    BOOST_DESCRIBE_CLASS(BuddiesWinsProgressionDisplayer, (Component),
                         (Refresh, AddDebugProgression), (),
                         (_gaugeValue, _gaugeFill, _milestonesContainer, _milestoneTemplate))
};

}  // namespace Orvane
