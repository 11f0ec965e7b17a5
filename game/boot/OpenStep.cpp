// The step by which one looks at a single screen, with a player of one's choice.

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Waits.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "engine/scene/Template.h"
#include "game/boot/managers/BaseSceneManager.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {
namespace {

using namespace Engine;
using SceneLoading::ISceneLoadingService;

constexpr double LongestStart = 60;               // s
constexpr std::string_view StandName = "Opened";  // the scene around a template

Task<Share<ISceneLoadingService>> EndOfStart() {
    const double start = Time::RealTime();
    while (Time::RealTime() - start < LongestStart) {
        auto scenes = Service::ServiceLocator::Current().Get<ISceneLoadingService>();
        // The first screen stands beside the scene that stays open.
        const bool hasScreen =
            scenes && (scenes->Loaded().size() > 1 || Scenes::Find(StandName) != nullptr);
        if (hasScreen && scenes->AllSceneIsSetup()) co_return std::move(scenes);
        co_await NextFrame();
    }
    throw TimedOut("the game doesn't reach its first screen");
}

Task<> CloseScreens(const ISceneLoadingService& scenes) {
    std::vector<Task<>> unloads;
    for (std::size_t i = 1; i < scenes.Loaded().size(); ++i)
        unloads.push_back(Scenes::Unload(*scenes.Loaded()[i]));
    unloads.push_back(Scenes::Unload(Ref<Scene>(Scenes::Find(StandName))));
    co_await AllOf(std::move(unloads));
}

Task<> OpenScene(Share<ISceneLoadingService> scenes, std::string address) {
    co_await scenes->LoadScenesAsync({{address}}, {});
    const Scene* scene = scenes->Loaded().back()->Scene().Get();
    if (!scene) co_return;
    for (const Share<Object>& root : scene->Roots())
        if (root->GetBelow<BaseSceneManager>(true)) co_return;
    // Nobody in it tells that it is set up.
    if (!scene->Roots().empty()) scenes->TriggerOnSetupComplete(*scene->Roots().front());
}

void ShowTemplate(const std::string& address) {
    constexpr std::string_view Frame = R"({{ "name": "{}", "Canvas": {{}}, "children": [
        {{ "name": "Ground", "Shape": {{ "Fill": ["ground", "groundLow"], "TakesTouches": false }} }},
        {{ "name": "Template", "use": "{}", "active": true }} ] }})";
    const JsonValue content = ParseJson(fmt::format(Frame, StandName, address), "open");
    Scenes::OpenEmpty(std::string(StandName)).Attach(SceneFile::Build(content, address));
}

Task<> Open(Script::Words words) {
    const AssetRecord* record = Assets::Index().Find(words.at(0));
    const bool isScene = record && record->Kind == "Scene";
    if (!isScene && (!record || record->Kind != Template::Kind))
        throw Error(fmt::format("\"{}\" is the address of no scene and no template", words[0]));
    const Share<ISceneLoadingService> scenes = co_await EndOfStart();
    co_await CloseScreens(*scenes);
    if (isScene) co_return co_await OpenScene(scenes, record->Address);
    ShowTemplate(record->Address);
}

[[maybe_unused]] const bool isAdded =
    Script::AddStep("open", "open ADDRESS (a scene or a template, in place of the menu)", &Open);

}  // namespace
}  // namespace Orvane
