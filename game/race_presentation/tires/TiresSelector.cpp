/*
 * Fills a preset with its option's name and two compounds, of which entry 0 is the front and entry
 * 1 the rear.
 */
#include "game/race_presentation/tires/TiresSelector.h"

#include "engine/scene/Register.h"

namespace Orvane::Tires {

REGISTER_COMPONENT(TireSelector);
REGISTER_COMPONENT(TiresSelector);

void TireSelector::Load(TireType type) {
    _tireType = type;
    _tire->SetType(type);
}

void TiresSelector::OnCreated() {
    _name->SetKey(_option.Name);
    _front->Load(_option.TireTypes.at(0));
    _rear->Load(_option.TireTypes.at(1));
}

}  // namespace Orvane::Tires
