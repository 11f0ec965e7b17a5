#pragma once

#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/records/stats/StatsManager.h"

namespace Orvane {

struct StatsReference {
    static constexpr std::string_view Optional[] = {"Bonus"};

    StatsSystem::StatsType Type = StatsSystem::StatsType::SPEED;
    Engine::Ref<Engine::Label> Text;
    Engine::Ref<Engine::Image> Bonus;  // the drink that raises it

    BOOST_DESCRIBE_CLASS(StatsReference, (), (Type, Text, Bonus), (), ())
};

/// What a rider brought into a race, drinks included.
class CardStatsDisplayer final : public Engine::Component {
public:
    /// A place for one more stat.
    void Add(StatsReference reference) { _statsReferences.push_back(std::move(reference)); }
    void Initialize(const StatsSystem::StatsManager& statsManager);

private:
    std::vector<StatsReference> _statsReferences;

    BOOST_DESCRIBE_CLASS(CardStatsDisplayer, (Component), (), (), (_statsReferences))
};

/// Marks a rider who has had a drink.
class PilotBonusDisplayer final : public Engine::Component {
public:
    void Initialize(const StatsSystem::StatsManager& statsManager);

private:
    Engine::Ref<Engine::Image> _bonus;

    BOOST_DESCRIBE_CLASS(PilotBonusDisplayer, (Component), (), (), (_bonus))
};

}  // namespace Orvane
