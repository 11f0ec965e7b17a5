/*
 * Checks friends, requests, blocks and presence between two players on separate devices that share
 * one store. What one of them does reaches the other while frames pass, so the tests act, call
 * Pass and then compare. Handlers add what a player hears to his News, and TakeNews returns and
 * empties it, so each comparison covers only what came since the last one. Counts shows the lists
 * the device itself holds, without asking the backend.
 */
#include <fmt/format.h>

#include <thread>

#include "engine/cloud/local/Database.h"
#include "engine/device/Device.h"
#include "support/CloudTest.h"

namespace Engine::Cloud {
namespace {

class FriendsTest : public CloudTest {
protected:
    struct Player {
        explicit Player(Backend device) : Device(std::move(device)) {
            Wait(Device.Friends->Initialise());
            // The handlers keep a pointer to this player, so he must not be moved once built. The
            // fixture therefore makes both players in place, as members.
            const auto hear = [this](const char* what) {
                return [this, what](const Relationship& other) {
                    News += std::string(what) + EnumName(other.Kind) + " ";
                };
            };
            Device.Friends->RelationshipAdded.Add(hear("+"));
            Device.Friends->RelationshipDeleted.Add(hear("-"));
            Device.Friends->PresenceUpdated.Add(
                [this](const Relationship& other) { News += EnumName(other.Availability) + " "; });
            Device.Friends->NewsStateChanged.Add(
                [this](NewsState state) { News += EnumName(state) + " "; });
        }
        std::string Id() const { return Device.Accounts->PlayerId(); }
        IFriends& Friends() const { return *Device.Friends; }
        /// "friends:incoming:outgoing:blocks"
        std::string Counts() const {
            const auto& known = *Device.Friends->Known();
            return fmt::format("{}:{}:{}:{}", known.Friends.size(), known.Incoming.size(),
                               known.Outgoing.size(), known.Blocks.size());
        }
        std::string TakeNews() { return std::exchange(News, ""); }

        Backend Device;
        std::string News;
    };

    void Pass(double seconds) {
        for (double passed = 0; passed < seconds; passed += Time::PhysicsStep) {
            Frame();
            // The frames advance the engine's time much faster than real time. This short real
            // pause lets work on other threads keep up.
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    }

    Player Ada{SignedIn("ada")};
    Player Ben{SignedIn("ben")};
};

TEST_F(FriendsTest, ARequestIsSeenAnsweredAndWithdrawnWithoutAsking) {
    // The blank and the line break around the id are ignored, as they easily come along when an id
    // is copied.
    EXPECT_EQ(Wait(Ada.Friends().AddFriend(" " + Ben.Id() + "\n")).Kind, RelationshipKind::Request);
    EXPECT_EQ(Ada.Counts(), "0:0:1:0");
    Pass(2.5);
    EXPECT_EQ(Ben.TakeNews(), "+Request ");
    EXPECT_EQ(Ben.Counts(), "0:1:0:0");
    EXPECT_EQ(Ada.TakeNews(), "") << "the player knows what he did";

    // Asking someone whose request is waiting accepts it, so there is no second request.
    EXPECT_EQ(Wait(Ben.Friends().AddFriend(Ada.Id())).Kind, RelationshipKind::Friend);
    Pass(2.5);
    // The friend is announced before the request goes, so a listener never sees the two without
    // any relation.
    EXPECT_EQ(Ada.TakeNews(), "+Friend -Request ");
    EXPECT_EQ(Ada.Counts(), "1:0:0:0");
    EXPECT_EQ(Ben.Counts(), "1:0:0:0");

    Wait(Ada.Friends().DeleteFriend(Ben.Id()));
    Wait(Ada.Friends().AddFriend(Ben.Id()));
    // The block also removes the request that had just come in, and lifting it later doesn't bring
    // the request back.
    Wait(Ben.Friends().AddBlock(Ada.Id()));
    EXPECT_EQ(Ben.Counts(), "0:0:0:1");
    // A block is not lifted by asking: the call returns the existing block.
    EXPECT_EQ(Wait(Ben.Friends().AddFriend(Ada.Id())).Kind, RelationshipKind::Block);
    Wait(Ben.Friends().DeleteBlock(Ada.Id()));
    EXPECT_EQ(Ben.Counts(), "0:0:0:0");
    EXPECT_EQ(ReasonOf(Ada.Friends().AddFriend("nobody")), "NotFound");
    EXPECT_EQ(ReasonOf(Ada.Friends().AddFriend(Ada.Id())), "Request");
}

TEST_F(FriendsTest, WhoeverFallsSilentIsOffline) {
    Wait(Ada.Friends().AddFriend(Ben.Id()));
    Wait(Ben.Friends().AddFriend(Ada.Id()));
    Pass(2.5);
    // Drops the news of becoming friends, so that only presence is compared from here on.
    Ada.TakeNews();
    Wait(Ben.Friends().SetPresence(Availability::Online, "{}"));
    Pass(2.5);
    EXPECT_EQ(Ada.TakeNews(), "Online ");
    Wait(Ben.Device.PlayerData->Save({{"WINS", "3"}}, Access::Public));
    Pass(2.5);
    EXPECT_EQ(Ada.TakeNews(), "Online ") << "his figures are other ones now";

    Database store(DataFolder::Path() / "Cloud/Store.db");
    // Changes the store directly, as if the last sign of life were long past, which spares the
    // test the wait.
    store.Run("UPDATE presences SET renewed = 0");
    Pass(2.5);
    EXPECT_EQ(Ada.TakeNews(), "Offline ");
    Wait(Ben.Friends().SetPresence(Availability::Invisible, "{}"));
    Pass(2.5);
    // To others, invisible looks the same as offline, so there is nothing new to tell.
    EXPECT_EQ(Ada.TakeNews(), "");
    Wait(Ada.Friends().AddBlock(Ben.Id()));
    EXPECT_EQ(Ada.Counts(), "0:0:0:1");
}

TEST_F(FriendsTest, ALostNetworkIsToldAndWhatWasMissedComesLater) {
    Engine::Device::Current().Network = Network::None;
    Pass(2.5);
    EXPECT_EQ(Ada.TakeNews(), "Unsynced ");
    Engine::Device::Current().Network = Network::Local;
    // Asked after the network is back but before Ada's device has caught up. The request must be
    // told before "Subscribed", which says that the lists are current again.
    Wait(Ben.Friends().AddFriend(Ada.Id()));
    Pass(2.5);
    EXPECT_EQ(Ada.TakeNews(), "+Request Subscribed ");
}

TEST_F(FriendsTest, ADeletedAccountTakesItsRelationsAlong) {
    Wait(Ada.Friends().AddFriend(Ben.Id()));
    Wait(Ben.Friends().AddFriend(Ada.Id()));
    Pass(2.5);
    Ada.TakeNews();
    Wait(Ben.Device.Accounts->DeleteAccount());
    Pass(2.5);
    EXPECT_EQ(Ada.TakeNews(), "-Friend ");
    EXPECT_EQ(Ada.Counts(), "0:0:0:0");
}

}  // namespace
}  // namespace Engine::Cloud
