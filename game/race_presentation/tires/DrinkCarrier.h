#pragma once

#include "engine/ui/PointerEvent.h"
#include "game/race_presentation/tires/TireSelectionBoostDisplayer.h"

namespace Orvane::Tires {

/// On the list of drinks: a finger lifts one out of it and drops it on the left or the right rider.
class DrinkCarrier : public Engine::Component,
                     public Engine::IDragDirection,
                     public Engine::IDragStart,
                     public Engine::IDrag,
                     public Engine::IDragEnd {
public:
    bool TakesDrag(Engine::Vector2 way) const override;
    void OnDragStart(const Engine::PointerEvent& event) override;
    void OnDrag(const Engine::PointerEvent& event) override;
    void OnDragEnd(const Engine::PointerEvent& event) override;

private:
    std::shared_ptr<DrinkData> DrinkAt(Engine::Vector2 screenPoint) const;

    Engine::Ref<TireSelectionBoostDisplayer> _riders;
    Engine::Ref<DrinkCardDisplayer> _card;  // under the finger

    std::shared_ptr<DrinkData> _drink;

    BOOST_DESCRIBE_CLASS(DrinkCarrier, (Component), (), (), (_riders, _card))
};

}  // namespace Orvane::Tires
