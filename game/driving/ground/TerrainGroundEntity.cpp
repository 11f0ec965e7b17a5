/*
 * Finds the ground type below a place from a grid of cells and asks GroundDetection for its
 * record, in the terrain's own colour if it has one for that type.
 */
#include "game/driving/ground/TerrainGroundEntity.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/driving/ground/GroundDetection.h"

namespace Zelvic {

REGISTER_COMPONENT(TerrainGroundEntity);

void TerrainGroundEntity::SetMap(const GroundTypeMap& map) {
    _origin = map.Origin;
    _cellSize = map.CellSize;
    _width = map.Width;
    _cells = map.Cells();
}

GroundType TerrainGroundEntity::TypeAt(Engine::Vector3 position) const {
    const Engine::Vector3 local = position - GetObject().Position();
    // Rounds down and not towards zero: -0.5 must become -1, outside the map, and not cell 0.
    const float x = std::floor((local.X - _origin.X) / _cellSize);
    const float z = std::floor((local.Z - _origin.Y) / _cellSize);
    const auto width = static_cast<float>(_width);
    // Put as a negation so that NaN ends here too, before the casts. Without a map the width is 0
    // and each place gets DefaultType.
    if (!(x >= 0 && x < width && z >= 0 && z < width)) return DefaultType;
    return static_cast<GroundType>(
        _cells[static_cast<std::size_t>(z) +
               static_cast<std::size_t>(_width) * static_cast<std::size_t>(x)]);
}

Engine::Share<GroundConfig> TerrainGroundEntity::GetGroundConfig(Engine::Vector3 position) const {
    const GroundType type = TypeAt(position);
    const auto own = std::ranges::find(_colors, type, &GroundColor::Type);
    return GroundDetection::GetGroundConfig(type,
                                            own == _colors.end() ? Engine::Color() : own->Color);
}

}  // namespace Zelvic
