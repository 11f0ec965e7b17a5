// Two fingers touch everything that gives and takes, at random, while the clock jumps by hours.
// What the player has then is what was booked.

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Waits.h"
#include "engine/scene/Script.h"
#include "game/cards/DeliveryHold.h"
#include "game/core/events/EventBus.h"
#include "game/economy/ChallengeDatabases.h"
#include "game/economy/ReportAction.h"
#include "game/economy/trials/Ledger.h"
#include "game/gamestate/GameState.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane::Trials {
namespace {

using namespace Engine;
using GameStateSystem::GameState;

// One stop of a round: the page to open, and the object on it that is fumbled. A round raises the
// page's event before it touches the object.
struct Place {
    MainMenuScene Page;
    const char* Object;
};
constexpr Place Places[] = {
    {MainMenuScene::Shop, "Shop/Screen"},
    {MainMenuScene::Season, "Season/Screen"},
    {MainMenuScene::RacePass, "RacePass/Screen"},
    {MainMenuScene::WheelSpin, "Wheel/Screen"},
    {MainMenuScene::Home, "Home/Screen/Page/Gifts"},
    {MainMenuScene::Home, "Home/Screen/Page/DailyGifts"},
};
// These belong to none of the pages above, so a round touches one of them between two visits to
// the page's own object, whichever page is open.
constexpr const char* Popups[] = {"EconomyPopups/Screen", "CardPopups/Screen/Drink",
                                  "CompetitionPopups/Screen"};

// N is deduced from the array, and the draw leaves out its upper bound, so the index runs from 0
// to N - 1.
template <class T, std::size_t N>
const T& AnyOf(const T (&all)[N], Random& random) {
    return all[static_cast<std::size_t>(random.Integer(0, N))];
}

/// So that there is always something to claim.
void RaceMeanwhile(Random& random) {
    const GameState& state = GameState::Current();
    state.DailyData->IncrementRaceWins();
    // From 0 to 59 points, so some rounds add nothing.
    state.SeasonRacePassPlayerData->AddRacePoints(
        static_cast<std::uint32_t>(random.Integer(0, 60)));
    // Each daily challenge is reported with its own action, objective and conditions, so the
    // report fits it whatever the table holds.
    for (const auto& challenge : Challenges::ChallengeDailyDatabase::GetInstance()->Items())
        Challenges::ReportAction(challenge->Action, challenge->Target.Objective, 1,
                                 challenge->Target.Conditions);
}

// The first word is the number of rounds; a missing one or one that is not a number throws before
// anything is touched. A round in which the ledger finds a problem ends the trial with an error
// that names the round and lists all that was found.
Task<> TouchEconomy(Script::Words words) {
    constexpr double Hour = 3600;
    const int rounds = std::stoi(words.at(0));
    Random random(Random::Shared().Integer(0, 1 << 30));
    Boosters::DeliveryHold packs;  // what is in them is booked elsewhere
    packs.Set(true);
    // Made before the first round and asked after each, so a problem from an early round can't
    // hide behind later ones.
    const Ledger ledger;
    for (int round = 0; round < rounds; ++round) {
        const Place& place = AnyOf(Places, random);
        EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = place.Page});
        RaceMeanwhile(random);
        for (const char* object : {place.Object, AnyOf(Popups, random), place.Object}) {
            // The task is kept and not awaited at once, so that the clock can jump while the
            // touches are still under way.
            const Task<> touching = Script::PlayLine(fmt::format("fumble {} 3 2", object));
            // True for one draw in four, as 0 to 3 can come up.
            if (random.Integer(0, 4) == 0) {
                co_await GameDelay(random.Float(0, 3));
                // A draw of 2.5 skips 9000 s. With three objects a round can skip up to 27 hours,
                // enough to cross into another day.
                Time::Skip(random.Float(0, 9) * Hour);
            }
            // Awaited before the next object and before the ledger is asked, so that no touch of
            // this line is still running then.
            co_await touching;
        }
        if (const auto problems = ledger.Problems(); !problems.empty())
            throw Error(fmt::format("round {}: {}", round, fmt::join(problems, "\n")));
    }
    packs.Set(false);
    Log::Info(fmt::format("[LEDGER] {} bookings, and the balances agree", ledger.Bookings()));
}

// The initializer is what counts: it registers the step while the program's statics are set up.
// Nobody reads the variable, hence the attribute.
[[maybe_unused]] const bool isAdded = Script::AddStep(
    "touch-economy", "touch-economy ROUNDS (about 50 touches each, while the clock jumps)",
    &TouchEconomy);

}  // namespace
}  // namespace Orvane::Trials
