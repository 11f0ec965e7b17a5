#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/driving/ground/GroundTypeMap.h"
#include "game/driving/ground/IGroundEntity.h"

namespace Zelvic {

/// A circuit's whole ground, with a map of what it is made of. It may be moved, but not turned.
class TerrainGroundEntity : public Engine::Component, public IGroundEntity {
public:
    GroundType DefaultType = GroundType::Asphalt;  // beyond the map

    void SetMap(const GroundTypeMap& map);
    void SetColors(std::vector<GroundColor> colors) { _colors = std::move(colors); }
    Engine::Share<GroundConfig> GetGroundConfig(Engine::Vector3 position) const override;
    GroundType TypeAt(Engine::Vector3 position) const;

private:
    Engine::Vector2 _origin;
    float _cellSize = 1;  // m
    int _width = 0;       // cells on each side
    std::vector<std::uint8_t> _cells;
    std::vector<GroundColor> _colors;

    BOOST_DESCRIBE_CLASS(TerrainGroundEntity, (Component), (DefaultType), (), ())
};

}  // namespace Zelvic
