/*
 * Names how much is frozen and describes the values for Boost reflection.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace Engine {

enum class FrozenAxes { None, Rotation, All };
BOOST_DESCRIBE_ENUM(FrozenAxes, None, Rotation, All)

}  // namespace Engine
