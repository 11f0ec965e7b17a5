#pragma once

#include "engine/ui/GradientEffect.h"
#include "game/cards/display/DataDisplayer.h"
#include "game/tables/cards/BikeData.h"

namespace Orvane {

/// A bike in the row of those to choose from.
class BikeElementDisplayer final : public DataDisplayer<Bikes::BikeData> {
public:
    /// Marks the bike that he rides. In the tutorial he has yet to choose one.
    void ToggleEquipState(bool isEquipped);
    void ToggleSelection(bool isSelected) { _selected->SetActive(isSelected); }

protected:
    void UpdateUI() override;

private:
    Engine::Ref<Engine::GradientEffect> _gradient;  // to the bike's colour
    Engine::Ref<Engine::Object> _equipped;
    Engine::Ref<Engine::Object> _selected;
    Engine::Ref<Engine::Object> _locked;  // the shop sells it

    BOOST_DESCRIBE_CLASS(BikeElementDisplayer, (DataDisplayer<Bikes::BikeData>), (), (),
                         (_gradient, _equipped, _selected, _locked))
};

}  // namespace Orvane
