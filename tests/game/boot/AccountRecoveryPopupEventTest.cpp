/*
 * Pins the numbers of the countries and checks that a recovery question is answered once, through
 * a shared object that travels with the event.
 */
#include "game/boot/auth/AccountRecoveryPopupEvent.h"

#include <gtest/gtest.h>

#include "engine/base/Reflection.h"
#include "game/core/events/EventBus.h"

namespace Orvane {
namespace {

// Its numbers stand in stored records.
TEST(Country, KeepsItsNumbers) {
    // An entry put in before United_States would shift both names below, and one added at the end
    // changes the count.
    EXPECT_EQ(Engine::EnumEntries<Country>().size(), 54u);
    EXPECT_EQ(Engine::ParseEnum<Country>("United_States"), Country(39));
    EXPECT_EQ(Engine::EnumName(Country(53)), "MYANMAR");
}

TEST(AccountRecoveryPopupEvent, TheFirstAnswerCounts) {
    const auto answer = Engine::MakeShare<AccountChoice>();
    Engine::Subscription popup;
    struct : Engine::Owner {
    } listener;
    popup = EventBus<AccountRecoveryPopupEvent>::Register(
        listener, [](const AccountRecoveryPopupEvent& found) {
            found.Answer->Completion.Settle(found.TeamName == "Ada's");
            // The second answer must neither replace the first nor fail.
            found.Answer->Completion.Settle(false);
        });
    // Raise calls the listener before it returns, so the result can be read on the next line.
    EventBus<AccountRecoveryPopupEvent>::Raise({.TeamName = "Ada's", .Answer = answer});
    EXPECT_TRUE(answer->Completion.Task().Result());
}

}  // namespace
}  // namespace Orvane
