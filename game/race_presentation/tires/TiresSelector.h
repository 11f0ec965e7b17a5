#pragma once

#include "engine/base/Signal.h"
#include "game/race_presentation/tires/TireTypeDisplayer.h"

namespace Orvane::Tires {

/// One of the two tyres that a preset fits.
class TireSelector final : public Engine::Component {
public:
    TireType Type() const { return _tireType; }
    void OnCreated() override { _tire->SetType(_tireType); }

private:
    TireType _tireType = TireType::SOFT;
    Engine::Ref<TireTypeDisplayer> _tire;

    BOOST_DESCRIBE_CLASS(TireSelector, (Component), (), (), (_tireType, _tire))
};

/// A preset: fits front and rear with one tap.
class TiresSelector final : public Engine::Component {
public:
    TireType Front() const { return _front->Type(); }
    void SelectTires() { OnSelected.Raise(_front->Type(), _rear->Type()); }

    Engine::Signal<TireType, TireType> OnSelected;  // front and rear

private:
    Engine::Ref<TireSelector> _front;
    Engine::Ref<TireSelector> _rear;

    BOOST_DESCRIBE_CLASS(TiresSelector, (Component), (SelectTires), (), (_front, _rear))
};

}  // namespace Orvane::Tires
