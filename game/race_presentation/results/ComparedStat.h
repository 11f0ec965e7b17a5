#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/terms/StatsType.h"

namespace Orvane::Race::DuelResults {

/// One stat of several riders or bikes side by side. The best value is marked, unless two have it.
class ComparedStat final : public Engine::Component {
public:
    StatsSystem::StatsType Type() const { return _statType; }
    /// As many as there are labels. What lacks the stat has 0.
    void Show(const std::vector<std::uint32_t>& values);
    const std::vector<Engine::Ref<Engine::Label>>& Values() const { return _values; }

private:
    StatsSystem::StatsType _statType = StatsSystem::StatsType::SPEED;
    Engine::Ref<Engine::LocalizedText> _name;
    std::vector<Engine::Ref<Engine::Label>> _values;
    Engine::Color _bestColor;

    BOOST_DESCRIBE_CLASS(ComparedStat, (Component), (), (), (_statType, _name, _values, _bestColor))
};

}  // namespace Orvane::Race::DuelResults
