#pragma once

#include "game/cards/display/PilotCardDisplayer.h"
#include "game/race_presentation/results/ComparedStat.h"
#include "game/race_presentation/results/DuelPilots.h"

namespace Orvane::Race::DuelResults {

/// The four riders of a duel side by side: cards, stats, and what their tyres still had.
class DuelResultsRiderManager final : public Engine::Component {
public:
    /// Ends when all pictures are there.
    Engine::Task<> Load(const DuelPilots& pilots);

private:
    Engine::Task<> ShowCard(PilotCardDisplayer& card, const Pilot& pilot) const;

    std::vector<Engine::Ref<PilotCardDisplayer>> _cards;
    std::vector<Engine::Ref<ComparedStat>> _stats;
    std::vector<Engine::Ref<Engine::Label>> _frontDurability;
    std::vector<Engine::Ref<Engine::Label>> _rearDurability;

    BOOST_DESCRIBE_CLASS(DuelResultsRiderManager, (Component), (), (),
                         (_cards, _stats, _frontDurability, _rearDurability))
};

}  // namespace Orvane::Race::DuelResults
