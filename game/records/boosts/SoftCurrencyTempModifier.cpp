#include "game/records/boosts/SoftCurrencyTempModifier.h"

#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"

namespace Orvane {

void SoftCurrencyTempModifier::RegisterModifier() {
    Record<CurrencyData>().AddSoftModifier(*this);
}

void SoftCurrencyTempModifier::UnregisterModifier() {
    Record<CurrencyData>().RemoveSoftModifier(*this);
}

}  // namespace Orvane
