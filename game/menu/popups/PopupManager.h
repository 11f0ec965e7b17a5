#pragma once

#include "game/core/commands/CommandSequencer.h"
#include "game/core/scenes/BaseSceneManager.h"

namespace Orvane {

/// Of the scenes of popups. They can be opened before a race too, and then close when its tyres are
/// chosen. Who comes back from a lost duel is offered something for it.
class PopupManager final : public BaseSceneManager {
public:
    /// To whom has just lost a duel, once.
    void ShowPopupAdDrinks();

protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    Engine::Task<> OfferDrink();

    Engine::Ref<CommandSequencer> _unloadSequencer;

    BOOST_DESCRIBE_CLASS(PopupManager, (BaseSceneManager), (ShowPopupAdDrinks), (),
                         (_unloadSequencer))
};

}  // namespace Orvane
