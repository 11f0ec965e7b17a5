/*
 * Starts the motor sounds with their mixer groups when scene setup is complete, and pauses or
 * resumes them as the race category changes. OnCreated only subscribes; Init and OnCategoryChanged
 * work on the players that _engineSound holds.
 */
#include "game/race/EngineSoundLoader.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Vehicle {

REGISTER_COMPONENT(EngineSoundLoader);

void EngineSoundLoader::OnCreated() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (services.Has<SceneLoading::ISceneLoadingService>())
        services.Get<SceneLoading::ISceneLoadingService>()->OnSetupComplete.Add(
            *this, &EngineSoundLoader::Init);
    EventBus<Race::RaceCategoryChangedEvent>::Register(*this,
                                                       &EngineSoundLoader::OnCategoryChanged);
}

void EngineSoundLoader::Init() {
    // Existing players mean that this has already run, so a repeated signal changes nothing.
    if (!_engineSound || !_mixerReference || !_engineSound->Players().empty()) return;
    // The list is empty up to here, so the loop below has to come after this call.
    _engineSound->Init();
    const auto find = [this](std::string_view name) {
        const Engine::Share<Engine::AudioMixerGroup> group = _mixerReference->FindGroup(name);
        // A missing group is reported, and the other one is still looked up.
        if (!group) Engine::Log::Error(fmt::format("The mixer has no group \"{}\".", name));
        return group;
    };
    const auto player = find("PlayerEngine");
    const auto opponent = find("OpponentEngine");
    for (const Engine::Ref<Engine::EngineSoundPlayer>& sound : _engineSound->Players())
        if (sound) sound->Init(player, opponent);
}

void EngineSoundLoader::OnCategoryChanged(const Race::RaceCategoryChangedEvent& event) {
    using Race::RaceScene;
    const bool isSettings = event.SceneType == RaceScene::Settings;
    const bool isRace = event.SceneType == RaceScene::Default || event.SceneType == RaceScene::Race;
    // Other scene types leave the sounds as they are.
    if (!_engineSound || (!isSettings && !isRace)) return;
    for (const Engine::Ref<Engine::EngineSoundPlayer>& sound : _engineSound->Players())
        if (sound) isSettings ? sound->Pause() : sound->Resume();
}

}  // namespace Orvane::Vehicle
