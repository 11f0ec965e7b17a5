#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/JsonForms.h"
#include "game/driving/ground/GroundType.h"

namespace Zelvic {

/// Of what flies up from such a ground.
struct GroundColor {
    GroundType Type = GroundType::Default;
    Engine::Color Color;

    BOOST_DESCRIBE_CLASS(GroundColor, (), (Type, Color), (), ())
};

/// The numbers of the ground types on a square of cells.
struct GroundTypeMap {
    Engine::Vector2 Origin;  // x and z of the first cell's corner
    float CellSize = 0;
    int Width = 0;          // cells on each side
    std::vector<int> Runs;  // pairs of type and count

    /// One byte a cell, the cell at (x, z) in place z + Width * x.
    std::vector<std::uint8_t> Cells() const {
        std::vector<std::uint8_t> cells;
        cells.reserve(static_cast<std::size_t>(Width) * Width);
        for (std::size_t i = 0; i + 1 < Runs.size(); i += 2)
            cells.insert(cells.end(), Runs[i + 1], static_cast<std::uint8_t>(Runs[i]));
        return cells;
    }

    BOOST_DESCRIBE_CLASS(GroundTypeMap, (), (Origin, CellSize, Width, Runs), (), ())
};

}  // namespace Zelvic
