#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/assets/DataReference.h"
#include "engine/scene/Template.h"
#include "game/cards/display/IRewardDisplayer.h"

namespace Orvane::RewardSystem {

/// Makes the right card for any reward.
class RewardHelper : public Engine::DataAsset {
public:
    /// A new card below `parent`, which still has to load the reward. Fails for a reward that has
    /// no card.
    IRewardDisplayer& GetRewardDisplayerInstance(const Reward& reward,
                                                 Engine::Object& parent) const;
    /// The reward's card, in place of all that was below `parent`, as soon as it is loaded.
    Engine::Task<> ShowCard(std::shared_ptr<Reward> reward, Engine::Object& parent) const;
    /// Currencies write their amount themselves.
    static bool ShouldShowQuantity(const Reward* reward);

private:
    const Engine::Share<Engine::Template>& TemplateFor(const Reward& reward) const;

    Engine::Share<Engine::Template> _pilotCard;
    Engine::Share<Engine::Template> _bikePartCard;
    Engine::Share<Engine::Template> _drinkCard;
    Engine::Share<Engine::Template> _currencyCard;
    Engine::Share<Engine::Template> _boosterCard;
    Engine::Share<Engine::Template> _bikeCard;
    Engine::Share<Engine::Template> _tmpBoostCard;
    Engine::Share<Engine::Template> _teamImageCard;

    BOOST_DESCRIBE_CLASS(RewardHelper, (DataAsset), (), (),
                         (_pilotCard, _bikePartCard, _drinkCard, _currencyCard, _boosterCard,
                          _bikeCard, _tmpBoostCard, _teamImageCard))
};

}  // namespace Orvane::RewardSystem
