/*
 * Shows a pack's cards together in the grid that makes them largest. Show takes the cards over and
 * starts a timer, which brings them up one by one, while OnFrame fits the grid to the room again
 * and again, so a new screen size needs no call. Clear destroys the cards with the grid's other
 * children.
 */
#include "game/cards/packs/PackSummary.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "engine/ui/LayoutGroup.h"

namespace Orvane::Boosters {

using Engine::Vector2;

REGISTER_COMPONENT(PackSummary);

PackSummary::Grid PackSummary::BestGrid(std::size_t count, Vector2 cell, Vector2 spacing,
                                        Vector2 room) {
    const auto size = [&](int columns, int rows) {
        // The last cell has no gap after it: 3 cells of 100 with gaps of 10 need 320.
        return (cell + spacing) * Vector2(float(columns), float(rows)) - spacing;
    };
    Grid best{.Columns = 1, .Scale = 0};
    const int cards = static_cast<int>(count);
    for (int columns = 1; columns <= std::max(cards, 1); ++columns) {
        const int rows = (cards + columns - 1) / columns;
        const Vector2 needed = size(columns, rows);
        const float scale = std::min(room.X / needed.X, room.Y / needed.Y);
        // Three cards of 100 by 100 without gaps in a room of 300 by 200 get 0.67 in one column
        // and 1 in two. Three columns also give 1, but a tie keeps the fewer columns.
        if (scale > best.Scale) best = {columns, scale};
    }
    return best;
}

void PackSummary::Show(CardStack::Cards cards, std::string inventorySnapshotKey) {
    Clear();
    _cards = std::move(cards);
    _snapshotKey = std::move(inventorySnapshotKey);
    for (const auto& card : _cards)
        card->GetObject().SetParent(&_summaryParent->GetObject(), Engine::KeepPose::Local);

    // As many cycles as cards, since ShowNextCard doesn't check its index.
    _summaryTimer = Engine::MakeShare<Timer::LoopingTimer>(*this, _summarySpawnDelay,
                                                           static_cast<int>(_cards.size()));
    _summaryTimer->OnCycleCompleted.Add(*this, &PackSummary::ShowNextCard);
    if (!_cards.empty()) _summaryTimer->Start();
}

void PackSummary::OnFrame() {
    if (_cards.empty()) return;
    Engine::Object& parent = _summaryParent->GetObject();
    const Vector2 room = Engine::RectTransform::Of(*parent.Parent()).Size();
    const Grid grid =
        BestGrid(_cards.size(), _summaryParent->CellSize, _summaryParent->Spacing, room);
    _summaryParent->Columns = grid.Columns;
    // The limit keeps a few cards from growing to fill the room.
    parent.SetLocalScale(Engine::Vector3::One * std::min(grid.Scale, _largestScale));
}

void PackSummary::ShowNextCard() {
    PackCard& card = *_cards[_shown++];
    card.ShowInSummary(_snapshotKey);
    _onRevealedSummaryCard.Raise();
    Engine::Tweens::PunchScale(card.GetObject(), Engine::Vector3::One * 0.1f, 0.15f);
}

void PackSummary::FastForward() {
    // There is no timer before the first Show or after Clear.
    if (_summaryTimer) _summaryTimer->FastForward();
}

void PackSummary::Clear() {
    // The timer goes first, so that no cycle reaches for a destroyed card.
    if (_summaryTimer) _summaryTimer->Dispose();
    _summaryTimer = nullptr;
    _summaryParent->GetObject().DestroyChildren();
    _cards.clear();
    _shown = 0;
}

}  // namespace Orvane::Boosters
