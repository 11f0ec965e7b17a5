/*
 * Checks the remote data service against the local cloud backend. A value given to Publish()
 * doesn't reach the service by itself: it takes a fetch, either the one within OnRegistered() or a
 * later FetchConfigsAsync(). The tests therefore publish, wait for a fetch and read, or leave the
 * fetch out to see the older answer.
 */
#include "game/services/remote/CloudRemoteDataService.h"

#include "game/core/service/ServiceLocator.h"
#include "game/saving/FileSavingService.h"
#include "support/CloudTest.h"

namespace Orvane {
namespace {

using namespace Engine;

// The description makes the member names known, so that the keys of a table can be matched with
// them. The values given here are what a table without the key leaves in place.
struct Circuit {
    int Laps = 3;
    std::string Name = "Harrowfell";
    BOOST_DESCRIBE_CLASS(Circuit, (), (Laps, Name), (), ())
};

class CloudRemoteDataTest : public Cloud::CloudTest, public Owner {
protected:
    CloudRemoteDataTest() {
        // _remote is built before this body runs, so the settings are ready for its OnRegistered()
        // but not for its constructor.
        const auto settings = MakeShare<LocalSave::FileSavingService>();
        Service::ServiceLocator::Current().RegisterOrReplace<LocalSave::ISaveLoadService>(settings);
        settings->Load();
        TakeProblems();  // there are none yet
    }

    static void Publish(const std::string& key, std::string_view text) {
        Cloud::LocalBackend::Current().Publish(key, text);
    }

    Share<CloudRemoteDataService> _remote = MakeShare<CloudRemoteDataService>();
};

TEST_F(CloudRemoteDataTest, ValuesAreThoseOfTheLastFetch) {
    Publish("LAPS", "3");
    // Published but not yet fetched, so the three reads give their fallbacks, with one problem
    // among them.
    EXPECT_EQ(_remote->GetInt("LAPS", 7), 7);
    EXPECT_EQ(_remote->Get<int>("LAPS", 7), 7);
    EXPECT_EQ(_remote->GetJson("LAPS", "[]"), "[]");
    EXPECT_EQ(TakeProblems().size(), 1u);

    Wait(_remote->OnRegistered());
    Publish("LAPS", "4");
    // The 4 is in the cloud, but the service still holds the 3 of its last fetch.
    EXPECT_EQ(_remote->GetInt("LAPS", 7), 3);
    EXPECT_EQ(_remote->Get<int>("LAPS", 7), 3);
    EXPECT_EQ(_remote->GetInt("TURNS", 7), 7);
    // After a fetch a missing key gives nothing here although a 7 was passed, while GetInt()
    // returns the 7. Before the first fetch both returned it.
    EXPECT_EQ(_remote->Get<int>("TURNS", 7), std::nullopt);
    EXPECT_EQ(TakeProblems().size(), 1u) << "the log doesn't name what is missing";
    Wait(_remote->FetchConfigsAsync());
    EXPECT_EQ(_remote->GetInt("LAPS", 7), 4);
}

TEST_F(CloudRemoteDataTest, AnImportedRecordKeepsWhatTheTableLacks) {
    Publish("CIRCUIT", R"({ "Laps": 5 })");
    Circuit circuit;
    _remote->ImportRecord("CIRCUIT", circuit);
    EXPECT_EQ(TakeProblems().size(), 1u) << "nothing is fetched yet";
    Wait(_remote->OnRegistered());
    _remote->ImportRecord("CIRCUIT", circuit);
    EXPECT_EQ(circuit.Laps, 5);
    EXPECT_EQ(circuit.Name, "Harrowfell");
}

TEST_F(CloudRemoteDataTest, WhoeverBuildsOnATableHearsOfItsSuccessor) {
    int seen = 0;
    // The handler reads the service itself, so a 3 shows that the new values are in place before
    // the event is raised.
    _remote->OnConfigsUpdated.Add(*this, [&] { seen = _remote->GetInt("LAPS", 0); });
    Publish("LAPS", "3");
    Wait(_remote->OnRegistered());
    Frame();
    Frame();
    EXPECT_EQ(seen, 3);
    // Once unregistered the service raises no more events: the fetch of the 4 leaves seen at 3.
    Wait(_remote->OnUnregistered());
    Publish("LAPS", "4");
    Wait(_remote->FetchConfigsAsync());
    Frame();
    Frame();
    EXPECT_EQ(seen, 3);
}

TEST_F(CloudRemoteDataTest, ABrokenTableIsTheReadersAffair) {
    Publish("LAPS", "{ three");
    // The fetch succeeds with the broken text; the error appears when somebody asks for it as a
    // number.
    Wait(_remote->OnRegistered());
    EXPECT_ANY_THROW(_remote->Get<int>("LAPS"));
}

}  // namespace
}  // namespace Orvane
