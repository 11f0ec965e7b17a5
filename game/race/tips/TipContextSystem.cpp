/*
 * Keeps one shared set of measurements, which the setters fill during a race and GetValue hands
 * out as plain numbers, so that a rule can compare any metric in the same way.
 */
#include "game/race/tips/TipContextSystem.h"

namespace Orvane {

void TipContextSystem::Reset() {
    // Fields that aren't named go back to their defaults. The ratio starts at 1, which means even.
    _context = {.AttackRatio = 1, .DrinksCount = _context.DrinksCount};
}

void TipContextSystem::SetAttackRatio(float playerAttacks, float opponentAttacks) {
    if (opponentAttacks > 0) {
        _context.AttackRatio = playerAttacks / opponentAttacks;
    } else {
        // Avoids a division by 0: no attacks on either side count as even, 1, and 3 against none
        // count as 3.
        _context.AttackRatio = playerAttacks == 0 ? 1 : playerAttacks;
    }
}

float TipContextSystem::GetValue(TipMetric metric) {
    switch (metric) {
        case TipMetric::GAP_PERCENT:
            return _context.GapPercent;
        case TipMetric::STAMINA_PERCENT:
            return _context.StaminaPercent;
        case TipMetric::STAMINA_REACHED_ZERO:
            return _context.StaminaReachedZero ? 1 : 0;
        case TipMetric::TYRE_REMAINING_PERCENT:
            return _context.TyreRemainingPercent;
        case TipMetric::ATTACK_RATIO:
            return _context.AttackRatio;
        case TipMetric::HAS_FASTEST_LAP:
            return _context.HasFastestLap ? 1 : 0;
        case TipMetric::DRINKS_COUNT:
            return static_cast<float>(_context.DrinksCount);
        default:
            return 0;
    }
}

}  // namespace Orvane
