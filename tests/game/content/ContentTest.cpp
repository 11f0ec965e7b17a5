#include <boost/json/value.hpp>

#include "engine/assets/Assets.h"
#include "engine/assets/DataAsset.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"
#include "engine/render/Material.h"
#include "engine/scene/Template.h"
#include "engine/ui/LocalizedText.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

/// Reads everything that is authored. Whatever is wrong in it is logged with file and object, and
/// what is logged fails the test.
class ContentTest : public EngineTest {
protected:
    ContentTest() { Restart(std::filesystem::current_path() / "content"); }

    static void CheckTexts(const std::string& file, const Object& root) {
        for (const LocalizedText* text : root.GetAllBelow<LocalizedText>(true)) {
            const std::string& key = text->Key();
            if (!key.empty() && !Localisation::Find(Localisation::MainTable, key))
                Log::Error(file + ": " + text->GetObject().Path() + ": there is no text \"" + key +
                           "\"");
        }
    }
};

TEST_F(ContentTest, EveryTemplateSceneAndRecordIsSound) {
    std::vector<std::string> scanProblems;
    const AssetIndex scan = AssetIndex::Scan(Application::Options().ContentFolder, scanProblems);
    EXPECT_EQ(scanProblems, std::vector<std::string>{});
    for (const AssetRecord& record : Assets::Index().All()) {
        SCOPED_TRACE(record.File);
        if (record.Kind == DataAsset::Kind) {
            EXPECT_TRUE(Assets::Get<DataAsset>(record.Address));
        } else if (record.Kind == Material::Kind) {
            EXPECT_TRUE(Assets::Get<Material>(record.Address));
        } else if (record.Kind == Template::Kind) {
            const Share<Template> found = Assets::Get<Template>(record.Address);
            if (found) CheckTexts(record.File, found->Original());
        } else if (record.Kind == "Scene") {
            const Share<Object> root =
                SceneFile::Build(SceneFile::Read(Assets::Index().FileOf(record)), record.File);
            CheckTexts(record.File, *root);
        }
    }
}

}  // namespace
}  // namespace Engine
