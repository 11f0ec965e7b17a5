#pragma once

#include "engine/base/Signal.h"
#include "game/race/strategy/TireTypeOption.h"
#include "game/race_presentation/tires/TireTypeDisplayer.h"

namespace Orvane::Tires {

/// One of the two tyres that a preset fits.
class TireSelector final : public Engine::Component {
public:
    void Load(TireType type);
    TireType Type() const { return _tireType; }

private:
    TireType _tireType = TireType::SOFT;
    Engine::Ref<TireTypeDisplayer> _tire;

    BOOST_DESCRIBE_CLASS(TireSelector, (Component), (), (), (_tire))
};

/// A preset: fits front and rear with one tap.
class TiresSelector final : public Engine::Component {
public:
    const Race::TireTypeOption& Option() const { return _option; }
    void SelectTires() { OnSelected.Raise(_front->Type(), _rear->Type()); }

    void OnCreated() override;

    Engine::Signal<TireType, TireType> OnSelected;  // front and rear

private:
    Race::TireTypeOption _option;
    Engine::Ref<Engine::LocalizedText> _name;
    Engine::Ref<TireSelector> _front;
    Engine::Ref<TireSelector> _rear;

    BOOST_DESCRIBE_CLASS(TiresSelector, (Component), (SelectTires), (),
                         (_option, _name, _front, _rear))
};

}  // namespace Orvane::Tires
