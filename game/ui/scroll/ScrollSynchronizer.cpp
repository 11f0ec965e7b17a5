/*
 * Copies the normalised position of one scroll view to another whenever the first changes, leaving
 * a direction that is not synchronised as it was.
 */
#include "game/ui/scroll/ScrollSynchronizer.h"

#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(ScrollSynchronizer);

}  // namespace

void ScrollSynchronizer::OnCreated() {
    if (_sourceScroll) _sourceScroll->Changed.Add(*this, &ScrollSynchronizer::Follow);
}

void ScrollSynchronizer::Follow(Engine::Vector2 position) {
    if (_isSyncing || !_targetScroll) return;
    const Engine::Vector2 own = _targetScroll->NormalisedPosition();
    const Engine::Vector2 next{_syncHorizontal ? position.X : own.X,
                               _syncVertical ? position.Y : own.Y};
    if (next == own) return;
    // The flag stops this component from re-entering itself while the target reports the change;
    // the equality check above ends the exchange between a pair.
    _isSyncing = true;
    _targetScroll->SetNormalisedPosition(next);
    _isSyncing = false;
}

}  // namespace Orvane
