/*
 * Registers two races with the auto runner and raises the events of two sessions, with a check
 * before each and one after both. The runner has to be running at the first two checks and stopped
 * after the third.
 */
#include "game/core/events/EventBus.h"
#include "game/race/events/RaceSessionStartedEvent.h"
#include "game/test_rides/autorun/AutoRunCheckEvent.h"
#include "game/test_rides/autorun/AutoRunnerService.h"
#include "support/GameTest.h"

namespace Orvane::Race {
namespace {

using AutoRunTest = GameTest;

TEST_F(AutoRunTest, ARunEndsAfterItsSessionsWhateverTheirKind) {
    const auto runner = Engine::MakeShare<AutoRunnerService>();
    Wait(runner->OnRegistered());
    runner->RegisterRaces(2);
    runner->StartAutoRunner();
    for (const std::uint32_t serie : {1u, 0u}) {  // a duel, and a part of a weekend
        EventBus<AutoRunCheckEvent>::Raise();
        EXPECT_TRUE(runner->IsRunning());
        EventBus<RaceSessionStartedEvent>::Raise({.Signature = {.SerieID = serie}});
    }
    // IsRunning isn't asked between the last start and this check, so the test leaves open which
    // of the two ends the run.
    EventBus<AutoRunCheckEvent>::Raise();
    EXPECT_FALSE(runner->IsRunning());
    Wait(runner->OnUnregistered());
}

}  // namespace
}  // namespace Orvane::Race
