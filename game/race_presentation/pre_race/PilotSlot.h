#pragma once

namespace Orvane::Race {

/// The four riders of a duel.
enum class PilotSlot { PlayerA, PlayerB, OpponentA, OpponentB };

}  // namespace Orvane::Race
