#pragma once

#include <memory>
#include <unordered_map>

#include "engine/scene/Object.h"
#include "game/driving/ground/IGroundEntity.h"

namespace Zelvic {

/// What the grounds of the present race are like. Without a race there is none, and the answers are
/// neutral.
class GroundDetection {
public:
    virtual ~GroundDetection() = default;

    static GroundDetection* Instance() { return _instance.get(); }

    /// None when it isn't configured.
    static Engine::Share<GroundConfig> DefaultGroundConfig();
    /// Wheels on the same type of ground share one record: it keeps the colour last asked for.
    static Engine::Share<GroundConfig> GetGroundConfig(GroundType type, Engine::Color color);
    /// What the object says of itself, if anything. It is asked once.
    static const IGroundEntity* GetGroundEntity(const Engine::Object& object);

protected:
    /// That of this type, else the default one.
    const Engine::Share<GroundConfig>& Find(GroundType type) const;

    static std::unique_ptr<GroundDetection> _instance;

    std::unordered_map<GroundType, Engine::Share<GroundConfig>> _configs;
    Engine::Share<GroundConfig> _defaultConfig;

private:
    std::unordered_map<std::uint64_t, Engine::Ref<const IGroundEntity>> _entities;  // by object
};

}  // namespace Zelvic
