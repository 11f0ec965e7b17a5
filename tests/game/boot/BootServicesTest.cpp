/*
 * Checks that booting reports a service that is slow to register, yet goes on waiting until it is
 * done.
 */
#include "game/boot/BootServices.h"

#include "engine/base/Waits.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class SlowService : public Service::IService {
public:
    Task<> OnRegistered() override { co_await Delay(std::chrono::seconds(20)); }
};

using BootServicesTest = EngineTest;

TEST_F(BootServicesTest, ASlowServiceIsNamedAndWaitedFor) {
    BootServices services;
    services.Register<SlowService>(MakeShare<SlowService>());
    const Task<> all = services.AllRegistered();
    // One second short of the service's 20; the two seconds after that carry it past the end.
    FrameLoop::RunFor(19);
    EXPECT_FALSE(all.IsDone());
    FrameLoop::RunFor(2);
    EXPECT_TRUE(all.IsDone());
    const std::string who = "[InitialLoadingManager] Service ";
    // Two messages in all, so the warning isn't repeated every 5 seconds. The time-out is a
    // message too and doesn't end the wait, as the task was still open at 19 s.
    EXPECT_EQ(TakeProblems(),
              (std::vector{who + "SlowService is taking more than 5 seconds to register...",
                           who + "initialization timed out: SlowService"}));
    Service::ServiceLocator::Renew();
}

}  // namespace
}  // namespace Orvane
