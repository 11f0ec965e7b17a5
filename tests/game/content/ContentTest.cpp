/*
 * Walks through the whole asset index and loads or builds each data record, material, template and
 * scene in it. Templates and scenes then go through the same three checks for texts, references
 * and sounds, and scene bundles through one for their managers. These checks assert nothing
 * themselves: they log, so a single run names all the faults they find. Two further tests show
 * that the reference check names an empty field, and that the languages have no gaps.
 */
#include <fmt/format.h>

#include <algorithm>
#include <boost/json/value.hpp>

#include "engine/assets/Assets.h"
#include "engine/assets/Copies.h"
#include "engine/assets/DataAsset.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"
#include "engine/render/Material.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/core/scenes/SceneBundle.h"
#include "game/services/sound/components/EffectPlayer.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

using Orvane::SceneLoading::SceneBundle;
using Orvane::SceneLoading::SceneReference;

/// Reads everything that is authored. Whatever is wrong in it is logged with file and object, and
/// what is logged fails the test.
class ContentTest : public EngineTest {
protected:
    // Works on the real content folder; the tests then reach it through
    // Application::Options().ContentFolder.
    ContentTest() { Restart(std::filesystem::current_path() / "content"); }

    static void CheckTexts(const std::string& file, const Object& root) {
        for (const LocalizedText* text : root.GetAllBelow<LocalizedText>(true)) {
            const std::string& key = text->Key();
            // A text without a key isn't looked up. Only a key that the main table lacks is
            // reported.
            if (!key.empty() && !Localisation::Find(Localisation::MainTable, key))
                Log::Error(file + ": " + text->GetObject().Path() + ": there is no text \"" + key +
                           "\"");
        }
    }

    /// What a file has forgotten is told here, and not when the game first needs it.
    static void CheckReferences(const std::string& file, const Object& root) {
        for (const Component* component : root.GetAllBelow<Component>(true)) {
            const ComponentType& type = component->Type();
            // A blank component of the same type serves as the target of the copies, so the
            // authored one stays untouched.
            const Share<Referable> copy = type.Create();
            for (const AuthoredType::Field& field : type.Fields) {
                if (field.IsOptional) continue;
                // Made anew for each field, so that the count of empty references belongs to this
                // field alone and the message can name it.
                const Copies copies;
                field.Copy(*component, *copy, copies);
                if (copies.EmptyReferences() == 0) continue;
                Log::Error(fmt::format("{}: {}: {}.{} is empty", file,
                                       component->GetObject().Path(), type.ShortName, field.Name));
            }
        }
    }

    /// A template's buttons bring their sound along: who asks for it again plays it twice at once.
    static void CheckSounds(const std::string& file, const Object& root) {
        for (const Button* button : root.GetAllBelow<Button>(true)) {
            // Looks at the calls wired to the button. The cast gives null for a target of another
            // type or for none, so only effect players are counted.
            const auto sounds =
                std::ranges::count_if(button->Clicked.Calls(), [](const EventCall& call) {
                    return bool(
                        dynamic_cast<const Orvane::Sound::EffectPlayer*>(call.Target.Get()));
                });
            // Silent buttons pass, as do those with one sound; the fault is two or more.
            if (sounds > 1)
                Log::Error(fmt::format("{}: {}: a tap is heard {} times", file,
                                       button->GetObject().Path(), sounds));
        }
    }

    /// Without a manager's report loading never ends.
    static void CheckBundle(const SceneBundle& bundle) {
        for (const SceneReference& scene : bundle.Scenes) {
            // Find's result is dereferenced at once, so each scene of a bundle has to be in the
            // index under its address.
            const std::filesystem::path file =
                Assets::Index().FileOf(*Assets::Index().Find(scene.Address));
            const Share<Object> root = SceneFile::Build(SceneFile::Read(file), scene.Address);
            // The scene is built from its file only to be counted. No manager is as wrong as two.
            const std::size_t managers = root->GetAllBelow<Orvane::BaseSceneManager>(true).size();
            if (managers == 1) continue;
            Log::Error(fmt::format("{}: the scene {} has {} scene managers instead of one",
                                   bundle.Address(), scene.Address, managers));
        }
    }
};

TEST_F(ContentTest, AForgottenReferenceIsNamed) {
    const Object& root = Build(R"({ "name": "Popup", "children": [ { "name": "Text" },
        { "name": "Loader", "SceneBundleLoader": {} } ] })");
    CheckReferences("test", root);
    // Paths start at the root's own name, hence "Popup/Loader". Taking the message also keeps it
    // from failing the test, which is meant to provoke it.
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{
                                  "test: Popup/Loader: SceneBundleLoader.SceneBundle is empty"});
}

TEST_F(ContentTest, EveryTemplateSceneAndRecordIsSound) {
    std::vector<std::string> scanProblems;
    // A second scan of the same folder, made because Scan hands its problems to the caller: here
    // they can be compared with an empty list.
    const AssetIndex scan = AssetIndex::Scan(Application::Options().ContentFolder, scanProblems);
    EXPECT_EQ(scanProblems, std::vector<std::string>{});
    for (const AssetRecord& record : Assets::Index().All()) {
        // Adds the file's name to whatever fails further down in this round.
        SCOPED_TRACE(record.File);
        if (record.Kind == DataAsset::Kind) {
            const Share<DataAsset> data = Assets::Get<DataAsset>(record.Address);
            EXPECT_TRUE(data);
            // Of the data records only bundles have more to check; for the others it's enough that
            // they load.
            if (const auto* bundle = dynamic_cast<const SceneBundle*>(data.Get()))
                CheckBundle(*bundle);
        } else if (record.Kind == Material::Kind) {
            EXPECT_TRUE(Assets::Get<Material>(record.Address));
        } else if (record.Kind == Template::Kind) {
            const Share<Template> found = Assets::Get<Template>(record.Address);
            // Without the template there is no original to look into.
            if (!found) continue;
            CheckTexts(record.File, found->Original());
            CheckReferences(record.File, found->Original());
            CheckSounds(record.File, found->Original());
        } else if (record.Kind == "Scene") {
            // Scenes are built straight from their file. The share keeps the tree alive through
            // all three checks.
            const Share<Object> root =
                SceneFile::Build(SceneFile::Read(Assets::Index().FileOf(record)), record.File);
            CheckTexts(record.File, *root);
            CheckReferences(record.File, *root);
            CheckSounds(record.File, *root);
        }
    }
}

TEST_F(ContentTest, EveryLanguageHasAllTexts) {
    const std::filesystem::path folder = Application::Options().ContentFolder / "texts";
    const StringTable english(folder / "en");
    const StringTable names(folder / "names");
    for (const Locale& locale : Localisation::Locales()) {
        StringTable own(folder / locale.Code);
        // The order matters: FillFrom returns what it had to add. Names are filled in first and
        // that result is dropped, so a language may leave them out; what English still has to add
        // afterwards is a real gap.
        own.FillFrom(names);
        EXPECT_EQ(own.FillFrom(english), std::vector<std::string>{}) << locale.Name;
    }
}

}  // namespace
}  // namespace Engine
