// The step by which a made-up player lives for days or months with the game. Each evening the trial
// looks at what a player must never notice: errors, lost belongings, memory that grows.

#include <fmt/format.h>
#include <malloc.h>

#include <algorithm>
#include <span>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "engine/scene/Script.h"
#include "game/records/AllTeamsData.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/trials/Belongings.h"
#include "game/trials/UpgradeBalance.h"
#include "game/trials/long_play/DuelNotes.h"
#include "game/trials/long_play/MadeUpPlayer.h"

namespace Orvane {
namespace {

using Engine::Error;
using Engine::LogKind;
using Engine::Script;
using Engine::Task;
using Engine::Time;
using GameStateSystem::GameState;

// Taken when the step names no number of duels.
constexpr int UsualDuels = 8;
constexpr double Day = 24 * 3600;
// With 400 MB after the first day, an evening with more than 460 MB ends the trial.
constexpr double MostGrowth = 1.15;  // of the memory after the first day

/// What the log has had to complain about since the last look.
class Complaints : public Engine::Owner {
public:
    Complaints() { Engine::Log::Written().Add(*this, &Complaints::Hear); }
    // Nothing clears the lines, as the first look that finds any ends the trial.
    void FailIfAny() {
        if (!_lines.empty()) throw Error("the log complains:\n" + _lines);
    }

private:
    void Hear(const Engine::LogLine& line) {
        // Every kind but these two counts, so a new kind of log line is a complaint until it is
        // named here.
        if (line.Kind == LogKind::Info || line.Kind == LogKind::Warning) return;
        _lines += line.Text + '\n';
    }

    std::string _lines;
};

/// What the game itself holds, in MB. What the process keeps for later comes and goes.
double Memory() {
    // Blocks in use on the heap, and the large ones that malloc maps on their own. Free memory
    // that malloc keeps is in neither number, so it doesn't pass for growth.
    const struct mallinfo2 info = mallinfo2();
    return static_cast<double>(info.uordblks + info.hblkhd) / 1e6;
}

void Report(int day, const MadeUpPlayer& player, double memory) {
    const GameState& state = GameState::Current();
    const UpgradeBalance coins = UpgradeBalance::Now();
    Engine::Log::Info(fmt::format(
        "day {}: {} coins paid for levels, the line-up waits for {}, all other cards for {}", day,
        coins.Paid, coins.LineUpWaits, coins.OthersWait));
    Engine::Log::Info(fmt::format(
        "day {}: series {}, league {}, {} coins, {} gems, {} packs, {} cards, {} upgrades, {} of "
        "{} "
        "duels won, {} without a fee, {} parts of weekends, score {}, {:.0f} MB",
        day, state.SeriesPlayerData->GetMostAdvancedSerieID(),
        state.LeagueGameStateData->CurrentPlayerLeagueID, state.CurrencyData->Soft,
        state.CurrencyData->Hard, state.Stats->BoosterOpened, state.Inventory->Data->Items.size(),
        state.Stats->CardUpgrades, state.Stats->SprintsDuelWins, state.Stats->SprintsDuelPlayed,
        player.DuelsWithoutFee, state.Stats->GrandPrixRaced,
        state.AllTeamsData->GetSelectedTeam().GetScore(), memory));
}

/// The save opens again, with all that was in it.
Task<> SleepAndReturn() {
    // Taken as text before the restart and compared as a whole after it. A gain overnight fails
    // the trial just as a loss does.
    const std::string before = Trials::Belongings();
    co_await Script::PlayLine("restart");
    co_await Script::PlayLine("find Home/Screen 60s");
    if (const std::string after = Trials::Belongings(); after != before)
        throw Error(fmt::format("the player had\n{}\nand now has\n{}", before, after));
}

Task<> Live(Script::Words words) {
    // The first word must be there and be a number, or at() or stoi() throws before anything is
    // played.
    const int days = std::stoi(words.at(0));
    const int duels = words.size() > 1 ? std::stoi(words[1]) : UsualDuels;
    // Outlives all the days, so that complaints made during a restart are heard too.
    Complaints complaints;
    MadeUpPlayer player;
    double firstMemory = 0;
    for (int day = 1; day <= days; ++day) {
        const double morning = Time::RealTime();
        // Made anew for each day, and so registered again after the restart of the night before.
        const DuelNotes notes;
        co_await player.LiveDay(duels);
        co_await SleepAndReturn();
        // Measured right after the restart, with Home on the screen, so that the days are compared
        // in the same situation.
        const double memory = Memory();
        // Written before the checks, so that the log has the figures of a day that fails.
        Report(day, player, memory);
        complaints.FailIfAny();
        // Set before the comparison, which the first day therefore passes against itself.
        if (day == 1) firstMemory = memory;
        if (memory > firstMemory * MostGrowth)
            throw Error(
                fmt::format("memory has grown from {:.0f} to {:.0f} MB", firstMemory, memory));
        // Skips what is left of 24 hours, so that mornings lie a day apart however long he played.
        // If the clock has moved by 7200 s since the morning, 79200 s are skipped.
        Time::Skip(Day - (Time::RealTime() - morning));
    }
}

/// Something that a player doesn't do.
struct Fault {
    std::string_view Word;
    // Points to the member of Habits that the word switches off.
    bool Habits::* Habit;
};
constexpr Fault Faults[] = {
    {"unimproved", &Habits::ImprovesTeam},
    {"medium", &Habits::ReadsWear},
    {"auto", &Habits::LeadsRider},
};

Task<> RideDuels(Script::Words words) {
    const int duels = std::stoi(words.at(0));
    Habits habits;
    // The first word is the count; at(0) above has made sure that it exists, as subspan(1) needs.
    // All words are checked before the first duel, so a misspelt one costs no time.
    for (const std::string& word : std::span(words).subspan(1)) {
        const auto fault = std::ranges::find(Faults, word, &Fault::Word);
        if (fault == std::end(Faults)) throw Error(fmt::format("nobody rides duels {}", word));
        // "ride-duels 5 medium auto" leaves ImprovesTeam on and switches off ReadsWear and
        // LeadsRider.
        habits.*fault->Habit = false;
    }
    MadeUpPlayer player(habits);
    co_await player.RideDuels(duels);
}

// Runs while the program's static objects are set up, which makes the steps known to scripts. The
// second is added only if adding the first has answered true.
[[maybe_unused]] const bool areLongPlaysAdded =
    Script::AddStep("live", "live DAYS [DUELS] (as a sensible player with so many duels a day)",
                    &Live) &&
    Script::AddStep("ride-duels",
                    "ride-duels COUNT [unimproved] [medium] [auto] (by the real screens, from any "
                    "of them to Home, as a sensible player; with these words he doesn't improve "
                    "his team, fits medium tyres everywhere, or leads no rider himself)",
                    &RideDuels);

}  // namespace
}  // namespace Orvane
