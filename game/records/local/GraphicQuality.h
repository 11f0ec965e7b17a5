#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::LocalSave::Utils {

/// The engine's quality level of the same number.
enum class GraphicQuality { Low, Medium, High };
BOOST_DESCRIBE_ENUM(GraphicQuality, Low, Medium, High)

}  // namespace Orvane::LocalSave::Utils
