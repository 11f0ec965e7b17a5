/*
 * Looks a compound up in the tyre table and shows its letter, ring colour and name as a sign.
 */
#include "game/race_presentation/tires/TireTypeDisplayer.h"

#include "engine/scene/Register.h"
#include "game/tables/circuits/Tyres.h"

namespace Orvane::Tires {

REGISTER_COMPONENT(TireTypeDisplayer);

std::string_view GetTireLetter(TireType type) {
    const TyreRow* const tyre = Tyres.Find(type);
    return tyre ? tyre->Letter : std::string_view();
}

Engine::Color GetTireColor(TireType type) {
    const TyreRow* const tyre = Tyres.Find(type);
    // A type without a row in the table gets mid grey and, from GetTireLetter, an empty letter.
    return tyre ? tyre->Color : Engine::Color{0.5f, 0.5f, 0.5f, 1};
}

void TireTypeDisplayer::SetType(TireType type) {
    _type = type;
    _letter->SetText(std::string(GetTireLetter(type)));
    _ring->OutlineColor = GetTireColor(type);
    if (_name) _name->SetKey(std::string(Keys::GetTireTypeKey(type)));
}

}  // namespace Orvane::Tires
