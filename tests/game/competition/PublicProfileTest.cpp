#include "game/competition/leagues/PublicProfile.h"

#include "engine/base/Random.h"
#include "engine/base/TaskLoop.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/local/Crowd.h"
#include "game/cards/PlayerTest.h"
#include "game/cards/Team.h"
#include "game/cards/TeamImageDatabase.h"
#include "game/competition/crowd/CrowdFactory.h"
#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/core/text/OthersName.h"
#include "game/services/balancing/BalancingData.h"

namespace Orvane::League {
namespace {

using Engine::Random;
using Engine::Task;
using namespace Engine::Cloud;

/// Answers with one player's records, whoever is asked for.
class SpoiltStore : public IPlayerData {
public:
    Engine::Cloud::Items Present;

    Task<> Save(Write) override { return {}; }
    Task<Engine::Cloud::Items> Load(std::vector<std::string>, Access) override { return Answer(); }
    Task<Engine::Cloud::Items> LoadAll(Access) override { return Answer(); }
    Task<Engine::Cloud::Items> LoadOfPlayer(std::string, std::vector<std::string>) override {
        return Answer();
    }
    Task<Engine::Cloud::Items> LoadAllOfPlayer(std::string) override { return Answer(); }
    Task<> DeleteKey(std::string) override { return {}; }
    Task<> DeleteAll(Access) override { return {}; }
    Task<std::vector<FoundPlayer>> FindPlayers(PlayerQuery) override {
        co_return std::vector<FoundPlayer>();
    }

private:
    Task<Engine::Cloud::Items> Answer() { co_return Present; }
};

/// As somebody might write it who wants to do harm, or a game that broke off.
std::string Spoilt(std::string json, Random& random) {
    static const std::string pieces[] = {"null",   "-1",         "99999999999", "\"x\"",
                                         "[]",     "{}",         "1e300",       "32767",
                                         "-32768", "\"<b>\\n\"", "65535",       "4294967295"};
    switch (random.Integer(0, 4)) {
        case 0:
            return json.substr(0, static_cast<std::size_t>(random.Integer(0, std::ssize(json))));
        case 1:  // a name without end
            return json + std::string(10'000, 'x');
        default: {
            // Another value in place of one of the numbers.
            const auto start = static_cast<std::size_t>(random.Integer(0, std::ssize(json)));
            const std::size_t first = json.find_first_of("-0123456789", start);
            if (first == std::string::npos) return json;
            const std::size_t last = json.find_first_not_of("-0123456789.", first);
            const auto& piece = pieces[random.Integer(0, std::ssize(pieces))];
            return json.replace(first, last - first, piece);
        }
    }
}

class PublicProfileTest : public PlayerTest {
protected:
    template <class T>
    static T Wait(Task<T> task) {
        return Engine::TaskLoop::Main().RunUntilDone(std::move(task));
    }
};

TEST_F(PublicProfileTest, SpoiltRecordsShowWhatCanBeReadOfThem) {
    BalancingData::LoadRemoteData();
    Service::ServiceLocator::Current().RegisterOrReplace<AssetLoading::IAssetLoadingService>(
        Engine::MakeShare<AssetLoading::CachedAssetLoadingService>());
    Wait(TeamImageDatabase::InitializeAsync());
    const auto records = Engine::MakeShare<SpoiltStore>();
    Backend::Current().PlayerData = records;

    Random random(7);
    int readable = 0;
    for (const CrowdPlayer& player : Crowd::CrowdFactory::Make({.Players = 1000})) {
        for (const auto& [key, json] : player.Public)
            records->Present.Set(key,
                                 Item(random.Integer(0, 3) == 0 ? json : Spoilt(json, random)));
        const PublicProfile profile = Wait(PublicProfile::OfOther(player.PlayerId));
        if (profile.Player) {
            EXPECT_LE(OthersName(profile.Player->Name).size(), 64);
            EXPECT_NO_THROW(profile.Player->GetCountryFlagSprite());
        }
        if (profile.Series) {
            EXPECT_GE(profile.Series->GetTotalTrophies(), 0);
            EXPECT_GE(profile.Series->GetMostAdvancedSerieID(), 1);
        }
        if (profile.LineUp) {
            EXPECT_LE(Teams::Team(*profile.LineUp).GetScore(), 5000);
        }
        readable += profile.Player && profile.Series && profile.LineUp;
    }
    EXPECT_GT(readable, 50);
    TakeProblems();
}

}  // namespace
}  // namespace Orvane::League
