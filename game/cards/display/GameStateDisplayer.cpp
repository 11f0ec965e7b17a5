/*
 * Keeps a component's display in step with one record while the component is enabled. OnEnabled
 * leads to Follow, which subscribes to the record and draws once; later changes draw again until
 * OnDisabled removes the subscription.
 */
#include "game/cards/display/GameStateDisplayer.h"

#include "engine/scene/Object.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"

namespace Orvane::GameStateSystem {

void GameStateDisplayer::OnEnabled() {
    // A screen that is opened by itself has no player to show.
    if (Service::ServiceLocator::Current().Has<IGameStateService>()) Follow();
}

void GameStateDisplayer::OnDisabled() {
    _listens.Remove();
}

void GameStateDisplayer::Follow() {
    // Dropping the old subscription first lets Follow be called again, after LinkedData changes,
    // without leaving two listeners. The qualified call skips overrides in derived classes.
    GameStateDisplayer::OnDisabled();
    if (!IsEnabled() || !GetObject().IsActive()) return;
    const IGameStateData* const record = LinkedData();
    if (!record) return;
    _listens = record->OnBecomeDirty.Add(*this, [this] { UpdateDisplays(); });
    UpdateDisplays();
}

void GameStateValueDisplayer::Write(std::string text) {
    Engine::Label* const label =
        TextComponent ? TextComponent.Get() : GetObject().Get<Engine::Label>();
    if (label) label->Text = std::move(text);
}

}  // namespace Orvane::GameStateSystem
