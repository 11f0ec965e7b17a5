#pragma once

#include "game/cards/display/PilotCardDisplayer.h"
#include "game/race_presentation/results/ComparedStat.h"
#include "game/race_presentation/results/DuelPilots.h"
#include "game/race_presentation/tires/TireTypeDisplayer.h"

namespace Orvane::Race::DuelResults {

/// The four riders of a duel side by side: cards, stats, their tyres, and what these still had.
class DuelResultsRiderManager final : public Engine::Component {
public:
    /// Ends when all pictures are there.
    Engine::Task<> Load(const DuelPilots& pilots);

private:
    static void ShowTires(const Pilot& pilot, Tires::TireTypeDisplayer& front,
                          Tires::TireTypeDisplayer& rear);
    /// Beside each stat that a drink has raised.
    void ShowDrinks(std::size_t rider, const Pilot& pilot) const;
    Engine::Task<> ShowCard(PilotCardDisplayer& card, const Pilot& pilot) const;

    Engine::Ref<Engine::Object> _adjusted;  // tells why a rival's figures aren't those of his card
    std::vector<Engine::Ref<PilotCardDisplayer>> _cards;
    std::vector<Engine::Ref<ComparedStat>> _stats;
    std::vector<Engine::Ref<Engine::Label>> _frontDurability;
    std::vector<Engine::Ref<Engine::Label>> _rearDurability;
    // Of the first rider; his team-mate has the same.
    Engine::Ref<Tires::TireTypeDisplayer> _playerFrontTyre;
    Engine::Ref<Tires::TireTypeDisplayer> _playerRearTyre;
    Engine::Ref<Tires::TireTypeDisplayer> _rivalFrontTyre;
    Engine::Ref<Tires::TireTypeDisplayer> _rivalRearTyre;

    BOOST_DESCRIBE_CLASS(DuelResultsRiderManager, (Component), (), (),
                         (_adjusted, _cards, _stats, _frontDurability, _rearDurability,
                          _playerFrontTyre, _playerRearTyre, _rivalFrontTyre, _rivalRearTyre))
};

}  // namespace Orvane::Race::DuelResults
