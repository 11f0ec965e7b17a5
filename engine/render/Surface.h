#pragma once

#include <boost/describe/enum.hpp>
#include <span>
#include <string_view>

#include "engine/base/Color.h"

namespace Engine {

/// What a material can be. Each is drawn by a file of its own in materials/.
enum class Surface {
    World,      // matte, coloured by vertex and picture: ground, buildings, trees
    Paint,      // glossy, from a picture: bikes, suits, helmets
    Number,     // as Paint, from one field out of ten by ten: race numbers, marks of series
    Pack,       // as Paint; its surface picture is the foil that it turns into
    Glass,      // see-through and mirroring
    Track,      // asphalt, dry to soaked
    Unlit,      // colours as they are
    Decal,      // colours as they are, blended: skid marks, lines
    Screen,     // three colours from bottom to top
    FillLines,  // four lines, each filled up to its share
    Element,    // pictures of the interface: greyed, flashing, shining
    Particle,   // smoke, sparks, trails
    Sky,
};
BOOST_DESCRIBE_ENUM(Surface, World, Paint, Number, Pack, Glass, Track, Unlit, Decal, Screen,
                    FillLines, Element, Particle, Sky)

/// A number or colour that a surface has.
struct SurfaceProperty {
    std::string_view Name;
    bool IsColor;
    Color Default;  // a number stands in R
};

std::span<const SurfaceProperty> PropertiesOf(Surface surface);

}  // namespace Engine
