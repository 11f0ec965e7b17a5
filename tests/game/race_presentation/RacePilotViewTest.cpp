/*
 * Checks a rider's panel in the race: what its buttons make him do, and what its bar, notices,
 * target text and plate tell about him. Fingers are played by calling the handlers of the buttons,
 * and the answers are read from the rider's strategy and from the parts of the panel. The panel
 * follows him over frames and events, so the tests ride on or raise an event before they read it
 * again. An attack needs enough stamina and a track without a yellow flag.
 */
#include <gmock/gmock.h>

#include "../race/DuelTest.h"
#include "engine/ui/Canvas.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/core/events/EventBus.h"
#include "game/race/track/RaceYellowFlagManager.h"
#include "game/race_presentation/hud/PlacesShownEvent.h"
#include "game/race_presentation/hud/RacePilotView.h"
#include "game/race_presentation/hud/StaminaParts.h"

namespace Orvane::Race::UI {
namespace {

TEST(StaminaPartsTest, TheBarIsSplitWhereAttacksBegin) {
    struct Case {
        float Stamina, Threshold, Base, Attack;
    };
    // Up to the threshold the base fills, 0.4 / 0.8 = 0.5, and above it the attack part, (0.9 -
    // 0.8) / (1 - 0.8) = 0.5. At a threshold of 0 or 1 one part has no width; it counts as full,
    // where the sum would divide by zero.
    constexpr Case Cases[] = {
        {0, 0.8f, 0, 0}, {0.4f, 0.8f, 0.5f, 0}, {0.8f, 0.8f, 1, 0}, {0.9f, 0.8f, 1, 0.5f},
        {1, 0.8f, 1, 1}, {0.3f, 0, 1, 0.3f},    {0.3f, 1, 0.3f, 1},
    };
    for (const Case& c : Cases) {
        SCOPED_TRACE(fmt::format("{} of {}", c.Stamina, c.Threshold));
        const StaminaParts parts = StaminaParts::Of(c.Stamina, c.Threshold);
        EXPECT_NEAR(parts.Base, c.Base, 1e-5f);
        EXPECT_NEAR(parts.Attack, c.Attack, 1e-5f);
    }
}

class RacePilotViewTest : public DuelTest {
protected:
    static RacePilotView& ShowPanel() {
        Engine::Object& screen = Engine::Object::Create("Screen");
        screen.Add<Engine::Canvas>();
        screen.Add<RaceGaps>();
        auto& view =
            Engine::Assets::Get<Engine::Template>("race/RiderPanel")->Copy<RacePilotView>(screen);
        view.Load();
        return view;
    }
};

TEST_F(RacePilotViewTest, AFingerLeadsTheRider) {
    RacePilotView& view = ShowPanel();
    RacePaceVehicle& rider = Player().Team.PilotA->BikeController()->RacePaceVehicle();
    const auto press = [&](const char* button) {
        view.GetObject().Find(button)->Get<Engine::IPointerDown>()->OnPointerDown({});
    };
    const auto isLit = [&](const char* part) { return view.GetObject().Find(part)->IsActive(); };

    press("Controls/Push");
    EXPECT_EQ(rider.Strategy.CurrentMode(), PaceMode::Push);
    EXPECT_TRUE(isLit("Controls/Push/Active"));
    press("Controls/Eco");
    EXPECT_EQ(rider.Strategy.CurrentMode(), PaceMode::Eco);
    EXPECT_FALSE(isLit("Controls/Push/Active"));
    TakeProblems();  // no sound service has been started, so each pace says that it is silent

    rider.DebugRefillStamina();
    Frame();
    EXPECT_TRUE(isLit("Controls/Attack/Ready"));
    view.GetObject().Find("Controls/Attack")->Get<RaceAttackButton>()->HandleClick();
    EXPECT_EQ(rider.Strategy.CurrentMode(), PaceMode::Attack);
    EXPECT_TRUE(isLit("Controls/Attack/Attacking"));
    press("Controls/Eco");  // nobody calls an attack off
    EXPECT_EQ(rider.Strategy.CurrentMode(), PaceMode::Attack);

    int finished = 0;
    view.OnRiderFinished.Add(view, [&] { ++finished; });
    Player().Team.PilotA->BikeController()->RacingVehicle().OnFinishRace();
    EXPECT_EQ(finished, 1);
    EXPECT_TRUE(isLit("Finished"));
}

TEST_F(RacePilotViewTest, AnAttackComesOnlyWhenItIsAskedForAndNeverUnderAFlag) {
    using enum PaceMode;
    constexpr float LongerThanAnAttack = 7;  // s
    RacePilotView& view = ShowPanel();
    RacePaceVehicle& rider = Player().Team.PilotA->BikeController()->RacePaceVehicle();
    const auto pace = [&] { return rider.Strategy.CurrentMode(); };
    const auto tap = [&] {
        view.GetObject().Find("Controls/Attack")->Get<RaceAttackButton>()->HandleClick();
    };
    const auto isReady = [&] { return view.GetObject().Find("Controls/Attack/Ready")->IsActive(); };
    const auto rideUnderFlag = [&](bool isYellow) {
        // While the flag is out, PreviousMode is the pace he rode before it, so lifting the flag
        // gives him that back.
        rider.Strategy.SetMode(isYellow ? YellowFlag : rider.Strategy.PreviousMode(), true);
    };
    rider.Strategy.SetMode(Eco);
    tap();
    rider.DebugRefillStamina();
    Ride(1);
    EXPECT_EQ(pace(), Eco) << "he was too weak when he was asked";

    RaceYellowFlagManager::OnSectorYellowFlag.Raise(1, true);
    tap();
    EXPECT_EQ(pace(), Eco) << "a flag is out elsewhere";
    rideUnderFlag(true);
    RaceYellowFlagManager::OnSectorYellowFlag.Raise(1, false);
    // Two things forbid an attack: a flag raised for a sector and his own yellow pace. The sector
    // is clear again, so here the second alone keeps the button dark.
    EXPECT_FALSE(isReady()) << "his own is still out";
    tap();
    rideUnderFlag(false);
    EXPECT_TRUE(isReady());
    Ride(LongerThanAnAttack);
    // Had the refused tap been kept, he would have attacked after the flag and ended in Push, as
    // after the whole attack below.
    EXPECT_EQ(pace(), Eco) << "what was refused has an end";

    tap();
    EXPECT_EQ(pace(), Attack);
    rideUnderFlag(true);
    rideUnderFlag(false);
    Ride(LongerThanAnAttack);
    EXPECT_EQ(pace(), Eco) << "a flag broke it off";
    tap();
    Ride(LongerThanAnAttack);
    EXPECT_EQ(pace(), Push);
    EXPECT_TRUE(isReady()) << "it has cost him little";
}

TEST_F(RacePilotViewTest, WhoRestsForAnAttackSeesWhatThatCostsAndBrings) {
    RacePilotView& view = ShowPanel();
    // A reference to the label's own text, so it shows what the panel writes later.
    const std::string& text =
        view.GetObject().Find("Controls/Attack/Target")->Get<Engine::Label>()->Text;
    Vehicle::BikeControllerComponent& bike = *Player().Team.PilotA->BikeController();
    RacePaceVehicle& rider = bike.RacePaceVehicle();
    const auto showPlaces = [] { EventBus<PlacesShownEvent>::Raise({}); };
    bike.RacingVehicle().StartRacing();
    bike.RacingVehicle().UpdatePosition(4);
    showPlaces();
    rider.Strategy.SetMode(PaceMode::Eco);
    // He falls from 4 to 6, but the panel goes by the places that have been shown, and the event
    // for the new ones is still to come.
    bike.RacingVehicle().UpdatePosition(6);
    Ride(2);
    EXPECT_THAT(text, testing::Not(testing::HasSubstr("downward"))) << "his place still says 4";
    showPlaces();
    // That is 6 - 4 = 2 places lost since he began to save, then a plus and a number that does not
    // start with 0.
    EXPECT_THAT(text, testing::ContainsRegex("downward</font>2.*[+][1-9]"));
    rider.DebugRefillStamina();
    Frame();
    EXPECT_EQ(text, "") << "he can attack, and nobody is in front";
}

TEST_F(RacePilotViewTest, EachWordAboutHisStrengthHasItsOwnTime) {
    RacePilotView& view = ShowPanel();
    const auto& notice = *view.GetObject().Find("Notices/Strength")->Get<Engine::CanvasGroup>();
    view.GetObject().Find("Controls/Attack")->Get<RaceAttackButton>()->HandleClick();
    Ride(2);
    Player().Team.PilotA->BikeController()->RacePaceVehicle().OnExhausted.Raise();
    TakeProblems();  // no sound service has been started
    Ride(6);
    // The first word is 8 s old here and the second 6 s. A clock that the second did not start
    // anew would have hidden it by now.
    EXPECT_EQ(notice.Opacity, 1) << "the first word's time was up";
    Ride(3);
    EXPECT_EQ(notice.Opacity, 0);
}

TEST_F(RacePilotViewTest, WhoIsHomeTellsHowTheTeamStandsNow) {
    Engine::Object& screen = Build(R"({ "Canvas": {}, "children": [
        { "name": "A", "use": "race/RiderPanel" },
        { "name": "B", "use": "race/RiderPanel", "RacePilotView": { "Pilot": "PILOT_B" } } ] })");
    for (const char* view : {"A", "B"})
        screen.Find(view)->Get<RacePilotView>()->Load();
    // Both are references and follow the plates as they are repainted, while leads below is a copy
    // of the colour after the first finish.
    const Engine::Color& plateA = screen.Find("A/Finished")->Get<Engine::Graphic>()->Color;
    const Engine::Color& plateB = screen.Find("B/Finished")->Get<Engine::Graphic>()->Color;
    const auto finish = [](const Engine::Share<Pilot>& rider) {
        rider->BikeController()->RacingVehicle().OnFinishRace();
    };
    finish(Player().Team.PilotA);
    const Engine::Color leads = plateA;
    finish(Rival().Team.PilotA);
    finish(Rival().Team.PilotB);
    finish(Player().Team.PilotB);
    // A has been home since the first finish, yet his plate must still change with the team's
    // result, and both panels must say the same.
    EXPECT_EQ(plateA, plateB);
    EXPECT_NE(plateA, leads) << "first and fourth lose against second and third";
}

}  // namespace
}  // namespace Orvane::Race::UI
