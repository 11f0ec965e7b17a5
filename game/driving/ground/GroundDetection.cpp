/*
 * Answers what a ground is like from the records of the present instance. Objects are looked up by
 * id and types in _configs, with the default record for a type that isn't there.
 */
#include "game/driving/ground/GroundDetection.h"

#include "engine/base/Log.h"

namespace Zelvic {

std::unique_ptr<GroundDetection> GroundDetection::_instance;

const Engine::Share<GroundConfig>& GroundDetection::Find(GroundType type) const {
    const auto found = _configs.find(type);
    return found == _configs.end() ? _defaultConfig : found->second;
}

Engine::Share<GroundConfig> GroundDetection::DefaultGroundConfig() {
    return _instance ? _instance->_defaultConfig : nullptr;
}

Engine::Share<GroundConfig> GroundDetection::GetGroundConfig(GroundType type, Engine::Color color) {
    Engine::Share<GroundConfig> config;
    if (_instance) {
        config = _instance->Find(type);
    } else {
        Engine::Log::Error("Scene without GroundDetection");
        // A new record for each call here, so nothing is shared without an instance.
        config = Engine::MakeShare<GroundConfig>();
        config->GroundType = type;
    }
    if (config) config->GroundColor = color;
    return config;
}

const IGroundEntity* GroundDetection::GetGroundEntity(const Engine::Object& object) {
    if (!_instance) return nullptr;
    const auto [place, isNew] = _instance->_entities.try_emplace(object.Id());
    // An object without an entity keeps its empty entry, so it isn't searched again at each
    // contact.
    if (isNew) place->second = object.Get<const IGroundEntity>();
    return place->second.Get();
}

}  // namespace Zelvic
