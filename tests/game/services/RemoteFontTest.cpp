/*
 * Checks the service that downloads the font of a language, keeps it in CachedFonts and loads it
 * from there. A fake client takes the place of the network and notes the addresses it is asked
 * for, so the tests can tell a download from a font that was at hand. Addresses come from
 * settings.json or from RegisterFontUrl().
 */
#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/TaskLoop.h"
#include "engine/base/Waits.h"
#include "engine/cloud/IHttpClient.h"
#include "game/services/fonts/RemoteFontDownloadService.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

struct FakeDepot : Cloud::IHttpClient {
    Task<std::string> Get(std::string address, CancellationToken,
                          std::chrono::milliseconds) override {
        Asked.push_back(std::move(address));
        // Holds the answer back for a frame, so that a second request for the same font can arrive
        // while the first is open.
        co_await NextFrame();
        if (IsDown) throw Error("no answer");
        // Any address yields this installed font, so the machine that runs the tests needs it at
        // this path.
        co_return Files::Read("/usr/share/fonts/truetype/noto/NotoSansThai-Regular.ttf");
    }
    std::vector<std::string> Asked;
    bool IsDown = false;
};

class RemoteFontTest : public EngineTest {
protected:
    // _fonts is built before this body runs, so the fake client and the addresses are there for
    // its first request, but not for its constructor.
    RemoteFontTest() {
        Cloud::IHttpClient::Current() = _depot;
        Files::Write(DataFolder::Path() / "settings.json",
                     R"({ "ArabicFontAddress": "depot/ar", "KoreanFontAddress": "depot/ko" })");
    }
    bool Ensure(const char* language) {
        return TaskLoop::Main().RunUntilDone(_fonts->EnsureFontDownloadedAndLoadedAsync(language));
    }

    Share<FakeDepot> _depot = MakeShare<FakeDepot>();
    Share<RemoteFontDownloadService> _fonts = MakeShare<RemoteFontDownloadService>();
};

TEST_F(RemoteFontTest, AFontIsDownloadedOnceAndKept) {
    _depot->IsDown = true;
    EXPECT_FALSE(Ensure("ar"));
    EXPECT_EQ(TakeProblems().size(), 2u);
    _depot->IsDown = false;
    // Not waited for, so the Ensure() below meets a download that is still running and has to
    // share it.
    const Task<bool> first = _fonts->EnsureFontDownloadedAndLoadedAsync("ar");
    EXPECT_TRUE(Ensure("ar"));
    EXPECT_TRUE(first.Result());
    EXPECT_TRUE(Ensure("ar"));
    // One entry for the failed attempt and one for the download that three requests shared.
    EXPECT_EQ(_depot->Asked, std::vector<std::string>(2, "depot/ar"));
    EXPECT_TRUE(Files::Exists(DataFolder::Path() / "CachedFonts/ar.ttf"));
    const Font* const font = _fonts->GetLoadedFontAsset("ar");
    ASSERT_TRUE(font);
    // Another name for the same font: it gives the same object and asks for nothing.
    EXPECT_TRUE(Ensure("NotoNaskhArabic"));
    EXPECT_EQ(_fonts->GetLoadedFontAsset("NotoNaskhArabic"), font);
    EXPECT_EQ(_depot->Asked.size(), 2u);
}

TEST_F(RemoteFontTest, ABrokenFileIsReplacedAndWhatHasNoAddressIsLeftAlone) {
    Files::CreateFolder(DataFolder::Path() / "CachedFonts");
    // An empty file in the cache can't be loaded; it is reported once and downloaded again instead
    // of failing for good.
    Files::Write(DataFolder::Path() / "CachedFonts/ko.ttf", "");
    EXPECT_TRUE(Ensure("ko"));
    EXPECT_EQ(_depot->Asked.size(), 1u);
    EXPECT_EQ(TakeProblems().size(), 1u);
    // Neither language has an address, so the answer is no and the client isn't asked.
    EXPECT_FALSE(Ensure("ja"));
    EXPECT_FALSE(Ensure("en"));
    EXPECT_EQ(_depot->Asked.size(), 1u);
    _fonts->RegisterFontUrl("ja", "mirror/ja");
    EXPECT_TRUE(Ensure("ja"));
    EXPECT_EQ(_depot->Asked.back(), "mirror/ja");
    // A name that has an ending becomes the file name as it is, whereas "ar" is kept as ar.ttf.
    _fonts->RegisterFontUrl("Headline.otf", "mirror/headline");
    EXPECT_TRUE(Ensure("Headline.otf"));
    EXPECT_TRUE(Files::Exists(DataFolder::Path() / "CachedFonts/Headline.otf"));
}

}  // namespace
}  // namespace Orvane
