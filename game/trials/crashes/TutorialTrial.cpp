// The step by which a trial that kills the game judges where the tutorial goes on.

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Waits.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "game/core/scenes/Screens.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/PlayerData.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {
namespace {

using namespace Engine;

constexpr std::ptrdiff_t CardsInStarterPack = 10;

bool HasPickedBike() {
    return std::ranges::any_of(OnboardingUtils::Database(), [](const auto& step) {
        return step->StepKey() == "GARAGE_BIKE" && OnboardingUtils::IsStepCompleted(*step);
    });
}

Task<> CheckTutorial(Script::Words) {
    co_await SceneLoading::Screens::EndOfStart();
    co_await GameDelay(1);
    const bool isMenuOpen = Scenes::Find("Home") != nullptr;
    const bool isToBeMenu =
        !OnboardingUtils::IsInTutorial() || OnboardingUtils::HasCompletedFirstRace();
    if (isMenuOpen != isToBeMenu)
        throw Error(isMenuOpen ? "the first race is left out" : "the first race comes again");
    if (!isMenuOpen || !HasPickedBike()) co_return;
    const GameStateSystem::InventoryData& inventory = *Record<Inventory>().Data;
    const std::size_t packs = inventory.WaitingBoosters.size();
    // The bike that he has picked joins them at the end, and brings its team's picture.
    const auto cards = std::ranges::count_if(inventory.Items, [](const auto& card) {
        return card.GetDataType() != DataType::BIKE &&
               card.GetDataType() != DataType::PROFILE_PICTURE;
    });
    if (cards != (packs == 0 ? CardsInStarterPack : 0) || packs > 1)
        throw Error(
            fmt::format("there are {} cards and {} packs, not one starter pack", cards, packs));
    // Who stands before the form again adds to what he typed.
    if (!Record<PlayerData>().Name.starts_with("Ada")) throw Error("the player's name is lost");
}

[[maybe_unused]] const bool isTutorialAdded = Script::AddStep(
    "check-tutorial", "check-tutorial (it goes on where it was left)", &CheckTutorial);

}  // namespace
}  // namespace Orvane
