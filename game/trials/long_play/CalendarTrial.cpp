// The days of a player who takes, watches, spins and buys all that there is, by the screens that
// everybody has. After each step he must own exactly what the tables say, and a second after each
// midnight, whatever was open, the new day must be there.

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/Waits.h"
#include "engine/scene/Script.h"
#include "engine/ui/ScrollView.h"
#include "game/competition/seasons/SeasonRewards.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/ScrollViewExtensions.h"
#include "game/economy/ads/BookAdvertisement.h"
#include "game/economy/ads/OnAdControllerRequested.h"
#include "game/economy/race_pass/ClaimRacePass.h"
#include "game/economy/rewards/ClaimDailyRewards.h"
#include "game/economy/shop/Purchase.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/economy/ChallengeDatabases.h"
#include "game/records/economy/ReportAction.h"
#include "game/records/inventory/DeliveryHold.h"
#include "game/rewards/boosters/Booster.h"
#include "game/rewards/shop/IsDrinkOnSale.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/economy/RacePassSeasonData.h"
#include "game/trials/Belongings.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/scroll/MagneticScroll.h"

namespace Orvane::Trials {
namespace {

using namespace Engine;
using GameStateSystem::GameState;
using RewardSystem::Reward;
using Shop::Utils::ShopType;

// Serves both as the number of wins reported and as the number of the gift that is tapped, so the
// two stay in step.
constexpr int DuelsWon = 4;  // a day
// Added once a day, before the levels of the race pass are claimed.
constexpr std::uint32_t RacePoints = 250;
// In seconds, like the times given to Time::Skip.
constexpr double Day = 24 * 3600;

// Hands on the script's own task, so a step that fails throws where the task is awaited.
Task<> Do(std::string step) {
    return Script::PlayLine(std::move(step));
}

/// Wherever it stands in its lists.
Task<> Tap(std::string path) {
    Object* const object = co_await Script::Find(path);
    // Climbs from the object to the root, so that lists within lists are all scrolled to it. The
    // magnetic kind is asked for first, and an object that has both components is moved by that
    // one alone.
    for (Object* above = object; above; above = above->Parent()) {
        if (auto* const carousel = above->Get<MagneticScroll>()) {
            carousel->StartMagnetisationTo(RectTransform::Of(*object), false);
        } else if (auto* const list = above->Get<ScrollView>()) {
            Utils::ScrollTo(*list, object, 0);
        }
    }
    // A boost that has ended says so, over all else.
    co_await FailureOf(Do("tap-until " + path + " 20s Boost/Card/Buttons/Continue"));
    // The failure of the step before is dropped, so a path that is still out of reach shows itself
    // here.
    co_await Do("tap " + path);
}

// Compares the whole of what he owns, so a reward paid twice or a currency touched by mistake
// fails as surely as one that is missing.
void Expect(const Wealth& expected, std::string_view after) {
    const Wealth now = Wealth::Now();
    if (now == expected) return;
    throw Error(
        fmt::format("after {} he has {}, not {}", after, now.ToString(), expected.ToString()));
}

/// Taps it, and sees the reward in its popup if it is of a kind that is shown there.
Task<> Take(std::string path, std::shared_ptr<Reward> reward) {
    // Read before the tap, as the tap may grant the reward at once. The same order holds wherever
    // a step is checked with Expect.
    Wealth expected = Wealth::Now();
    expected.Add(*reward);
    co_await Tap(path);
    // The popup has to be tapped away, or it would cover whatever comes next.
    if (reward->ShouldShowPopup()) co_await Tap("EconomyPopups/Screen/Reward");
    Expect(expected, path);
}

void GoToMidnight(int days = 1) {
    const double left = GameStateSystem::DailyData::TimeUntilNextReset().TotalSeconds();
    // The tenth of a second puts the clock just past midnight. At 22:00 with three days this is
    // 7200 + 0.1 + 2 * 86400 = 180000.1 seconds: the coming midnight and two more.
    Time::Skip(left + 0.1 + (days - 1) * Day);
}

/// While something is under way that is still paid then. Tickets lapse with their season.
void GoToMidnight(Wealth& expected) {
    // Must be read before the jump, to be compared with the season after it. The other balances
    // are expected to outlast the change.
    const std::int32_t season = Season::SeasonUtils::GetSeasonNumber();
    // Without an argument this is the version above that counts days, not a call of itself.
    GoToMidnight();
    if (Season::SeasonUtils::GetSeasonNumber() != season)
        expected.Balances[static_cast<std::size_t>(CurrencyType::SEASON)] = 0;
}

Task<> TakeDailyRewards() {
    const GameStateSystem::DailyData& day = Record<DailyData>();
    // Until the rewards are known there is nothing to tap, and the day goes on without them.
    if (!AreDailyRewardsKnown()) co_return;
    // The wins must be reported before the tap, since they are what earns the gifts.
    for (int i = 0; i < DuelsWon; ++i)
        GameStateSystem::DailyData::IncrementRaceWins();
    Wealth expected = Wealth::Now();
    // Sums up the whole row, because one tap takes it all. An empty place adds nothing.
    for (const auto& reward : day.GetDailyRewards())
        if (reward) expected.Add(*reward);
    co_await Tap(fmt::format("DailyGifts/Gifts/{}", DuelsWon));  // and all before it
    Expect(expected, "the day's rewards");
}

// Expects the reward in full even if midnight falls between the tap and the payment. The shared
// pointer keeps the reward alive should the tables change with the day.
Task<> Watch(std::string gift, std::shared_ptr<Reward> reward, bool endsDay = false) {
    Wealth expected = Wealth::Now();
    expected.Add(*reward);
    co_await Tap(gift);
    // Comes after the tap, so the advertisement is already running when the day ends, and before
    // the wait in which it finishes.
    if (endsDay) GoToMidnight(expected);
    co_await Do("wait 6");
    if (reward->ShouldShowPopup()) co_await Tap("EconomyPopups/Screen/Reward");
    Expect(expected, "an advertisement");
}

Task<> WatchAdvertisements() {
    // The list is taken once, before the first advertisement, so the numbers of the gifts can't
    // shift while they are watched.
    const auto gifts = AdRewards(AdStreakReward::MENU);
    if (gifts.empty()) co_return;
    co_await Tap("Gifts/Gift");
    for (std::size_t i = 0; i < gifts.size(); ++i)
        co_await Watch(fmt::format("AdStreak/Card/Content/Gifts/{}", i + 1), gifts[i]);
    // Holds because the day began with a count of 0, which CheckNewDay makes sure of: three gifts
    // must give a count of three.
    if (AdsWatchedToday(AdStreakReward::MENU) != std::ssize(gifts))
        throw Error("an advertisement wasn't counted");
}

// The prize is drawn by chance, so it can be known only after the throttle was held. It is read
// from the record while it waits to be collected.
Task<> Spin(bool endsDay = false) {
    co_await Do("hold Wheel/Screen/Page/Throttle/Full 1.5");
    const auto prize = Record<DailyData>().WheelReward;
    if (!prize) throw Error("the wheel has given nothing");
    // The prize isn't his before Collect is tapped, so it is added to what he has now.
    Wealth expected = Wealth::Now();
    expected.Add(*prize);
    // Between spin and Collect: the prize of the old day must still be paid on the new one.
    if (endsDay) GoToMidnight(expected);
    co_await Do("find Wheel/Screen/Page/Collect 20s");
    co_await Tap("Wheel/Screen/Page/Collect");
    Expect(expected, "a spin");
}

Task<> SpinForFree() {
    co_await Tap("Gifts/Wheel");
    co_await Spin();
    // Shows that the spin used up the free one and not something else.
    if (!Record<DailyData>().FreeWheelSpinRewardClaimed)
        throw Error("the free spin is still there");
    // The wheel is a page of its own, and the footer is needed next.
    co_await Tap("Wheel/Screen/Page/Header/Back");
}

// Serves the daily and the season's list alike; the database decides which, and the name gives the
// place of its rows.
template <class TDatabase>
Task<> ClaimChallenges(std::string list) {
    const auto& record = Record<ChallengesGameStateData>();
    const auto challenges = TDatabase::GetInstance()->Items();
    // Reports the full amount for each challenge before the first is claimed, so the rows don't
    // change between the taps.
    for (const auto& challenge : challenges)
        Challenges::ReportAction(challenge->Action, challenge->Target.Objective, challenge->Amount,
                                 challenge->Target.Conditions);
    for (std::size_t i = 0; i < challenges.size(); ++i) {
        const Challenges::ChallengeData& challenge = *challenges[i];
        // A season's challenge that was claimed on an earlier day is passed over. Its row still
        // counts: if the first is skipped, the second is tapped as row 2.
        if (!record.IsChallengeClaimable(challenge.ID, challenge.Type, challenge.Amount)) continue;
        Wealth expected = Wealth::Now();
        // A challenge holds a plain number of season coins and no Reward, so the balance is raised
        // directly.
        expected.Balances[static_cast<std::size_t>(CurrencyType::SEASON)] +=
            static_cast<std::uint64_t>(challenge.ChallengeCoinsAmount);
        co_await Tap(fmt::format("Challenges/Content/Rows/{}/Rows/{}", list, i + 1));
        Expect(expected, "a challenge");
    }
}

Task<> ClimbRacePass() {
    const auto& pass = Record<SeasonRacePassPlayerData>();
    // Added before the pass is looked at, so the points of this day already count for the levels
    // below.
    SeasonRacePassPlayerData::AddRacePoints(RacePoints);
    // Without a pass there are no levels to claim.
    if (!pass.GetPassData()) co_return;
    const auto levels = pass.GetPassData()->racePassLevels;
    // Levels count from 0 in the record and from 1 on the screen: at level 3 the indices 0, 1 and
    // 2 are taken as rows 1, 2 and 3.
    for (std::uint16_t i = 0; i < pass.GetLevel(); ++i) {
        for (const bool isPremium : {false, true}) {
            const auto& reward = isPremium ? levels[i].PremiumReward : levels[i].FreeReward;
            // Passes over places that hold no reward and those taken on earlier days, since the
            // climb starts from the first level each time.
            if (!reward || !reward->Exists() || pass.IsRewardClaimed(i, isPremium)) continue;
            co_await Take(fmt::format("Season/Screen/Page/RacePass/Pass/List/Rows/Levels/{}/{}",
                                      i + 1, isPremium ? "Premium" : "Free"),
                          reward);
        }
    }
}

// The tab must be turned before its rows are tapped. The season coins from the challenges are
// checked one by one, before the race pass adds its own rewards.
Task<> VisitSeason() {
    co_await Tap("Footer/Season");
    co_await Tap("Season/Screen/Page/Tabs/Challenges");
    co_await ClaimChallenges<Challenges::ChallengeDailyDatabase>("Daily");
    co_await ClaimChallenges<Challenges::ChallengeSeasonDatabase>("Season");
    co_await Tap("Season/Screen/Page/Tabs/RacePass");
    co_await ClimbRacePass();
}

// One shop type can fill two shelves: bikes and the team's other offers come from the same
// database, and HasBikes tells which half is meant.
struct Shelf {
    ShopType Type;
    std::string_view Offers;  // where they lie
    bool HasBikes = false;
};
// The shelves are emptied in this order.
constexpr Shelf Shelves[] = {
    {ShopType::Daily, "Daily/Offers"},        {ShopType::Drinks, "Drinks/Offers"},
    {ShopType::SoftCurrency, "Coins/Offers"}, {ShopType::HardCurrency, "Gems/Offers"},
    {ShopType::Season, "Season/Offers"},      {ShopType::Bikes, "Bikes/Offers/Items", true},
    {ShopType::Bikes, "Team/Offers"}};

/// What asks him whether he is sure. Riders and parts of the team's shelf show their card there.
std::string_view BuyButton(DataType kind, ShopType shelf) {
    // Type and shelf must both fit: a rider on the daily shelf is bought in the common dialog, one
    // on the team's shelf on his card.
    if (shelf == ShopType::Bikes && kind == DataType::PILOT) return "Rider/Card/Buttons/Purchase";
    if (shelf == ShopType::Bikes && kind == DataType::PART) return "Part/Card/Buttons/Purchase";
    return "Purchase/Card/Buttons/Buy";
}

/// A drink's own popup sells it, as its shelf does.
Task<> Buy(std::string tile, std::shared_ptr<Shop::ShopElementData> offer, ShopType shelf) {
    // A drink that costs nothing and one on the season's shelf are bought like other goods,
    // without the drink's popup.
    const bool isDrink = offer->Reward->DataType() == DataType::DRINK && offer->Cost.Amount > 0 &&
                         shelf != ShopType::Season;
    const auto drinks = Shop::ShopDrinksDatabase::GetInstance();
    // In its popup a drink goes by the offer of the drinks' shelf, so reward and price are
    // expected from there and not from the tile that was tapped.
    const auto sold = isDrink ? drinks->GetOfferOfDrink(offer->Reward->ID()) : offer;
    Wealth expected = Wealth::Now();
    expected.Add(*sold->Reward);
    expected.Pay(sold->Cost);
    // The tile opens the dialog; for a drink there is one step more, the choice of the offer,
    // before anything asks him whether he is sure.
    co_await Tap(tile);
    if (isDrink) co_await Tap("Drink/Card/Content/Offers/One");
    co_await Tap(std::string(BuyButton(offer->Reward->DataType(), shelf)));
    if (offer->Reward->ShouldShowPopup()) co_await Tap("EconomyPopups/Screen/Reward");
    // The drink's popup outlasts the purchase and would lie over the next tile.
    if (isDrink) co_await Tap("Drink/Card/Buttons/Close");
    Expect(expected, "buying " + tile);
}

Task<> Empty(Shelf shelf) {
    auto offers = Shop::GetShopDatabase(shelf.Type)->Offers();
    // Leaves only the offers that lie on this shelf, so that the index fits the tiles. Of bike,
    // rider, bike and part, the bikes' shelf keeps two as tiles 1 and 2, and the team's shelf has
    // the rider as 1 and the part as 2.
    if (shelf.Type == ShopType::Bikes)
        std::erase_if(offers, [&](const auto& offer) {
            return (offer->Reward->DataType() == DataType::BIKE) != shelf.HasBikes;
        });
    for (std::size_t i = 0; i < offers.size(); ++i) {
        const std::string tile = fmt::format("Shelves/Rows/{}/{}", shelf.Offers, i + 1);
        // Both are read before the first purchase, which changes them. An offer without a limit is
        // bought once, one with two left is bought twice, and one that is used up not at all.
        const bool isThere = Shop::HasRemaining(*offers[i], shelf.Type);
        const std::uint32_t count = Shop::Remaining(*offers[i], shelf.Type).value_or(1);
        for (std::uint32_t bought = 0; isThere && bought < count; ++bought)
            co_await Buy(tile, offers[i], shelf.Type);
        // After the purchases only an offer without a limit may still be tapped. A bike can't,
        // even if its offer sets no limit. The value is printed as true or false, as the check
        // expects it.
        const bool isEndless = !offers[i]->IsLimited() && !shelf.HasBikes;
        co_await Do(fmt::format("check {}/TouchButton.IsInteractable {}", tile, isEndless));
    }
}

/// Keeps packs shut, which would turn the page, and opens them at the end.
class PacksInHand {
public:
    PacksInHand() { _hold.Set(true); }
    // Grants the waiting packs directly, without their page, and lifts the hold last: lifted
    // earlier, it would let a pack open while the queue is being emptied.
    ~PacksInHand() {
        const auto packs =
            Service::ServiceLocator::Current().Get<Boosters::IBoosterDeliveryService>();
        if (!packs) return;  // the game ends
        while (const auto pack = packs->TakeNextBooster())
            pack->GrantRewards();
        _hold.Set(false);
    }
    // A copy would empty the queue and lift the hold while the first one still counts on it.
    PacksInHand(const PacksInHand&) = delete;

private:
    Boosters::DeliveryHold _hold;
};

/// He has enough for everything.
void FillPurse() {
    // Sets the three balances and doesn't add to them, so they don't grow from day to day. Wealth
    // must be read after this, not before.
    constexpr std::uint64_t Plenty = 100'000;
    Edit<CurrencyData> balances;
    balances->Soft = balances->Hard = balances->Season = Plenty;
}

Task<> TakeEverything() {
    // Stands first, so that it lasts through all the steps. The packs are granted when it goes,
    // after the last comparison, and so don't disturb the expected sums.
    const PacksInHand packs;
    // Before the first step, since the prices in the shop are paid from it.
    FillPurse();
    co_await Tap("Footer/Home");
    co_await TakeDailyRewards();
    co_await WatchAdvertisements();
    co_await SpinForFree();
    co_await VisitSeason();
    co_await Tap("Footer/Shop");
    for (const Shelf& shelf : Shelves)
        co_await Empty(shelf);
}

Task<> Restart() {
    // A text of what he owns, so that a difference can be shown in full. It is taken after
    // TakeEverything, when the packs in hand have been granted.
    const std::string before = Belongings();
    co_await Do("restart");
    co_await Do("find Home/Screen 30s");
    if (Belongings() != before)
        throw Error(fmt::format("a restart has changed\n{}\ninto\n{}", before, Belongings()));
}

// What may be open when the day ends. Each lets it end and sees to what was open.

Task<> EndInShop() {
    co_await Tap("Footer/Shop");
    GoToMidnight();
    co_await Do("wait 1");
    // TakeEverything left a limited offer here that can't be tapped, so a live button shows that
    // the new day's shelf has arrived.
    co_await Do("check Shelves/Rows/Daily/Offers/1/TouchButton.IsInteractable true");
}

Task<> EndInPurchase() {
    // Index 4 is tile 5. The offer is kept across midnight, to ask afterwards whether it is still
    // sold.
    const auto old =
        Shop::GetShopDatabase(ShopType::Daily)->Offers()[4];  // a pack: sold without end
    // The day's shopping has used up part of the purse, and the dialog is to open for an offer he
    // can pay.
    FillPurse();
    co_await Tap("Footer/Shop");
    co_await Tap("Shelves/Rows/Daily/Offers/5");
    co_await Do("find Purchase/Card/Buttons/Buy");
    GoToMidnight();
    co_await Do("wait 1");
    // An offer that went with the old day must take its dialog along. One that is still sold may
    // keep it open, and the next step closes it.
    if (!Shop::IsOnSale(*old, ShopType::Daily)) co_await Do("gone Purchase/Card/Buttons/Buy");
    co_await Do("tap-if-there Purchase/Card/Buttons/Close");
}

Task<> EndInDrink() {
    // Read before midnight, as another drink may lie in the first place afterwards.
    const std::uint16_t drink = Shop::GetShopDatabase(ShopType::Drinks)->Offers()[0]->Reward->ID();
    co_await Tap("Footer/Shop");
    co_await Tap("Shelves/Rows/Drinks/Offers/1");
    co_await Do("find Drink/Card/Content/Offers/One");
    GoToMidnight();
    co_await Do("wait 1");
    // Here the popup stays, but its button must follow the new day: live if the drink is still
    // sold, dead if not.
    co_await Do(fmt::format("check Drink/Card/Content/Offers/One/TouchButton.IsInteractable {}",
                            Shop::IsDrinkOnSale(drink)));
    co_await Tap("Drink/Card/Buttons/Close");
}

Task<> EndInAdvertisement() {
    co_await Tap("Footer/Home");
    // The page with these gifts is opened by its event, without a button.
    EventBus<OnAdControllerRequested>::Raise({AdStreakReward::GOLDS});
    co_await Watch("AdCoins/Card/Content/Gifts/1", AdRewards(AdStreakReward::GOLDS).front(), true);
}

Task<> EndOnWheel() {
    // A prize that is a pack would otherwise open its page over the wheel.
    const PacksInHand packs;
    // The free spin of this day is used up, so he gets a token for another. The edit ends with
    // this statement, before the first tap.
    Edit<CurrencyData>()->Add(CurrencyType::PREMIUM_WHEEL_SPIN, 1);
    co_await Tap("Footer/Home");
    co_await Tap("Gifts/Wheel");
    co_await Tap("Wheel/Screen/Page/Token");
    // Midnight falls between the spin and Collect.
    co_await Spin(true);
    co_await Do("find Wheel/Screen/Page/Throttle");  // today's free spin
    co_await Tap("Wheel/Screen/Page/Header/Back");
}

Task<> EndInChallenges() {
    co_await Tap("Footer/Season");
    co_await Tap("Season/Screen/Page/Tabs/Challenges");
    GoToMidnight();
    co_await Do("wait 1");
    // The list is read after midnight, so these are the new day's challenges, some of which may
    // have the same ID as yesterday's.
    for (const auto& challenge : Challenges::ChallengeDailyDatabase::GetInstance()->Items())
        if (Record<ChallengesGameStateData>().IsChallengeClaimed(challenge->ID, challenge->Type))
            throw Error("a challenge of the new day is claimed already");
}

/// A clock that was set back and comes right again changes nothing.
Task<> SetClockBack() {
    const int streak = Record<PlayerData>().DaysStreak;
    const std::string before = Belongings();
    // Five days back, then five forward to where the clock stood. What he owns and his days in a
    // row must be the same after both jumps.
    for (const double way : {-5 * Day, 5 * Day}) {
        Time::Skip(way);
        co_await Do("wait 1");
        if (Belongings() != before || Record<PlayerData>().DaysStreak != streak)
            throw Error(
                fmt::format("a clock set back has changed\n{}\ninto\n{}", before, Belongings()));
    }
    // Ends the day in the usual way, so that the streak grows by one as LiveDay expects.
    co_await EndInShop();
}

Task<> StayAway() {
    co_await Tap("Footer/Home");
    // Three midnights at once leave two whole days without a visit, which breaks the row of days.
    GoToMidnight(3);
    co_await Do("wait 1");
}

// LiveDay takes them in turn by the number of the day: with eight entries, the ninth day ends in
// the shop again. Each one must cross midnight, since CheckNewDay follows.
constexpr Task<> (*Ends[])() = {&EndInShop,  &EndInPurchase,   &EndOnWheel,   &EndInAdvertisement,
                                &EndInDrink, &EndInChallenges, &SetClockBack, &StayAway};

/// Its summary comes by itself as soon as he is Home, then the new race pass.
Task<> CloseSeason() {
    // A pack among the season's rewards stays shut until the comparison is done.
    const PacksInHand packs;
    EventBus<MainMenuCategoryChangedEvent>::Raise();  // Home, where he may be already
    co_await Do("find SeasonEnd/Details/Detail");
    // Read when the summary is already open but before Collect, which is what pays.
    Wealth expected = Wealth::Now();
    const auto rewards =
        Season::SeasonRewards::Of(*Record<CurrentSeasonData>().GetSeasonResultData()).All;
    for (const auto& reward : rewards)
        expected.Add(*reward);
    co_await Tap("SeasonEnd/Collect");
    // One tap on Collect pays for everything, but the popups come one after another, so there is a
    // tap for each reward that has one.
    for (const auto& reward : rewards)
        if (reward->ShouldShowPopup()) co_await Tap("EconomyPopups/Screen/Reward");
    Expect(expected, "a season");
    // The page of the new race pass has opened by itself, and the next day starts from the footer.
    co_await Tap("RacePass/Screen/Page/Header/Back");
}

// Looks at what is counted by the day: purchases, daily rewards, the free spin and the
// advertisements. Each was used in TakeEverything if there was something to use, so a leftover
// shows here.
void CheckNewDay(int streak) {
    const GameState& state = GameState::Current();
    const GameStateSystem::DailyData& day = *state.DailyData;
    const bool isNew = day.BoughtShopElements.IsEmpty() && day.DailyRewardsClaimed == 0 &&
                       !day.FreeWheelSpinRewardClaimed &&
                       AdsWatchedToday(AdStreakReward::MENU) == 0;
    if (!isNew) throw Error("something of the old day is left");
    if (state.Player->DaysStreak != streak)
        throw Error(
            fmt::format("his {} days in a row count as {}", streak, state.Player->DaysStreak));
}

// The order matters: everything is taken so that the new day has something to reset, and the
// restart comes before midnight, so that the reset works on a record that was loaded.
Task<> LiveDay(int number) {
    co_await TakeEverything();
    co_await Restart();
    const auto end = Ends[static_cast<std::size_t>(number) % std::size(Ends)];
    // Season and streak are read before the end of the day, which changes them.
    const std::int32_t season = Season::SeasonUtils::GetSeasonNumber();
    const int streak = Record<PlayerData>().DaysStreak;
    co_await end();
    const bool isNewSeason = Season::SeasonUtils::GetSeasonNumber() != season;
    // A row of 6 days becomes 7. After a new season or days of absence it must start at 1 again.
    CheckNewDay(isNewSeason || end == &StayAway ? 1 : streak + 1);
    // After the check, since claiming the season's rewards belongs to the new day.
    if (isNewSeason) co_await CloseSeason();
    // Ten hours, 36000 seconds: the next day is lived from about ten in the morning, well away
    // from either midnight.
    Time::Skip(Day * 10 / 24);  // he gets up
}

// The number must be the first word, or the conversion throws. The days build on each other:
// records, season and streak carry over from one to the next.
Task<> LiveDays(Script::Words words) {
    const int days = std::stoi(words.at(0));
    for (int i = 0; i < days; ++i) {
        try {
            co_await LiveDay(i);
        } catch (const Error& problem) {
            // Puts the day in front of the message, counted from 1, since the same step runs on
            // each day and wouldn't tell when it failed.
            throw Error(fmt::format("day {}: {}", i + 1, problem.what()));
        }
        Log::Info(fmt::format("[CALENDAR] Day {} is over: {}", i + 1, Wealth::Now().ToString()));
    }
}

// Registers the step when the program starts; the constant itself isn't read.
[[maybe_unused]] const bool isCalendarAdded = Script::AddStep(
    "live-days", "live-days NUMBER (takes, watches, spins and buys all there is)", &LiveDays);

}  // namespace
}  // namespace Orvane::Trials
