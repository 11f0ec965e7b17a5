/*
 * Plays a whole small game twice in one process: a scene from files, services, a list of commands,
 * a countdown, an event and a database, then a reboot. The scene holds two independent flows, one
 * that waits 2 s and calls Announce and one that counts down 3 s and raises an event with a team's
 * name. Both write into a shared diary, whose order and words the test compares. Changing the
 * team's name between the two runs tells whether anything of the first game is still in use.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "engine/scene/Register.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/core/data/Database.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/Reboot.h"
#include "game/core/time/TimeResetUtils.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/services/remote/OfflineRemoteDataService.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using Service::ServiceLocator;
using testing::ElementsAre;

// The described members are what the rows of the file are matched with by name.
struct TeamData {
    std::uint16_t ID = 0;
    std::string Name;
    BOOST_DESCRIBE_CLASS(TeamData, (), (ID, Name), (), ())
};
class TeamDatabase : public Database<TeamData, TeamDatabase> {
    // The same name as that of the file below resources.
    std::string_view Key() const override { return "TEAMS"; }
};

struct LightsOutEvent {
    std::string Team;
};

// Global because the engine creates Starter from the scene text, so the test can't hand it a list.
std::vector<std::string> diary;

/// Starts a small game as the real one starts: an empty registry, services, then its flow.
class Starter : public Component {
public:
    void OnStarted() override {
        // The old registry and the objects of the last game must go before anything is registered,
        // or the new service would go with them.
        ServiceLocator::Renew();
        OneGame::End();
        ServiceLocator::Current().RegisterOrReplace<IRemoteDataService>(
            MakeShare<OfflineRemoteDataService>());
        // The component owns the registration, so the listener leaves the bus together with its
        // scene.
        EventBus<LightsOutEvent>::Register(*this, &Starter::OnLightsOut);
        const auto lights = MakeShare<Timer::CountdownTimer>(*this, 3.0f);
        lights->OnTimerStop.Add(*this, &Starter::PutLightsOut);
        lights->Start();
    }
    void Announce() { diary.push_back("announced"); }

private:
    void PutLightsOut() {
        // The row is looked up when the countdown ends, not when the game starts.
        EventBus<LightsOutEvent>::Raise({TeamDatabase::GetInstance()->GetDataByID(7)->Name});
    }
    void OnLightsOut(const LightsOutEvent& event) { diary.push_back("off goes " + event.Team); }

    BOOST_DESCRIBE_CLASS(Starter, (Component), (Announce), (), ())
};
REGISTER_COMPONENT(Starter);

class JourneyTest : public EngineTest {
protected:
    JourneyTest() {
        diary.clear();
        Write("scenes/First.json", R"json({ "name": "First", "Starter": {},
            "CommandSequencer": { "ExecuteAtStart": true, "ExecuteAtAsync": true,
                                  "ExecuteAndAwait": true, "Commands": ["Wait", "Call"] },
            "children": [ { "name": "Wait", "WaitCommand": { "WaitTime": 2 } },
                          { "name": "Call", "EventCommand": {},
                            "on": { "EventCommand.Executed": "/Starter.Announce" } } ] })json");
        Write("resources/TEAMS.json", R"([{ "ID": 7, "Name": "Larkspire" }])");
        Scenes::SetStartOrder({"First"});
    }
    ~JourneyTest() override { OneGame::End(); }

    // Scans the whole content again after each write, so that the assets know of the new text
    // before a scene asks for it.
    static void Write(const std::string& file, const std::string& text) {
        const std::filesystem::path content = Application::Options().ContentFolder;
        Files::CreateFolder((content / file).parent_path());
        Files::Write(content / file, text);
        std::vector<std::string> problems;
        Assets::Open(AssetIndex::Scan(content, problems));
    }
};

TEST_F(JourneyTest, AGameStartsRunsByTheClockAndRebootsInPlace) {
    Scenes::Load(0);
    // At 2.5 s the wait of 2 s is over and the countdown of 3 s is not. One second later both are.
    FrameLoop::RunFor(2.5);
    EXPECT_THAT(diary, ElementsAre("announced"));
    FrameLoop::RunFor(1);
    EXPECT_THAT(diary, ElementsAre("announced", "off goes Larkspire"));
    EXPECT_FALSE(
        TimeReset::Utils::IsResetDue(DateTime::UtcNow(), TimeReset::Utils::TimeResetType::Daily));

    // The next game has services, rows and listeners of its own, and nothing of the last one.
    Write("resources/TEAMS.json", R"([{ "ID": 7, "Name": "Emberline" }])");
    // Holding the old service keeps its address in use, so the new one can't be mistaken for it in
    // the comparison below.
    const auto before = ServiceLocator::Current().Get<IRemoteDataService>();
    diary.clear();
    const Task<> reboot = Service::Reboot(Service::PendingSaves::Flush);
    // The second game needs 3 s for its countdown, which leaves half a second for the reboot
    // itself.
    FrameLoop::RunFor(3.5);
    EXPECT_TRUE(reboot.IsDone());
    EXPECT_NE(ServiceLocator::Current().Get<IRemoteDataService>(), before);
    EXPECT_EQ(EventBus<LightsOutEvent>::CountListeners(), 1u);
    EXPECT_THAT(diary, ElementsAre("announced", "off goes Emberline"));
}

}  // namespace
}  // namespace Orvane
