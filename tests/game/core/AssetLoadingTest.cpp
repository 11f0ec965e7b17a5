/*
 * Tests the caching asset service with a made-up kind of asset whose loader counts its runs.
 * Requests by address and by reference have to end in the same object, read once and held by the
 * service until it is disposed of. Requests that can't be met give an empty share and one log
 * message each.
 */
#include "game/core/assets/CachedAssetLoadingService.h"

#include <gmock/gmock.h>

#include "engine/base/Files.h"
#include "engine/base/TaskLoop.h"
#include "game/core/service/ServiceLocator.h"
#include "support/EngineTest.h"

namespace Orvane::AssetLoading {
namespace {

using Engine::Assets;
using Engine::Share;
using testing::ElementsAre;

class Badge : public Engine::Asset {
public:
    static constexpr std::string_view Kind = "Badge";
};
// Has no loader of its own; it's only asked for in place of a Badge, to meet an asset of the wrong
// type.
class Flag : public Engine::Asset {
public:
    static constexpr std::string_view Kind = "Flag";
};

// Counts the runs of the loader. It is shared by all tests in the process, so the fixture sets it
// back to 0.
int reads = 0;
// Set while the program starts, so the kind is known before the first test runs.
const bool isRegistered = Assets::Register("Badge", [](const std::filesystem::path&) {
    ++reads;
    return Assets::Finish([] { return Share<Engine::Asset>(new Badge()); });
});

class AssetLoadingTest : public Engine::EngineTest {
protected:
    AssetLoadingTest() {
        const std::filesystem::path content = Engine::Application::Options().ContentFolder;
        Engine::Files::Write(content / "Rare.txt", "");
        Engine::Files::Write(content / "Rare.txt.asset", R"({ "Kind": "Badge" })");
        std::vector<std::string> problems;
        // The index knows only what was there when it was scanned, so the files are written first.
        Assets::Open(Engine::AssetIndex::Scan(content, problems));
        reads = 0;
        Service::ServiceLocator::Current().RegisterOrReplace<IAssetLoadingService>(
            Engine::MakeShare<CachedAssetLoadingService>());
        Loading = Service::ServiceLocator::Current().Get<IAssetLoadingService>();
    }
    template <class T>
    Share<T> Get(const std::string& address) {
        // Drives the main task loop until the request is done, for tests that don't care about
        // frames.
        return Engine::TaskLoop::Main().RunUntilDone(Loading->GetOrLoadAssetAsync<T>(address));
    }
    Share<IAssetLoadingService> Loading;
};

TEST_F(AssetLoadingTest, LoadsOnceAndKeepsUntilUnloaded) {
    Frame();  // lets go of what earlier scenes drew last
    // Counted after the frame above; otherwise leftovers that go away later would spoil the
    // comparison at the end.
    const std::size_t before = Assets::CountLoaded();
    const auto first = Loading->GetOrLoadAssetAsync<Badge>("Rare");
    // Asked before a frame has passed, so the first request may still be under way: the second has
    // to join it and not read again.
    const auto second = Loading->GetOrLoadAssetAsync(Engine::AssetRef<Badge>("Rare"));
    Frame();
    EXPECT_EQ(first.Result(), second.Result());
    EXPECT_TRUE(Get<Badge>("Rare"));
    EXPECT_FALSE(Get<Flag>("Rare"));  // what is there has another type: no further try
    EXPECT_EQ(reads, 1);
    EXPECT_EQ(first.Result()->Address(), "Rare");
    // Disposing of the services must drop the cache's own share, which the count of shares below
    // would reveal.
    Engine::TaskLoop::Main().RunUntilDone(Service::ServiceLocator::Current().Dispose());
    EXPECT_EQ(first.Result()->Shares(), 3u);  // held by the two results and this one alone
    // The one asset more is the badge, kept loaded by the results still held here.
    EXPECT_EQ(Assets::CountLoaded(), before + 1);
}

TEST_F(AssetLoadingTest, WhatCantBeHadIsLoggedAndReadsAsNone) {
    EXPECT_FALSE(Get<Badge>(""));
    // Result is read without running the loop: with no address the task is finished when it is
    // returned.
    EXPECT_FALSE(Loading->GetOrLoadAssetAsync(Engine::AssetRef<Badge>()).Result());
    EXPECT_FALSE(Get<Badge>("Unknown"));
    Loading->UnloadAsset("Unknown");
    // The exact list shows that each of the four calls logs once, in the order made.
    EXPECT_THAT(TakeProblems(),
                ElementsAre("[ASSET LOADING SERVICE] Address is null or empty.",
                            "[ASSET LOADING SERVICE] AssetReference is null.",
                            "[ASSET LOADING SERVICE] Failed to load asset: Unknown (address)\n"
                            "there is no asset \"Unknown\"",
                            "[ASSET LOADING SERVICE] Asset not found for unloading: Unknown"));
}

}  // namespace
}  // namespace Orvane::AssetLoading
