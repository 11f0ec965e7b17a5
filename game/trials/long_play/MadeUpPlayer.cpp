/*
 * Plays through the real screens by looking, tapping and waiting, and reads the game's records to
 * decide what is worth tapping. Nearly all of it rests on WaitFor, which answers whatever comes up
 * by itself until a wanted element is in reach; that is also how a race gets ridden. Tap does the
 * same when something lies in the way. The larger errands, such as duels, the weekend, the shop
 * and the team, are built from these two and end on Home, where the next one begins. A wait or a
 * tap that comes to nothing throws and so ends the trial.
 */
#include "game/trials/long_play/MadeUpPlayer.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Reflection.h"
#include "engine/base/Waits.h"
#include "engine/input/Screen.h"
#include "engine/scene/Script.h"
#include "engine/ui/Canvas.h"
#include "game/economy/shop/Purchase.h"
#include "game/records/AllTeamsData.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/Inventory.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/teams/LineUpPlan.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/tables/cards/DrinkDatabase.h"
#include "game/tables/competition/GrandPrixDatabase.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/trials/long_play/Hand.h"
#include "game/ui/buttons/TouchButton.h"

namespace Orvane {

using Engine::Error;
using Engine::Script;
using Engine::Task;
using Engine::Time;
using GameStateSystem::GameState;
using Hand::Sees;

namespace {

// Skipped after each duel, so eight duels spread over at least two hours.
constexpr double SecondsBetweenDuels = 900;
constexpr double LongestRace = 1800;   // s; whoever waits longer has come to a dead end
// With an entry cost of 200, upgrades must leave 600 coins untouched.
constexpr std::uint32_t FeesKept = 3;  // the duels that he could lose in a row and still ride on
constexpr int MostOffers = 60;         // of a page, before he gives up
// Between two looks at the screen; during a race he looks less often.
constexpr auto Glance = std::chrono::milliseconds(600);
constexpr auto LazyGlance = std::chrono::seconds(3);
// After this many seconds WaitFor changes from Glance to LazyGlance.
constexpr double LongWait = 60;  // s

Task<> ChooseTyres(const Habits& habits);
Task<> TakeDrinks(const Habits& habits);

/// Something that comes by itself. He taps it.
struct Event {
    // The path of what he taps. It must be in reach of a finger, while With and Unless need only
    // exist.
    std::string_view Sight;
    std::string_view With{};                        // only beside this
    std::string_view Unless{};                      // this is there: then it is done
    bool Habits::* Without = nullptr;               // only who doesn't do this
    // Runs before the tap on Sight, which leaves the page.
    Task<> (*DoesBefore)(const Habits&) = nullptr;  // what he chooses on that page
};
// The order matters: AnswerEvents goes from the top and stops after the first tap that succeeds.
// Unless keeps him from tapping a switch again at the next look, when it is already on.
constexpr Event Events[] = {
    {.Sight = "Screen/Loading/Next"},
    {.Sight = "Packs/Screen/Page/Reveal/Skip"},
    {.Sight = "Packs/Screen/Page/Touch"},
    {.Sight = "EconomyPopups/Screen/Reward"},
    {.Sight = "SeasonEnd/Collect"},
    {.Sight = "Wheel/Screen/Page/Collect"},
    {.Sight = "Boost/Card/Buttons/Claim"},
    {.Sight = "Boost/Card/Buttons/Continue"},
    {.Sight = "Rating/Card/Content/Later"},
    {.Sight = "GeneralPopups/Screen/Help/Close"},
    {.Sight = "AdDrink/Card/Buttons/Close"},
    {.Sight = "Series/Popups/Welcome/Card/Buttons/Continue"},
    {.Sight = "Welcome/Screen/Content/Touch"},
    {.Sight = "QualifyingResults/Screen/Continue"},
    {.Sight = "Tires/Panel/Next", .DoesBefore = &ChooseTyres},
    {.Sight = "Drinks/Panel/Start", .DoesBefore = &TakeDrinks},
    {.Sight = "RiderA/Pitstop/Button"},
    {.Sight = "RiderB/Pitstop/Button"},
    {.Sight = "RiderB/AutoPilot", .Unless = "RiderB/AutoPilot/On"},
    // The other one he leads himself, except in a qualifying: he attacks when he can, and rests
    // once he is exhausted.
    {.Sight = "RiderA/AutoPilot", .With = "Lap/Time/Faster", .Unless = "RiderA/AutoPilot/On"},
    {.Sight = "RiderA/AutoPilot", .Unless = "RiderA/AutoPilot/On", .Without = &Habits::LeadsRider},
    {.Sight = "RiderA/Controls/Attack",
     .With = "RiderA/Controls/Attack/Ready",
     .Unless = "RiderA/AutoPilot/On"},
    {.Sight = "RiderA/Controls/Eco",
     .With = "RiderA/Controls/Fast/Active",
     .Unless = "RiderA/AutoPilot/On"},
    {.Sight = "RaceResults/Screen/Continue"},
    {.Sight = "DuelResults/Screen/Continue"},
    {.Sight = "LeagueBoard/Screen/Continue"},
};

/// From any page to the one before it, and at last Home.
constexpr std::string_view WaysBack[] = {"Card/Buttons/Close", "Header/Close", "Header/Back",
                                         "Footer/Home"};

/// The more bars say that the circuit wears it, the harder.
Task<> ChooseTyre(std::string_view wheel, const Habits& habits) {
    // The row is the number of lit bars less one. Three lit bars give the third row, Hard and
    // MediumRain.
    constexpr std::string_view Tyres[][2] = {// dry, wet
                                             {"Soft", "SoftRain"},
                                             {"Medium", "SoftRain"},
                                             {"Hard", "MediumRain"},
                                             {"Hard", "MediumRain"}};
    const Engine::Object* const panel = Script::FindNow(fmt::format("{}Wear/Bars", wheel));
    // Without bars for this wheel its tyre stays as the page has set it.
    if (!panel) co_return;
    const auto& bars = panel->Children();
    const auto colorOf = [](const auto& bar) {
        return bar->template Get<Engine::Graphic>()->Color;
    };
    constexpr std::ptrdiff_t Usual = 2;  // bars for which medium tyres are right
    // Bars of the same colour as the first count as lit. The first matches itself, so the count is
    // at least 1 and the index below can't be negative; the table has rows for up to four.
    const auto lit =
        habits.ReadsWear ? std::ranges::count(bars, colorOf(bars.front()), colorOf) : Usual;
    // Both names of the row are tried, and the one that the page doesn't show is passed over.
    for (const std::string_view tyre : Tyres[lit - 1])
        co_await Hand::TapIfSeen(fmt::format("{}/{}", wheel, tyre));
}

Task<> ChooseTyres(const Habits& habits) {
    for (const std::string_view wheel : {"Front", "Rear"})
        co_await ChooseTyre(wheel, habits);
}

/// One for each rider, as long as he has any.
Task<> TakeDrinks(const Habits&) {
    // What this call has already handed out. With a single bottle of a drink the first rider gets
    // it; for the second 1 > 1 is false, and the search goes on to another drink.
    std::vector<const DrinkData*> given;
    for (const std::string_view rider : {"Left", "Right"}) {
        const std::string place = fmt::format("Slots/{}/Empty", rider);
        const auto owned = Record<Inventory>().Data->TryGetItems<DrinkDatabase>();
        // They leave his stock only when the race begins.
        const auto drink = std::ranges::find_if(owned, [&](const auto& each) {
            // The two numbers may differ in sign and width, and cmp_greater compares them by
            // value.
            return std::cmp_greater(each.second.Duplicates,
                                    std::ranges::count(given, each.first.get()));
        });
        // A slot that is already filled, or hidden, is left alone, and the other rider still gets
        // his turn.
        if (drink == owned.end() || !Sees(place)) continue;
        given.push_back(drink->first.get());
        // In the middle of the list it goes to the rider at once.
        co_await Hand::Tap(fmt::format("Drinks/Panel/List/Items/{}", drink->first->ID));
        // If the slot is still empty after that, it needs a tap of its own.
        co_await Hand::TapIfSeen(place);
    }
}

// Takes at most one step, by the first way that answers: a card is closed before the page beneath
// it. WaitFor calls it again as long as it is needed.
Task<> StepBack() {
    for (const std::string_view way : WaysBack)
        if (co_await Hand::TapIfSeen(std::string(way))) co_return;
}

/// For a message.
std::string WhatLiesOnTop() {
    // Looks at the middle of the screen, where a popup that blocks him would most likely lie.
    const Engine::Graphic* const top = Engine::Canvas::HitTest(Engine::Screen::Size() * 0.5f);
    return top ? top->GetObject().Path() : "nothing to touch";
}

/// What can be taken below this; its path, or nothing.
std::string FindOffer(const Engine::Object& place) {
    // Gives the first button that can be pressed, as a path and not a pointer, because the object
    // may be gone by the time he taps.
    for (const TouchButton* button : place.GetAllBelow<TouchButton>())
        if (button->IsInteractable) return button->GetObject().Path();
    return {};
}

std::string_view RowOf(BikePartType type) {
    // Indexed by the value of BikePartType, so the order must follow that enum, and a new type
    // needs a row here.
    constexpr std::string_view Rows[] = {"Engine",      "Gearbox", "Braking",
                                         "Suspensions", "Chassis", "Electronics"};
    return Rows[static_cast<std::size_t>(type)];
}

}  // namespace

Task<bool> MadeUpPlayer::AnswerEvents() {
    // The cheap conditions come first. DoesBefore must come after Sees, or he would choose tyres
    // and drinks on pages that aren't open.
    for (const Event& event : Events) {
        if (event.Without && _habits.*event.Without) continue;
        if (!event.With.empty() && !Script::FindNow(event.With)) continue;
        if (!event.Unless.empty() && Script::FindNow(event.Unless)) continue;
        if (!Sees(event.Sight)) continue;
        if (event.DoesBefore) co_await event.DoesBefore(_habits);
        // If it has slid away or the tap fails, the search goes on with the next event.
        if (co_await Hand::TapIfSeen(std::string(event.Sight))) co_return true;
    }
    // Means that nothing was tapped. Something may still be in sight but moving, which is one
    // reason why WaitFor looks twice.
    co_return false;
}

Task<> MadeUpPlayer::Tap(std::string path) {
    // A first failure is taken to mean that something lies over it. He clears all that he can and
    // tries once more, and a second failure goes out to the caller.
    if (!co_await Engine::FailureOf(Hand::Tap(path))) co_return;
    while (co_await AnswerEvents()) {
    }
    co_await Hand::Tap(path);
}

Task<> MadeUpPlayer::LiveDay(int duels) {
    // Leaves him on Home, which RideWeekend needs for its first tap.
    co_await RideDuels(duels);
    co_await RideWeekend();
    co_await ClaimWhatTheSeasonPays();
    // The loop ends when BuyNext finds nothing more that is in stock and can be paid.
    for (const auto shelf : {Shop::Utils::ShopType::Daily, Shop::Utils::ShopType::Season})
        while (co_await BuyNext(shelf)) {
        }
    co_await ImproveTeam();
}

Task<> MadeUpPlayer::RideDuels(int duels) {
    co_await GoHome();
    // Who doesn't improve his team leaves out the wheel and the advertisements too, but still
    // takes the daily gifts below.
    if (_habits.ImprovesTeam) {
        co_await SpinWheel();
        co_await WatchAdvertisements();
    }
    for (; duels > 0; --duels) {
        // Before each duel, so that the coins won in the last one already count.
        if (_habits.ImprovesTeam) co_await ImproveTeam();
        co_await RideDuel();
        co_await TakeAll("Home/Screen/Page/Race", "Home/Screen/Page/DailyGifts");
        Time::Skip(SecondsBetweenDuels);
    }
}

// Comes back after two looks in a row that find the path in reach with nothing to answer. If it is
// seen once and a popup then comes up, the count returns to 0 and two more looks are needed.
Task<> MadeUpPlayer::WaitFor(std::string path, bool walksBack) {
    const double start = Time::RealTime();
    // What comes by itself often comes a moment later.
    for (int looks = 0; looks < 2;) {
        const double waited = Time::RealTime() - start;
        // The limit covers a whole race, since RideDuel waits for Home through one call.
        if (waited > LongestRace)
            throw Error(fmt::format("he waits for {} in vain: there is {}", path, WhatLiesOnTop()));
        // After an answered event the screen is changing, so he doesn't look for the path before
        // the next round.
        const bool isThere = !co_await AnswerEvents() && Sees(path);
        looks = isThere ? looks + 1 : 0;
        if (!isThere && walksBack) co_await StepBack();
        co_await Engine::Delay(waited < LongWait ? Glance : LazyGlance);
    }
}

Task<> MadeUpPlayer::GoHome() {
    // Hands on the task of WaitFor without being a coroutine itself. The path is passed by value
    // and so outlives this call.
    return WaitFor("Home/Screen/Page/Race", true);
}

Task<> MadeUpPlayer::GoTo(std::string footer, std::string page) {
    // The footer may be hidden on a page that he has already reached, so he looks for the page
    // first.
    if (!Sees(page)) {
        co_await WaitFor(footer);
        co_await Tap(footer);
    }
    co_await WaitFor(page);
}

Task<> MadeUpPlayer::TakeAll(std::string page, std::string place) {
    // Guards against an offer that stays after it is taken. The 60th tap must leave a look to
    // spare, so a place with exactly 60 offers fails as well.
    for (int i = 0; i < MostOffers; ++i) {
        // Taking an offer can bring up a reward, which has to be answered before the next look at
        // the place.
        co_await WaitFor(page);
        const Engine::Object* const offers = Script::FindNow(place);
        // A place that doesn't exist counts as one with nothing to take.
        const std::string offer = offers ? FindOffer(*offers) : std::string();
        if (offer.empty()) co_return;
        co_await Tap(offer);
    }
    throw Error(fmt::format("{} offers something again and again", place));
}

Task<> MadeUpPlayer::WatchAdvertisements() {
    // Goes round until the mark for a waiting gift has disappeared; GoHome answers the reward and
    // closes the card in between.
    while (Script::FindNow("Gifts/Gift/Waits")) {
        co_await Tap("Gifts/Gift");
        co_await WatchNext("AdStreak/Card/Content/Gifts");
        co_await GoHome();
    }
}

Task<> MadeUpPlayer::WatchNext(std::string place) {
    constexpr auto Length = std::chrono::seconds(6);
    const std::string offer = FindOffer(*co_await Script::Find(place));
    if (offer.empty()) throw Error(fmt::format("there is nothing to watch in {}", place));
    co_await Tap(offer);
    // Waits a fixed time and not for a sign on the screen. What comes up afterwards is left to the
    // caller's next Tap or WaitFor.
    co_await Engine::Delay(Length);
}

Task<> MadeUpPlayer::SpinWheel() {
    constexpr std::string_view Throttle = "Wheel/Screen/Page/Throttle/Full";
    co_await Tap("Gifts/Wheel");
    co_await WaitFor("Wheel/Screen/Page/Header/Back");
    while (true) {
        // The token is tapped only while the records hold a spin to pay with. Whether he spins is
        // decided by the throttle alone, and the loop ends when it isn't in reach.
        if (Record<CurrencyData>().HasWheelSpinCurrency())
            co_await Hand::TapIfSeen("Wheel/Screen/Page/Token");
        if (!Sees(Throttle)) break;
        co_await Script::PlayLine(fmt::format("hold {} 1.5", Throttle));
        co_await WaitFor("Wheel/Screen/Page/Header/Back");
    }
    co_await GoHome();
}

Task<> MadeUpPlayer::ClaimWhatTheSeasonPays() {
    co_await GoTo("Footer/Season", "Season/Screen/Page/Tabs/Challenges");
    co_await Tap("Season/Screen/Page/Tabs/Challenges");
    // The tab itself serves as the sign that he is back on the page, as rewards cover it while
    // they are shown.
    co_await TakeAll("Season/Screen/Page/Tabs/Challenges", "Challenges/Content/Rows");
    co_await Tap("Season/Screen/Page/Tabs/RacePass");
    co_await TakeAll("Season/Screen/Page/Tabs/RacePass", "Season/Screen/Page/RacePass/Pass/List");
    co_await GoHome();
}

Task<bool> MadeUpPlayer::BuyNext(Shop::Utils::ShopType shelf) {
    // Takes the first offer on the shelf, not the best. Drinks are passed over.
    const auto offers = Shop::GetShopDatabase(shelf)->Offers();
    const auto wanted = std::ranges::find_if(offers, [&](const auto& offer) {
        return offer->Reward->DataType() != DataType::DRINK && Shop::HasRemaining(*offer, shelf) &&
               Shop::IsPurchasable(offer->Cost);
    });
    if (wanted == offers.end()) co_return false;
    // The path of this shelf on the screen differs from the name of its enum value; the others
    // agree.
    const std::string name =
        shelf == Shop::Utils::ShopType::SoftCurrency ? "Coins" : Engine::EnumName(shelf);
    co_await GoTo("Footer/Shop", "Shop/Screen/Page/Shelves");
    // The rows on the screen count from 1: the offer at index 2 is tapped as Offers/3. The
    // database and the page must therefore keep the same order.
    co_await Tap(fmt::format("Shelves/Rows/{}/Offers/{}", name, wanted - offers.begin() + 1));
    co_await Tap("Purchase/Card/Buttons/Buy");
    co_await WaitFor("Shop/Screen/Page/Shelves");
    co_return true;
}

Task<> MadeUpPlayer::ImproveTeam() {
    const GameState& state = GameState::Current();
    while (true) {
        // Done again in every round, as an upgrade or a bought card can change which line-up is
        // best.
        co_await PickLineUp();
        const LineUpPlan plan = LineUpPlan::Make();
        const std::uint32_t fees =
            FeesKept * state.SeriesPlayerData->GetMostAdvancedSerieData()->EntryCost;
        // Upgrades go first. Only if some are wanted and none can be paid beyond the fees does he
        // buy from the coin shelf, and he stops when that has nothing for him either.
        if (const UpgradePlan* const next = plan.FindAffordable(fees)) {
            // The plan may ask for several levels, and Upgrade gives one: from level 3 to 5 takes
            // two calls.
            while (state.Inventory->Data->TryGetData(*next->Card)->Level < next->Level)
                co_await Upgrade(*next->Card);
        } else if (plan.Upgrades.empty() ||
                   !co_await BuyNext(Shop::Utils::ShopType::SoftCurrency)) {
            break;
        }
    }
    co_await GoHome();
}

Task<> MadeUpPlayer::PickLineUp() {
    const Teams::AllTeamsData& teams = Record<AllTeamsData>();
    const LineUpPlan plan = LineUpPlan::Make();
    for (const auto& rider : plan.Riders) {
        if (teams.IsPilotEquipped(rider->ID)) continue;
        // Read anew for each rider, since the replacement before may have changed the first seat.
        const auto first = teams.GetSelectedTeam().GetPilotData(Teams::TeamSlot::PILOT_A);
        // Decides whose seat is given up. If X and Y are planned and Z and W ride, X takes seat A
        // from Z; then X is in A and planned, so Y takes B. An empty first seat is filled first.
        const bool isFirstGood =
            first && std::ranges::count(plan.Riders, first->ID, &PilotData::ID) > 0;
        co_await OpenCard(*rider);
        co_await Tap(fmt::format("Rider/Card/Content/Compare/{}/Replace", isFirstGood ? "B" : "A"));
    }
    for (const auto& part : plan.Parts) {
        if (teams.IsPartEquipped(part->ID)) continue;
        co_await OpenCard(*part);
        co_await Tap("Part/Card/Buttons/Replace");
    }
}

Task<> MadeUpPlayer::Upgrade(const IInventoryData& card) {
    const std::string buttons =
        card.Type() == DataType::PILOT ? "Rider/Card/Buttons/" : "Part/Card/Buttons/";
    const auto& cards = *Record<Inventory>().Data;
    // The card must be in the inventory, as the result is dereferenced unchecked here and after
    // the upgrade.
    const std::uint32_t before = cards.TryGetData(card)->Level;
    co_await OpenCard(card);
    // Some cards open without this step, so its absence is no error.
    co_await Hand::TapIfSeen(buttons + "ToUpgrade");
    co_await Tap(buttons + "Upgrade");
    co_await Hand::TapIfSeen(buttons + "Close");
    // ImproveTeam repeats this until the level is reached. Without the check an upgrade that does
    // nothing would keep it going for good.
    if (cards.TryGetData(card)->Level != before + 1)
        throw Error(fmt::format("{} can't be upgraded", card.GetDisplayName()));
}

Task<> MadeUpPlayer::OpenCard(const IInventoryData& card) {
    // Whatever isn't a bike part is looked for among the riders.
    const auto* const part = dynamic_cast<const BikePartData*>(&card);
    const std::string tab = part ? "Team/Screen/Page/Tabs/Parts" : "Team/Screen/Page/Tabs/Riders";
    co_await GoTo("Footer/Team", tab);
    // GoTo has only brought the tab's button into sight. The other tab may still be the open one,
    // and the cards lie below the right one.
    co_await Tap(tab);
    co_await Tap(
        part ? fmt::format("Parts/Content/Rows/{}/Cards/{}", RowOf(part->BikePartType), card.ID)
             : fmt::format("Riders/Content/Rows/All/Cards/{}", card.ID));
}

Task<> MadeUpPlayer::RideDuel() {
    const GameState& state = GameState::Current();
    co_await Tap("Home/Screen/Page/Race");
    co_await WaitFor("Series/Screen/Page/Header/Close");
    // The page itself has opened the newest one.
    const auto serie = state.SeriesPlayerData->GetMostAdvancedSerieData();
    const std::string enter = fmt::format("Serie{}/Card/Open/Enter", serie->ID);
    // Must be read before the first tap on the way in, which takes the fee.
    const bool canPay = state.CurrencyData->HasEnough(CurrencyType::SOFT, serie->EntryCost);
    ++Duels;
    co_await Tap(enter);
    // Without the fee the first tap leads to the advertisement for coins, and a second one enters
    // the race.
    if (!canPay) {
        ++DuelsWithoutFee;
        co_await WatchNext("AdCoins/Card/Content/Gifts");
        co_await Tap(enter);
    }
    // The whole race happens in here: tyres, drinks, pit stops and results are answered as events
    // until Home is back.
    co_await WaitFor("Home/Screen/Page/Race");
}

Task<> MadeUpPlayer::RideWeekend() {
    using enum GrandPrixSession;
    constexpr std::pair<GrandPrixSession, std::string_view> Sessions[] = {
        {QUALIFYING, "Qualifying"}, {SPRINT, "Sprint"}, {MAIN_RACE, "MainRace"}};
    const auto weekend = GrandPrixDatabase::GetInstance()->GetCurrentGrandPrix();
    if (!weekend) co_return;
    const GameState& state = GameState::Current();
    // Captures by reference, which holds because each call is awaited at once, while the weekend
    // is still in this frame.
    const auto open = [&]() -> Task<> {
        co_await Tap("Home/Screen/Page/GrandPrix");
        co_await Tap(fmt::format("GrandPrix{}/Card/Open", weekend->ID));
    };
    for (const auto& [session, name] : Sessions) {
        // There is no record until something of this weekend has been ridden; then every session
        // is still open.
        const auto* const ridden =
            state.GrandPrixPlayerDatas->GetGrandPrixPlayerDataByID(weekend->ID);
        // One attempt is enough. After a day with all three sessions, the next day of the same
        // weekend goes straight to the ladder.
        if (ridden && ridden->GetAttempts(session) > 0) continue;
        co_await open();
        co_await Tap(fmt::format("Weekend/Column/Sessions/{}", name));
        co_await WaitFor("Home/Screen/Page/Race");
    }
    // Opened once more even if nothing was ridden, because the ladder may still hold rewards.
    co_await open();
    co_await Tap("Weekend/RacePass");
    co_await TakeAll("Weekend/Ladder/Header/Close", "Weekend/Ladder/Pass/List");
    co_await GoHome();
}

}  // namespace Orvane
