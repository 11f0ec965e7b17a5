#pragma once

#include "game/race/tips/TipMetric.h"

namespace Orvane {

/// How the present race went, or the last one. Shares are percents.
struct TipContext {
    float GapPercent = 0;      // between the duel's riders, of the slowest one's time
    float StaminaPercent = 0;  // of the player's weaker rider, at the end
    bool StaminaReachedZero = false;
    float TyreRemainingPercent = 0;  // of the player's most worn tyre
    float AttackRatio = 0;           // the player's attacks against the rival's
    bool HasFastestLap = false;      // one of the player's riders
    int DrinksCount = 0;
};

/// Keeps the measurements until the next race starts, for the advice on the loading screen.
class TipContextSystem {
public:
    /// At the start of a race. The drinks stay: they are taken before it.
    static void Reset();
    static void SetGapPercent(float percent) { _context.GapPercent = percent; }
    static void SetStaminaPercent(float percent) { _context.StaminaPercent = percent; }
    static void NotifyStaminaReachedZero() { _context.StaminaReachedZero = true; }
    static void SetTyreRemainingPercent(float percent) { _context.TyreRemainingPercent = percent; }
    static void SetAttackRatio(float playerAttacks, float opponentAttacks);
    static void SetFastestLap(bool isPlayers) { _context.HasFastestLap = isPlayers; }
    static void IncrDrinksCount(bool increment) { _context.DrinksCount += increment ? 1 : -1; }

    /// The player begins to choose them.
    static void ResetDrinksCount() { _context.DrinksCount = 0; }

    static float GetValue(TipMetric metric);

private:
    static inline TipContext _context;
};

}  // namespace Orvane
