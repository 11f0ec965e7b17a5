#pragma once

#include <vector>

#include "game/records/IGameStateData.h"
#include "game/records/boosts/TempModifier.h"
#include "game/records/boosts/TempModifierData.h"

namespace Orvane::GameStateSystem {

/// The boosts that are running, at most one of each kind.
class TemporaryModifiersData : public IGameStateData {
public:
    TemporaryModifiersData();

    std::vector<TempModifierData> ActiveModifierDatas;  // in the order in which they were granted

    /// Once, when all records are there: goes on with the saved boosts.
    void Load();
    /// One of a kind that is running makes that one longer.
    void AddModifier(Engine::Share<TempModifier> modifier);
    static void RemoveExpiredModifiers();
    static const std::vector<Engine::Share<TempModifier>>& GetActiveModifiers();

    void Dispose() const override;

private:
    void RemoveExpired();
    void Begin(Engine::Share<TempModifier> modifier);

    mutable std::vector<Engine::Share<TempModifier>> _activeModifiers;  // the same, at work

    BOOST_DESCRIBE_CLASS(TemporaryModifiersData, (IGameStateData), (ActiveModifierDatas), (), ())
};

}  // namespace Orvane::GameStateSystem
