/*
 * Adds the drink's stats to the card popup. The base class loads the card, then calls UpdateUI
 * before opening and again whenever the drink reports a change.
 */
#pragma once

#include "game/cards/display/DrinkCardDisplayer.h"
#include "game/cards/display/StatsDisplayerAdvanced.h"
#include "game/cards/popups/CardPopup.h"

namespace Orvane {

/// A drink and what it does.
class DrinkCardPopup final : public CardPopup<DrinkCardDisplayer, DrinkData> {
    using Base = CardPopup<DrinkCardDisplayer, DrinkData>;

public:
    void OnCreated() override;

protected:
    // Show stores a card that isn't null before it calls this.
    void UpdateUI() override { _statsDisplayer->Display(*LoadedData()); }

private:
    Engine::Ref<StatsSystem::UI::StatsDisplayerAdvancedController> _statsDisplayer;

    BOOST_DESCRIBE_CLASS(DrinkCardPopup, (Base), (), (), (_statsDisplayer))
};

}  // namespace Orvane
