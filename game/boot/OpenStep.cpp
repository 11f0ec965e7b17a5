// The step by which one looks at a single screen, with a player of one's choice.

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/JsonParse.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "engine/scene/Template.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/core/scenes/Screens.h"

namespace Orvane {
namespace {

using namespace Engine;
using SceneLoading::ISceneLoadingService;
using SceneLoading::Screens::StandName;

Task<> OpenScene(Share<ISceneLoadingService> scenes, std::string address) {
    co_await scenes->LoadScenesAsync({{address}}, {});
    // The scene just loaded is taken from the end of the list. Its reference may be empty by now,
    // and then there is nothing to signal.
    const Scene* scene = scenes->Loaded().back()->Scene().Get();
    if (!scene) co_return;
    // A BaseSceneManager below any root is left to report the end of the setup itself, so this
    // step must not do it as well.
    for (const Share<Object>& root : scene->Roots())
        if (root->GetBelow<BaseSceneManager>(true)) co_return;
    // Nobody in it tells that it is set up.
    if (!scene->Roots().empty()) scenes->TriggerOnSetupComplete(*scene->Roots().front());
}

void ShowTemplate(const std::string& address) {
    // The doubled braces come out of fmt as single ones. The two plain pairs take StandName and
    // the address.
    constexpr std::string_view Frame = R"({{ "name": "{}", "Canvas": {{}}, "children": [
        {{ "name": "Ground", "Shape": {{ "Fill": ["ground", "groundLow"], "TakesTouches": false }} }},
        {{ "name": "Template", "use": "{}", "active": true }} ] }})";
    const JsonValue content = ParseJson(fmt::format(Frame, StandName, address), "open");
    Scenes::OpenEmpty(std::string(StandName)).Attach(SceneFile::Build(content, address));
}

// Looks up the address before anything is closed, so a wrong one fails with the present screen
// still open. EndOfStart is awaited first because it gives the loading service that Close and
// OpenScene need.
Task<> Open(Script::Words words) {
    const AssetRecord* record = Assets::Index().Find(words.at(0));
    const bool isScene = record && record->Kind == "Scene";
    if (!isScene && (!record || record->Kind != Template::Kind))
        throw Error(fmt::format("\"{}\" is the address of no scene and no template", words[0]));
    const Share<ISceneLoadingService> scenes = co_await SceneLoading::Screens::EndOfStart();
    co_await SceneLoading::Screens::Close(scenes);
    if (isScene) co_return co_await OpenScene(scenes, record->Address);
    ShowTemplate(record->Address);
}

[[maybe_unused]] const bool isAdded =
    Script::AddStep("open", "open ADDRESS (a scene or a template, in place of the menu)", &Open);

}  // namespace
}  // namespace Orvane
