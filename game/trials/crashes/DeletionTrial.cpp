// Steps by which a trial kills the game while a player is deleted, and judges what the next start
// finds.

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/scene/Script.h"
#include "game/core/scenes/Screens.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/saving/PlayerDeletion.h"

namespace Orvane {
namespace {

using namespace Engine;
using GameStateSystem::GameState;

Task<> DeleteProfile(Script::Words) {
    return GameStateSystem::PlayerDeletion::Begin();
}

// For a deletion that has not taken hold. A zero counts as a loss here, so the player needs a won
// duel and some coins before the game is killed.
void CheckWhole() {
    const GameState& state = GameState::Current();
    if (OnboardingUtils::IsInTutorial()) throw Error("he is to begin with the tutorial again");
    if (state.Stats->SprintsDuelWins == 0 || state.CurrencyData->Soft == 0)
        throw Error("he has lost his records");
}

void CheckGone(const std::string& name) {
    if (!OnboardingUtils::IsInTutorial()) throw Error("a new player has no tutorial");
    if (Record<StatsData>().SprintsDuelWins != 0) throw Error("a new player has old wins");
    // The records in memory can look new while a file still holds old ones, so the bytes of each
    // regular file below the data folder are searched as well. The name must therefore be one that
    // turns up there for no other reason.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(DataFolder::Path())) {
        if (!entry.is_regular_file()) continue;
        if (Files::Read(entry.path()).find(name) != std::string::npos)
            throw Error(entry.path().string() + " still tells of " + name);
    }
}

Task<> CheckDeletion(Script::Words words) {
    co_await SceneLoading::Screens::EndOfStart();  // in the menu, or before the tutorial
    const std::string& name = words.at(0);
    // The name decides which outcome is expected. A half-done deletion can show in either branch:
    // as missing wins or coins while the name is kept, or as a file that still holds the name
    // after the record has lost it.
    if (Record<PlayerData>().Name == name) {
        CheckWhole();
    } else {
        CheckGone(name);
    }
}

// Both steps are registered while this constant is initialised, so nothing has to call for them.
[[maybe_unused]] const bool isDeletionAdded =
    Script::AddStep("delete-profile", "delete-profile (as the player would)", &DeleteProfile) &&
    Script::AddStep("check-deletion",
                    "check-deletion NAME (this player is whole, or nothing is left of him)",
                    &CheckDeletion);

}  // namespace
}  // namespace Orvane
