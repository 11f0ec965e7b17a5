// Two fingers tap everything that gives and takes, at random, while the clock jumps by hours. What
// the player has then is what was booked.

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Waits.h"
#include "engine/input/Screen.h"
#include "engine/input/Touches.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "engine/ui/Aim.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"
#include "game/core/events/EventBus.h"
#include "game/economy/wheel/WheelSpinThrottleHandleController.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/economy/ChallengeDatabases.h"
#include "game/records/economy/ReportAction.h"
#include "game/records/inventory/DeliveryHold.h"
#include "game/trials/Ledger.h"
#include "game/ui/buttons/TouchButton.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/toggles/BetterToggle.h"

namespace Orvane::Trials {
namespace {

using namespace Engine;

// In seconds, as Time::Skip takes them.
constexpr double Hour = 3600;
// The second finger is the next number, 921. They must differ, so that the release of one doesn't
// end the press of the other.
constexpr int FirstFinger = 920;
// Two fingers make 60 touches a page, the step by which TouchEconomy counts.
constexpr int TapsOnAPage = 30;  // of each finger

// VisitPage draws an index into this list, so a page added here is visited without further change.
constexpr MainMenuScene Pages[] = {MainMenuScene::Shop, MainMenuScene::Season,
                                   MainMenuScene::RacePass, MainMenuScene::WheelSpin,
                                   MainMenuScene::Home};
// Elsewhere coins are spent on races and cards.
constexpr std::string_view Screens[] = {"Shop/Screen",
                                        "Season/Screen/Page/Challenges",
                                        "Season/Screen/Page/RacePass",
                                        "Season/Screen/Page/Tabs",
                                        "RacePass/Screen",
                                        "Wheel/Screen",
                                        "EconomyPopups/Screen",
                                        "CompetitionPopups/Screen",
                                        "Home/Screen/Page/Gifts",
                                        "Home/Screen/Page/DailyGifts",
                                        "CardPopups/Screen/Boost",
                                        "CardPopups/Screen/Drink",
                                        "CardPopups/Front/Drops"};

// Holds a point and no pointer to the control, so it can outlive a change of the page.
// LongestPress is an excluded bound: 8 means 1 to 7 frames.
struct Target {
    Vector2 Point;
    int LongestPress;  // frames
};

/// Unless something else lies there.
void AddTarget(std::vector<Target>& targets, const Object& object, int longestPress) {
    // A control that is covered by something else is left out, since a tap there would hit what
    // lies above it.
    const Aim aim(object);
    if (aim.IsReached) targets.push_back({aim.Place, longestPress});
}

// Takes the controls of one type at any depth below the screen, as far as they can be reached.
template <class T>
void AddTargets(std::vector<Target>& targets, const Object& screen) {
    constexpr int LongestPress = 8;
    for (const T* control : screen.GetAllBelow<T>())
        AddTarget(targets, control->GetObject(), LongestPress);
}

// Collects what can be tapped at this moment. The result is soon out of date, so callers ask anew
// instead of keeping it.
std::vector<Target> Targets() {
    constexpr int LongestSpin = 150;
    std::vector<Target> targets;
    for (const std::string_view path : Screens) {
        // The scene's name is the part before the first slash: "Season/Screen/Page/Tabs" is looked
        // for in the scene "Season".
        const Scene* const scene = Scenes::Find(path.substr(0, path.find('/')));
        const Object* const screen = scene ? scene->Find(path) : nullptr;
        // A scene that isn't open, a path that isn't there and a hidden screen are all normal
        // here, and simply give no targets.
        if (!screen || !screen->IsActiveInScene()) continue;
        AddTargets<TouchButton>(targets, *screen);
        AddTargets<BetterToggle>(targets, *screen);
        // The throttle has to be held, not tapped, so it is added on its own with a bound that
        // allows up to 149 frames.
        if (const auto* throttle = screen->GetBelow<WheelSpin::WheelSpinThrottleHandleController>())
            AddTarget(targets, *throttle->GetObject().Find("Full"), LongestSpin);
    }
    return targets;
}

/// Whatever was open, the next page can be used.
Task<> FindWayOn() {
    constexpr int LongestWait = 20;  // s
    // Looks first and waits afterwards, so a page that is ready costs no time. After 20 looks, a
    // second of game time apart, it gives up.
    for (int i = 0; i < LongestWait; ++i) {
        if (!Targets().empty()) co_return;
        co_await GameDelay(1);
    }
    // What lies in the middle of the screen is named in the error, as it is probably what covers
    // the page.
    const Graphic* const met = Canvas::HitTest(Screen::Size() / 2);
    throw Error("nothing can be tapped behind " + (met ? met->GetObject().Path() : "nothing"));
}

// Runs twice at the same time on one generator. The targets are collected for each tap, since the
// other finger may have opened or closed something meanwhile.
Task<> Tap(int finger, Random& random) {
    for (int i = 0; i < TapsOnAPage; ++i) {
        const std::vector<Target> targets = Targets();
        if (!targets.empty()) {
            // The bound is excluded, so the index fits. With an empty list there would be nothing
            // to draw, hence the check before.
            const int place = random.Integer(0, static_cast<int>(targets.size()));
            const Target& target = targets[static_cast<std::size_t>(place)];
            Touches::Press(finger, target.Point);
            // At least one frame passes between press and release.
            for (int frames = random.Integer(1, target.LongestPress); frames > 0; --frames)
                co_await NextFrame();
            Touches::Release(finger);
        }
        // The pause also follows a turn without targets, which counts as one of the thirty and
        // gives the page time to come back.
        co_await GameDelay(random.Float(0, 0.2f));
    }
}

/// So that there is always something to claim.
void RaceMeanwhile(Random& random) {
    // Wins a race, adds 0 to 59 race points and reports the full amount for each daily challenge,
    // so that gifts, race pass and challenges have something to give.
    DailyData::IncrementRaceWins();
    SeasonRacePassPlayerData::AddRacePoints(static_cast<std::uint32_t>(random.Integer(0, 60)));
    for (const auto& challenge : Challenges::ChallengeDailyDatabase::GetInstance()->Items())
        Challenges::ReportAction(challenge->Action, challenge->Target.Objective, challenge->Amount,
                                 challenge->Target.Conditions);
}

// The clock jumps while both fingers are at work, so that a new hour or day can fall into an open
// popup or a purchase.
Task<> VisitPage(Random& random) {
    const int page = random.Integer(0, std::size(Pages));
    // The event turns the page without a tap on the footer, which may be covered by what the last
    // visit left open.
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = Pages[page]});
    co_await FindWayOn();
    RaceMeanwhile(random);
    // Other rows come into view this way, since AddTarget takes only what can be reached.
    for (ScrollView* const list : Scenes::FindAll<ScrollView>())
        list->SetVerticalPosition(random.Float(0, 1));
    // Both tasks are started before either is awaited, so the fingers tap side by side.
    const Task<> first = Tap(FirstFinger, random);
    const Task<> second = Tap(FirstFinger + 1, random);
    // True for 0 out of 0, 1 and 2, so about one visit in three has a jump, of less than nine
    // hours.
    if (random.Integer(0, 2) == 0) {
        co_await GameDelay(random.Float(0, 5));
        Time::Skip(random.Float(0, 9) * Hour);
    }
    // Both must end before the visit does: they use its generator, and the ledger is to be read
    // when no finger is tapping.
    co_await first;
    co_await second;
}

Task<> TouchEconomy(Script::Words words) {
    const int touches = std::stoi(words.at(0));
    // Pages, taps, scrolling and jumps all draw from this one generator, whose seed comes from the
    // shared one.
    Random random(Random::Shared().Integer(0, 1 << 30));
    Boosters::DeliveryHold packs;  // what is in them is booked elsewhere
    packs.Set(true);
    // Made before the first touch and asked again after each page, so a difference is found on the
    // page where it arose.
    const Ledger ledger;
    // Whole pages are played, so the number is rounded up: 100 touches become two pages and 120
    // touches.
    for (int done = 0; done < touches; done += 2 * TapsOnAPage) {
        co_await VisitPage(random);
        // The error gives the touches before this page, so trouble on the first page reads "after
        // 0 touches".
        if (const auto problems = ledger.Problems(); !problems.empty())
            throw Error(fmt::format("after {} touches: {}", done, fmt::join(problems, "\n")));
        Log::Info(fmt::format("[LEDGER] {} touches, {} bookings, and the balances agree",
                              done + 2 * TapsOnAPage, ledger.Bookings()));
    }
    packs.Set(false);
}

// The constant is there for its initialisation, which registers the step at the start of the
// program.
[[maybe_unused]] const bool isTouchAdded = Script::AddStep(
    "touch-economy", "touch-economy TOUCHES (at random, while the clock jumps)", &TouchEconomy);

}  // namespace
}  // namespace Orvane::Trials
