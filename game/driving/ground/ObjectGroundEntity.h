#pragma once

#include "engine/scene/Component.h"
#include "game/driving/ground/IGroundEntity.h"

namespace Zelvic {

/// An object that is made of the same everywhere.
class ObjectGroundEntity : public Engine::Component, public IGroundEntity {
public:
    Zelvic::GroundType GroundType = Zelvic::GroundType::Default;
    Engine::Color Color{1, 1, 1, 1};

    Engine::Share<GroundConfig> GetGroundConfig(Engine::Vector3 position) const override;

private:
    BOOST_DESCRIBE_CLASS(ObjectGroundEntity, (Component), (GroundType, Color), (), ())
};

}  // namespace Zelvic
