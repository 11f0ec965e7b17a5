/*
 * Makes working boosts from saved ones by looking up the saved type in a table of kinds. The
 * caller still has to register the result.
 */
#include "game/records/boosts/TempModifierFactory.h"

#include "engine/base/Log.h"
#include "game/records/boosts/RPTempModifier.h"
#include "game/records/boosts/SoftCurrencyTempModifier.h"
#include "game/records/boosts/TempModifierData.h"
#include "game/records/boosts/TrophyTempModifier.h"

namespace Orvane::TempModifierFactory {
namespace {

// Gives the constructors of the different classes one common signature, so that the table can hold
// them as plain function pointers.
template <class T>
Engine::Share<TempModifier> Make(const TempModifierData& data) {
    return Engine::MakeShare<T>(data.Multiplier, data.DurationInMinutes);
}

struct Kind {
    std::string_view Type;
    Engine::Share<TempModifier> (*Make)(const TempModifierData& data);
};
template <class T>
constexpr Kind KindOf = {T::SavedType, Make<T>};
// A new kind must be entered here, or its saved boosts are lost at loading.
constexpr Kind Kinds[] = {KindOf<SoftCurrencyTempModifier>, KindOf<RPTempModifier>,
                          KindOf<TrophyTempModifier>};

}  // namespace

Engine::Share<TempModifier> CreateTempModifier(const TempModifierData& data) {
    for (const Kind& kind : Kinds) {
        if (kind.Type != data.Type) continue;
        const Engine::Share<TempModifier> modifier = kind.Make(data);
        // The constructor has set the current time. Without this line a boost would begin anew at
        // every load.
        modifier->StartTime = data.StartTime;
        return modifier;
    }
    Engine::Log::Error("Unknown TempModifier type: " + data.Type);
    return nullptr;
}

}  // namespace Orvane::TempModifierFactory
