/*
 * Checks the life of services in the registry: how they begin, end, are replaced and fail, and how
 * a reboot gets through all of that. The test services write into a shared diary, so the order of
 * beginnings and endings can be compared as a list. Their endings can be immediate, late, failing
 * or practically endless, which separates the calls that wait for an ending from those that don't.
 * Renewing the registry separates the cases from each other, and the diary is cleared after it
 * because endings write there too.
 */
#include "game/core/service/ServiceLocator.h"

#include <gmock/gmock.h>

#include "engine/base/Files.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/core/service/Reboot.h"
#include "game/saving/OfflineProfileService.h"
#include "support/EngineTest.h"

namespace Orvane::Service {
namespace {

using namespace std::chrono_literals;
using Engine::MakeShare;
using Engine::Share;
using Engine::Task;
using testing::ElementsAre;
using testing::HasSubstr;

std::vector<std::string> diary;

class IRadio : public IService {
public:
    virtual std::string Name() const = 0;
};
class IClock : public IService {};

enum class Ending { AtOnce, Late, Failing, Never };

// Both interfaces derive from IService on their own, and the one pair of overrides below serves
// both.
class Radio : public IRadio, public IClock {
public:
    explicit Radio(std::string name, Ending ending = Ending::AtOnce)
        : _name(std::move(name)), _ending(ending) {}
    std::string Name() const override { return _name; }
    Task<> OnRegistered() override {
        diary.push_back(_name + " begins");
        return {};
    }
    Task<> OnUnregistered() override {
        diary.push_back(_name + " ends");
        // Without a wait the ending is over before the call returns. A late one takes 100 ms, a
        // failing one throws after the same time, and an hour is longer than any test runs.
        if (_ending == Ending::AtOnce) co_return;
        co_await Engine::Delay(_ending == Ending::Never ? 1h : 100ms);
        if (_ending == Ending::Failing) throw Engine::Error("no signal");
        diary.push_back(_name + " has ended");
    }

private:
    std::string _name;
    Ending _ending;
};

class RadioOnStage : public Engine::Component, public IRadio {
public:
    std::string Name() const override { return GetObject().Name(); }

private:
    BOOST_DESCRIBE_CLASS(RadioOnStage, (Component), (), (), ())
};
REGISTER_COMPONENT(RadioOnStage);

class ServiceLocatorTest : public Engine::EngineTest {
protected:
    ServiceLocatorTest() {
        ServiceLocator::Renew();
        diary.clear();
    }
    // Runs the loop until the task is done and passes its error on, which the tests for failures
    // rely on.
    void Wait(Task<> task) { Engine::TaskLoop::Main().RunUntilDone(std::move(task)); }
    ServiceLocator& Services() { return ServiceLocator::Current(); }
};

TEST_F(ServiceLocatorTest, AMissingServiceIsAWarningAndUnregisteringItFails) {
    EXPECT_FALSE(Services().Get<IRadio>());
    EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("IRadio is not registered or is of a")));
    // Asking for a missing service gives nothing and a warning, but unregistering it is an error.
    EXPECT_THROW(Wait(Services().Unregister<IRadio>()), Engine::Error);
}

TEST_F(ServiceLocatorTest, AReplacementWaitsForTheEndOfTheOldOne) {
    Wait(Services().RegisterOrReplaceAsync<IRadio>(MakeShare<Radio>("old", Ending::Late)));
    Wait(Services().RegisterOrReplaceAsync<IRadio>(MakeShare<Radio>("new")));
    // The new service begins only after the old one has ended completely.
    EXPECT_THAT(diary, ElementsAre("old begins", "old ends", "old has ended", "new begins"));
    EXPECT_EQ(Services().Get<IRadio>()->Name(), "new");
}

TEST_F(ServiceLocatorTest, ALateEndLeavesTheServiceThatCameWithoutWaiting) {
    Services().RegisterOrReplace<IRadio>(MakeShare<Radio>("old", Ending::Late));
    Services().RegisterOrReplace<IRadio>(MakeShare<Radio>("new"));
    // Without waiting, the new service begins while the old one is still ending.
    EXPECT_THAT(diary, ElementsAre("old begins", "old ends", "new begins"));
    // Longer than the 100 ms of the old ending, which must not remove the service that has its
    // place by now.
    Engine::FrameLoop::RunFor(0.2);
    EXPECT_EQ(diary.back(), "old has ended");
    EXPECT_EQ(Services().Get<IRadio>()->Name(), "new");
}

TEST_F(ServiceLocatorTest, AServiceThatFailsToEndKeepsItsPlace) {
    Services().RegisterOrReplace<IRadio>(MakeShare<Radio>("old", Ending::Failing));
    const Share<Radio> other = MakeShare<Radio>("other", Ending::Late);
    Services().RegisterOrReplace<IClock>(other);
    // The old service can't end, so the new one neither begins nor takes its place.
    EXPECT_THROW(Wait(Services().RegisterOrReplaceAsync<IRadio>(MakeShare<Radio>("new"))),
                 Engine::Error);
    EXPECT_THROW(Services().UnregisterAll(), Engine::Error);
    EXPECT_THROW(Wait(Services().Dispose()), Engine::Error);
    // A failure of one service doesn't keep Dispose from waiting for the ending of the other.
    EXPECT_EQ(diary.back(), "other has ended");
    EXPECT_EQ(Services().Get<IRadio>()->Name(), "old");
    EXPECT_TRUE(Services().Has<IClock>());

    // The next registry begins all the same, also from within a task.
    const auto boot = []() -> Task<> {
        // Makes the rest run from the loop, inside a resumed task, which is the situation to be
        // tested.
        co_await Engine::NextFrame();
        ServiceLocator::Renew();
    };
    boot().Forget();
    Frame();
    EXPECT_FALSE(Services().Has<IRadio>());
    // Renewing reports the failed ending as a problem where the calls above threw it.
    EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("no signal")));
}

TEST_F(ServiceLocatorTest, OneObjectMayServeUnderTwoInterfaces) {
    const Share<Radio> radio = MakeShare<Radio>("radio");
    Services().RegisterOrReplace<IRadio>(radio);
    Services().RegisterOrReplace<IClock>(radio);
    Wait(Services().Dispose());
    // The object begins and ends once for each interface that it is registered under.
    EXPECT_THAT(diary, ElementsAre("radio begins", "radio begins", "radio ends", "radio ends"));
    EXPECT_EQ(radio->Shares(), 1u);
}

TEST_F(ServiceLocatorTest, ASceneComponentMayServeAndOutlivesItsScene) {
    Engine::Object& stage = Build(R"({ "name": "Stage", "RadioOnStage": {} })");
    Services().RegisterOrReplace<IRadio>(Share<IRadio>(stage.Get<RadioOnStage>()));
    const Engine::Ref<IRadio> reference(stage.Get<IRadio>());
    EXPECT_EQ(reference->Name(), "Stage");
    stage.Destroy();
    // Plain references see the destruction at once, while the registry's share keeps the component
    // and its object usable. Name still reads from that object after three more frames.
    EXPECT_FALSE(reference);
    for (int i = 0; i < 3; ++i)
        Frame();
    EXPECT_EQ(Services().Get<IRadio>()->Name(), "Stage");
}

class Store : public GameStateSystem::OfflineProfileService {
public:
    explicit Store(Ending ending) : _ending(ending) {}
    // As a coroutine, this puts its error into the task that it returns.
    Task<> ForceSave() override {
        diary.push_back("saves");
        if (_ending == Ending::Never) co_await Engine::Delay(1h);
        if (_ending == Ending::Failing) throw Engine::Error("the disk is full");
    }
    // Not a coroutine: the error leaves the call itself, before there is any task. The reboot has
    // to cope with both ways of failing.
    Task<> OnUnregistered() override {
        diary.push_back("ends");
        if (_ending == Ending::Failing) throw Engine::Error("no signal");
        return {};
    }

private:
    Ending _ending;
};

TEST_F(ServiceLocatorTest, ARebootOpensTheFirstSceneWhateverFails) {
    const std::filesystem::path content = Engine::Application::Options().ContentFolder;
    Engine::Files::CreateFolder(content / "scenes");
    Engine::Files::Write(content / "scenes" / "First.json", R"({ "name": "First" })");
    Engine::Files::Write(content / "scenes.json", R"(["First"])");
    // The engine must start again to take up the scene list just written.
    Restart(content);
    const struct {
        const char* Name;
        Ending Service;
        PendingSaves Saves;
        std::vector<std::string> Diary;
        std::size_t Problems;
    } cases[] = {
        {"all is well", Ending::AtOnce, PendingSaves::Flush, {"saves", "ends"}, 0},
        {"saves are dropped", Ending::AtOnce, PendingSaves::Drop, {"ends"}, 0},
        {"saving takes for ever", Ending::Never, PendingSaves::Flush, {"saves", "ends"}, 1},
        {"all fails", Ending::Failing, PendingSaves::Flush, {"saves", "ends", "ends"}, 3},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        ServiceLocator::Renew();
        diary.clear();
        Services().RegisterOrReplace<GameStateSystem::IProfileService>(MakeShare<Store>(c.Service));
        // Each case opens a scene of the same name, so only the id shows that it was opened anew.
        const std::uint64_t before = Engine::Scenes::Active().Id();
        const Task<> reboot = Reboot(c.Saves);
        // One "saves" in the diary proves that the second call did not start a reboot of its own.
        Reboot(c.Saves).Forget();  // joins the first
        // The limit turns a reboot that waits for the endless save into a failed test instead of
        // one that hangs.
        for (int i = 0; i < 300 && !reboot.IsDone(); ++i)
            Frame();
        EXPECT_TRUE(reboot.IsDone());
        EXPECT_EQ(Engine::Scenes::Active().Name(), "First");
        EXPECT_NE(Engine::Scenes::Active().Id(), before);
        // Ends what the reboot has left registered, so that the diary and the problems are
        // complete before they are compared.
        ServiceLocator::Renew();
        EXPECT_EQ(diary, c.Diary);
        EXPECT_EQ(TakeProblems().size(), c.Problems);
    }
}

}  // namespace
}  // namespace Orvane::Service
