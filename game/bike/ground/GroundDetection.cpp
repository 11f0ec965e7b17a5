/*
 * Keeps the grounds of a race in one shared instance that the static functions read. Create fills
 * a new instance from the module and only then puts it in the place of the former one; Release
 * drops it. Without an instance the lookups log that it is missing. Each authored config is
 * copied, and its effects are instantiated below one holder object, where SetWet can switch them.
 */
#include "game/bike/ground/GroundDetection.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/Template.h"

namespace Orvane::GroundDetectionSystem {
namespace {

constexpr std::string_view NotCreatedYet = "GroundDetection has not been created yet.";

Engine::Ref<Engine::ParticleSystem> Place(const Engine::Share<Engine::Template>& effect,
                                          Engine::Object& holder) {
    if (!effect) return nullptr;
    return effect->Copy(holder).GetBelow<Engine::ParticleSystem>(true);
}

}  // namespace

void GroundDetection::Create(const GroundDetectionModule* module, Engine::Object& parent) {
    auto detection = std::make_unique<GroundDetection>();
    // Without a module an empty instance still goes in, so that Release finds something to drop.
    if (module) {
        detection->Read(*module, parent);
    } else {
        Engine::Log::Error("GroundDetectionModule is not assigned.");
    }
    _instance = std::move(detection);
}

void GroundDetection::Release() {
    if (!Instance()) return Engine::Log::Error(NotCreatedYet);
    _instance = nullptr;
}

void GroundDetection::Read(const GroundDetectionModule& module, Engine::Object& parent) {
    Engine::Object& holder =
        Engine::Object::Create("GroundDetectionVFXHolder - [Auto-Generated]", parent);
    for (const Zelvic::GroundConfig& authored : module.Configs) {
        // The first config of a type wins: a later one finds the entry filled and is skipped
        // before any effects are made for it.
        Engine::Share<Zelvic::GroundConfig>& config = _configs[authored.GroundType];
        if (config) {
            Engine::Log::Error("Has duplicate type configs");
            continue;
        }
        config = Engine::MakeShare<Zelvic::GroundConfig>(authored);
        config->IdleEffect = Place(authored.IdleParticles, holder);
        config->SlipEffect = Place(authored.SlipParticles, holder);
    }
    // Has to follow the loop, since the default is looked up among the configs just copied.
    _defaultConfig = Find(module.DefaultGroundType);
    _offTrackGroundTypes = module.OffTrackGroundTypes;
}

Engine::Share<Zelvic::GroundConfig> GroundDetection::GetGroundConfig(Zelvic::GroundType type) {
    if (Instance()) return Current()->Find(type);
    Engine::Log::Error(NotCreatedYet);
    return nullptr;
}

const Zelvic::IGroundEntity* GroundDetection::GetGroundEntity(const Engine::Object& object) {
    if (!Instance()) Engine::Log::Warning(NotCreatedYet);
    return Zelvic::GroundDetection::GetGroundEntity(object);
}

bool GroundDetection::IsOnTrack(Zelvic::GroundType type) {
    if (!Instance()) {
        Engine::Log::Warning(NotCreatedYet);
        // Without grounds everything counts as track, so nobody is taken to be off it.
        return true;
    }
    const std::vector<Zelvic::GroundType>& offTrack = Current()->_offTrackGroundTypes;
    return std::find(offTrack.begin(), offTrack.end(), type) == offTrack.end();
}

void GroundDetection::SetWet(bool isWet) {
    if (!Instance()) return;
    // Read fills each entry it makes, so a config is not tested here. An effect is, because Place
    // gives null where none was authored.
    for (const auto& [type, config] : Current()->_configs)
        for (const auto& effect : {config->IdleEffect, config->SlipEffect})
            if (effect) effect->SetEnabled(!isWet);
}

}  // namespace Orvane::GroundDetectionSystem
