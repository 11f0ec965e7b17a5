#pragma once

#include "engine/ui/GradientEffect.h"
#include "game/cards/display/BikeCardDisplayer.h"

namespace Orvane {

/// A bike as the shop shows it: from the side, before its own colour.
class BikeShopDisplayer final : public BikeCardDisplayer {
protected:
    void UpdateUI() override;
    Engine::Task<Engine::Share<Engine::Picture>> LoadVisual() override {
        return Item()->GetSidePictureAsync();
    }

private:
    Engine::Ref<Engine::GradientEffect> _gradient;

    BOOST_DESCRIBE_CLASS(BikeShopDisplayer, (BikeCardDisplayer), (), (), (_gradient))
};

}  // namespace Orvane
