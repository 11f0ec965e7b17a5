#include "../race/DuelTest.h"
#include "engine/ui/Canvas.h"
#include "game/race/model/RacePaceVehicle.h"
#include "game/race_presentation/hud/RacePilotView.h"
#include "game/race_presentation/hud/StaminaParts.h"

namespace Orvane::Race::UI {
namespace {

TEST(StaminaPartsTest, TheBarIsSplitWhereAttacksBegin) {
    struct Case {
        float Stamina, Threshold, Base, Attack;
    };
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

TEST_F(RacePilotViewTest, AnAttackThatIsAskedForTooEarlyFollows) {
    RacePilotView& view = ShowPanel();
    RacePaceVehicle& rider = Player().Team.PilotA->BikeController()->RacePaceVehicle();
    auto& attack = *view.GetObject().Find("Controls/Attack")->Get<RaceAttackButton>();
    const auto askTooEarly = [&](PaceMode pace) {
        rider.RefillStamina();
        rider.Strategy.SetMode(pace);
        Frame();
        attack.HandleClick();
        EXPECT_NE(rider.Strategy.CurrentMode(), PaceMode::Attack);
    };
    const auto rest = [&] {
        rider.DebugRefillStamina();
        Frame();
    };
    askTooEarly(PaceMode::Push);
    rest();
    EXPECT_NE(rider.Strategy.CurrentMode(), PaceMode::Attack) << "he was far from it";
    askTooEarly(PaceMode::Eco);
    view.ToggleAutoPilot();
    rest();
    EXPECT_NE(rider.Strategy.CurrentMode(), PaceMode::Attack) << "the computer leads him by now";
    askTooEarly(PaceMode::Eco);
    rest();
    EXPECT_EQ(rider.Strategy.CurrentMode(), PaceMode::Attack);
}

TEST_F(RacePilotViewTest, WhoIsHomeTellsHowTheTeamStandsNow) {
    Engine::Object& screen = Build(R"({ "Canvas": {}, "children": [
        { "name": "A", "use": "race/RiderPanel" },
        { "name": "B", "use": "race/RiderPanel", "RacePilotView": { "Pilot": "PILOT_B" } } ] })");
    for (const char* view : {"A", "B"})
        screen.Find(view)->Get<RacePilotView>()->Load();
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
    EXPECT_EQ(plateA, plateB);
    EXPECT_NE(plateA, leads) << "first and fourth lose against second and third";
}

}  // namespace
}  // namespace Orvane::Race::UI
