/*
 * Tests the asset index and loading on a small content folder that the fixture writes for each
 * test. Files with an `.asset` description beside them are found by address, labels or id, JSON
 * data files become data assets, and resources are read as plain text. Words load asynchronously
 * and need a frame to finish, whereas data assets are there as soon as they are asked for.
 */
#include "engine/assets/Assets.h"

#include "engine/assets/AssetRef.h"
#include "engine/assets/RegisterData.h"
#include "engine/assets/TextResources.h"
#include "engine/base/Files.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

class Word : public Asset {
public:
    static constexpr std::string_view Kind = "Word";
    explicit Word(std::string text) : Text(std::move(text)) {}
    std::string Text;
};

int reads = 0;
// The initialiser registers the reader before the tests run; the value itself is not used. Reading
// takes two steps: the call counts and reads the file, and the function it returns makes the asset
// from that text.
const bool isRegistered =
    Assets::Register("Word", [](const std::filesystem::path& file) -> Assets::Finish {
        ++reads;
        return [text = Files::Read(file)] { return Share<Asset>(new Word(text)); };
    });

// Rival is a Ref, which does not keep its target alive, so two crews can point at each other
// without holding each other. TimesRead is left out of the described fields and counts calls of
// OnRead.
class Crew : public DataAsset {
public:
    void OnRead() override { ++TimesRead; }
    std::string Name;
    Ref<Crew> Rival;
    std::vector<AssetRef<Word>> Cries;
    int TimesRead = 0;

private:
    BOOST_DESCRIBE_CLASS(Crew, (DataAsset), (Name, Rival, Cries), (), ())
};
REGISTER_DATA(Crew);

class AssetsTest : public EngineTest {
protected:
    AssetsTest() {
        const std::pair<const char*, const char*> files[] = {
            {"words/One.txt", "one"},
            {"words/One.txt.asset",
             R"({ "Kind": "Word", "Labels": ["short", "first"], "Id": "42" })"},
            {"words/Two.txt", "two"},
            {"words/Two.txt.asset", R"({ "Kind": "Word", "Labels": ["short"] })"},
            {"resources/TABLE.json", "\xEF\xBB\xBF[1]"},
            {"resources/Bad/en.txt", "darn"},
            {"data/Red.json", R"({ "Type": "Crew", "Name": "Red", "Rival": "Blue" })"},
            {"data/Blue.json", R"({ "Type": "Crew", "Name": "Blue", "Rival": "Red" })"},
            {"data/Torn.json",
             R"({ "Type": "Crew", "Cries": ["words/One", "words/Gone", "words/Two"] })"},
        };
        const std::filesystem::path content = Application::Options().ContentFolder;
        for (const auto& [name, text] : files) {
            Files::CreateFolder((content / name).parent_path());
            Files::Write(content / name, text);
        }
        std::vector<std::string> problems;
        // The scan has to follow the writing. "Torn" names a word that doesn't exist, yet no
        // problem is expected here; that shows only when Torn is read.
        Assets::Open(AssetIndex::Scan(content, problems));
        EXPECT_TRUE(problems.empty());
    }
};

TEST_F(AssetsTest, OneAssetHoweverOftenItIsLoadedAndGoneWhenNobodyHoldsIt) {
    // The counter outlives single tests, and `before` allows for assets that are loaded already.
    // Address and id lead to the same asset, so two loads cost one read, and it goes only with the
    // second release.
    reads = 0;
    const std::size_t before = Assets::CountLoaded();
    AssetLoad<Word> first = Assets::Load<Word>("words/One");
    AssetLoad<Word> byId = Assets::Load<Word>("42");
    EXPECT_EQ(first.Status(), LoadStatus::Running);
    Frame();
    ASSERT_EQ(first.Status(), LoadStatus::Succeeded);
    EXPECT_EQ(first.Result(), byId.Result());
    EXPECT_EQ(first.Result()->Text, "one");
    EXPECT_EQ(reads, 1);
    first.Release();
    EXPECT_EQ(Assets::CountLoaded(), before + 1);
    byId.Release();
    EXPECT_EQ(Assets::CountLoaded(), before);
}

TEST_F(AssetsTest, UnknownAddressesAndOtherKindsFailAtOnce) {
    std::vector<std::string> failed;
    Subscription hears = Assets::Failed().Add(
        [&](const Assets::FailedLoad& load) { failed.push_back(load.DebugName); });
    EXPECT_EQ(Assets::Load<Word>("words/one").Status(), LoadStatus::Failed);  // letter case counts
    EXPECT_EQ(Assets::Load<Word>("../../etc/passwd").Status(), LoadStatus::Failed);
    // Red does exist, but as a Crew and not as a Word.
    EXPECT_EQ(Assets::Load<Word>("Red").Status(), LoadStatus::Failed);
    EXPECT_EQ(failed, (std::vector<std::string>{"words/one", "../../etc/passwd", "Red"}));
    // The handler refers to the local `failed` and must be gone before that is.
    hears.Remove();
}

TEST_F(AssetsTest, LabelsMustAllMatch) {
    EXPECT_EQ(Assets::Index().WithLabels({"short"}).size(), 2u);
    ASSERT_EQ(Assets::Index().WithLabels({"short", "first"}).size(), 1u);
    EXPECT_EQ(Assets::Index().WithLabels({"short", "first"})[0]->Address, "words/One");
}

TEST_F(AssetsTest, AReferenceCarriesItsOwnLoad) {
    AssetRef<Word> word("words/Two");
    EXPECT_FALSE(word.Operation().IsValid());
    const Task<Share<Word>> task = word.Load().Done();
    Frame();
    EXPECT_EQ(task.Result()->Text, "two");
    EXPECT_EQ(word.Load().Result(), task.Result());
    word.Release();
    EXPECT_FALSE(word.Operation().IsValid());
}

TEST_F(AssetsTest, DataAssetsExistOnceAndMayReferInARing) {
    const Share<DataAsset> red = Assets::Get<DataAsset>("Red");
    const auto& crew = dynamic_cast<const Crew&>(*red);
    EXPECT_EQ(crew.Rival->Name, "Blue");
    EXPECT_EQ(crew.Rival->Rival, &crew);
    EXPECT_EQ(crew.TimesRead, 1);
    EXPECT_EQ(Assets::Get<DataAsset>("Blue").Get(), crew.Rival.Get());
}

TEST_F(AssetsTest, AMissingPictureCostsADataAssetNothingElse) {
    const Share<DataAsset> torn = Assets::Get<DataAsset>("Torn");
    const auto& cries = dynamic_cast<const Crew&>(*torn).Cries;
    ASSERT_EQ(cries.size(), 3u);
    // The word that can't be found leaves an empty place, so the third entry keeps its index.
    EXPECT_FALSE(cries[1].IsSet());
    EXPECT_EQ(cries[2].Address(), "words/Two");
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(AssetsTest, TheNextGameReadsItsOwnDataAssets) {
    // The Share from Get ends with this statement and a Ref holds nothing, so Red is kept alive by
    // the running game until End.
    const Ref<DataAsset> red(Assets::Get<DataAsset>("Red").Get());
    EXPECT_TRUE(red);
    Application::End();
    EXPECT_FALSE(red);
}

TEST_F(AssetsTest, TextsAreFoundByNameAndFolder) {
    // The byte order mark at the start of the file is not part of the text.
    EXPECT_EQ(TextResources::Read("TABLE"), "[1]");
    EXPECT_EQ(TextResources::Read("table"), std::nullopt);
    ASSERT_EQ(TextResources::ReadFolder("Bad").size(), 1u);
    EXPECT_EQ(TextResources::ReadFolder("Bad")[0].Name, "Bad/en");
}

}  // namespace
}  // namespace Engine
