// For tools/crash_trial.py, which ends the process at any moment: one step saves for ever, the
// other looks at the next start what is there.

#include <fmt/format.h>

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Preferences.h"
#include "engine/base/Waits.h"
#include "engine/scene/Script.h"
#include "game/core/scenes/Screens.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/AllTeamsData.h"
#include "game/records/BuddiesData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/LocalData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/saving/GameStateBackup.h"
#include "game/trials/YearOfRacing.h"

namespace Orvane {
namespace {

using namespace Engine;
using GameStateSystem::GameState;

/// One number in every record. None of them moves by itself at a start.
std::array<std::uint64_t, 12> NumbersOf(const GameState& state) {
    // These have to be the same twelve fields that SetNumbers writes, or CheckSaves would compare
    // numbers that were never set together. The lists must not be empty, as their last entries are
    // read.
    return {static_cast<std::uint64_t>(state.Player->TeamImageID),
            state.Stats->WheelSpinned,
            state.Inventory->Data->Items.back().Duplicates,
            state.CurrencyData->PremiumWheelSpin,
            static_cast<std::uint64_t>(state.SeriesPlayerData->LastPlayedSerieID),
            state.GrandPrixPlayerDatas->GrandPrixPlayerDataList.back().SprintAttempts,
            state.SeasonRacePassPlayerData->WheelSpinTokenClaimed,
            state.SeasonData->RacePlayed,
            state.DailyData->AdSeriesUnlocks,
            state.Buddies->BuddiesRewardsClaimed,
            state.LeagueGameStateData->CurrentPlayerSerieLeague.size(),
            static_cast<std::uint64_t>(state.AllTeamsData->teamConfigs.back().bike_ID)};
}

// Gives all twelve records the same number, so that a mixture of two saves shows as two different
// numbers.
void SetNumbers(const GameState& state, std::uint16_t number) {
    Edit<PlayerData>()->TeamImageID = number;
    Edit<StatsData>()->WheelSpinned = number;
    Edit<InventoryData>()->Items.back().Duplicates = number;
    Edit<CurrencyData>()->PremiumWheelSpin = number;
    Edit<SeriesPlayerData>()->LastPlayedSerieID = number;
    Edit<GrandPrixPlayerDatas>()->GrandPrixPlayerDataList.back().SprintAttempts = number;
    Edit<SeasonRacePassPlayerData>()->WheelSpinTokenClaimed = number;
    Edit<CurrentSeasonData>()->RacePlayed = number;
    Edit<DailyData>()->AdSeriesUnlocks = number;
    Edit<BuddiesData>()->BuddiesRewardsClaimed = number;
    // This field is a text, so its length carries the number: 3 is stored as "xxx", and NumbersOf
    // reads back the size.
    Edit<LeagueGameStateData>()->CurrentPlayerSerieLeague = std::string(number, 'x');
    Edit<AllTeamsData>()->teamConfigs.back().bike_ID = number;
}

std::filesystem::path ReportFile() {
    return DataFolder::Path() / "saved.txt";
}

// Each round changes all the records, waits for the save and only then notes its number. No round
// begins before the last save has ended, so a kill should leave the records of one round or of the
// one before it.
Task<> SaveForEver(Script::Words) {
    const auto service =
        Service::ServiceLocator::Current().Need<GameStateSystem::IGameStateService>();
    const GameState& state = service->State();
    for (std::uint16_t number = 1;; ++number) {
        SetNumbers(state, number);
        // Of another length each time.
        Edit<LocalData>()->LastAutoOpenedLinkDates.Set("Trial",
                                                       std::string(number * 37 % 3000, 'x'));
        Preferences::Shared().Set("TRIAL", number);
        Preferences::Shared().Flush();
        // Takes turns between the two ways of saving, so that a kill can hit either: round 1 goes
        // through StatsSave, round 2 through GlobalSave.
        if (number % 2 == 0) {
            co_await service->GlobalSave();
        } else {
            co_await service->StatsSave();  // which goes with the frame's other records
        }
        // Must stay behind the awaited save: a number noted too early would make CheckSaves demand
        // records that were never stored. A kill just before this line leaves the records one
        // ahead of the report, which the check accepts.
        Files::Append(ReportFile(), fmt::format("{}\n", number));
    }
}

Task<> AddYear(Script::Words) {
    const auto service =
        Service::ServiceLocator::Current().Need<GameStateSystem::IGameStateService>();
    // Numbers in an old report would be higher than the 0 that the records are about to get, and
    // the check would take that for a loss.
    Files::Delete(ReportFile());  // it told of an earlier life
    GameStateSystem::AddYearOfRacing(service->State());
    // Comes after the year is added, because it writes to the last card and the last weekend,
    // which that call puts there. With 0 everywhere, the check also passes if the game is killed
    // before the first round is saved.
    SetNumbers(service->State(), 0);
    return service->GlobalSave();
}

Task<> CheckSaves(Script::Words) {
    co_await SceneLoading::Screens::EndOfStart();
    const auto numbers = NumbersOf(GameState::Current());
    std::uint64_t reported = 0;
    if (Files::Exists(ReportFile())) {
        const std::string report = Files::Read(ReportFile());
        // Who was killed while he wrote has left a part of a line, or nothing at all.
        const std::size_t end = report.rfind('\n');
        // Reads the last line that is complete. In "1\n2\n3" the last line break is at 3 and the
        // one before it at 1, so reading starts at the 2 and stops at the line break after it; the
        // 3 is ignored. With a single line the inner search finds nothing, and adding 1 to npos
        // gives 0, the start of the text.
        if (end != std::string::npos)
            reported = std::stoull(report.substr(report.rfind('\n', end - 1) + 1));
    }
    // With 7 reported, twelve times 7 or twelve times 8 passes; a mixture of 7 and 8 is a torn
    // save, and twelve times 6 a lost one.
    for (const std::uint64_t number : numbers)
        if (number != numbers.front() || number < reported)
            throw Error(fmt::format("the records hold {}, and {} was reported as saved",
                                    fmt::join(numbers, ", "), reported));
    // A backup is asked for only when the player isn't offline.
    if (!OnboardingUtils::UsingOffline() && !LocalSave::LoadGameStateBackup())
        throw Error("there is no backup");
    co_return;
}

// A script needs them in this order: add-year fills the lists that save-for-ever writes to, and
// check-saves belongs to the start after the kill.
[[maybe_unused]] const bool areSavesAdded =
    Script::AddStep("add-year", "add-year (of racing, to the player's records)", &AddYear) &&
    Script::AddStep("save-for-ever", "save-for-ever", &SaveForEver) &&
    Script::AddStep("check-saves", "check-saves (after save-for-ever: one whole save is there)",
                    &CheckSaves);

}  // namespace
}  // namespace Orvane
