/*
 * Shows a shortened player ID, copies the full one to the clipboard and puts a notice in the label
 * for a while. These paths share _copies: while it is above zero the notice stands, and ShowID
 * leaves the label alone.
 */
#include "game/social/profile/CopyPlayerID.h"

#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "engine/input/Clipboard.h"
#include "engine/scene/Register.h"
#include "game/core/Keys.h"
#include "game/core/online/ILocalizationService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/PlayerData.h"

namespace Orvane {

REGISTER_COMPONENT(CopyPlayerID);

namespace {

constexpr std::size_t ShownCharacters = 12;

}  // namespace

void CopyPlayerID::OnStarted() {
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>()) return;
    // The tutorial's end gives him one.
    Record<PlayerData>().OnBecomeDirty.Add(*this, &CopyPlayerID::ShowID);
    ShowID();
}

void CopyPlayerID::CopyToClipboard() {
    const std::string id = Record<PlayerData>().ID();
    if (id.empty()) return Engine::Log::Warning("CopyPlayerID: Player ID is empty.");
    Engine::Clipboard::SetText(id);
    if (_playerID) ShowCopied().Forget("telling that the ID was copied");
}

Engine::Task<> CopyPlayerID::ShowCopied() {
    const int copy = ++_copies;
    _playerID->Text =
        Service::ServiceLocator::Current().Need<ILocalizationService>()->GetLocalizedTextFromKey(
            "Social.Copied", Keys::LOCA_TABLE_MAIN);
    co_await Engine::GameDelay(_copiedTextDuration);
    // Only the latest copy restores the ID. With copies at 0 s and 3 s and a duration of 5 s, the
    // first wakes at 5 s, finds 1 against 2 and stops; the second clears the count at 8 s.
    if (!IsAlive() || copy != _copies) co_return;
    // Cleared first, as ShowID would otherwise return at once.
    _copies = 0;
    ShowID();
}

void CopyPlayerID::ShowID() {
    if (_copies > 0) return;
    const std::string id = Record<PlayerData>().ID();
    if (_playerID && !id.empty()) _playerID->Text = id.substr(0, ShownCharacters) + "...";
}

}  // namespace Orvane
