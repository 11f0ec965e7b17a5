/*
 * Connects a soft currency boost with the currency record, which is handed the same object for
 * adding and removing.
 */
#include "game/records/boosts/SoftCurrencyTempModifier.h"

#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"

namespace Orvane {

void SoftCurrencyTempModifier::RegisterModifier() {
    Edit<CurrencyData>()->AddSoftModifier(*this);
}

void SoftCurrencyTempModifier::UnregisterModifier() {
    Edit<CurrencyData>()->RemoveSoftModifier(*this);
}

}  // namespace Orvane
