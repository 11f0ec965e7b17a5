#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::SceneLoading {

/// What becomes of the open scenes when a batch of new ones is loaded.
enum class LoadMode { SINGLE, ADDITIVE };
BOOST_DESCRIBE_ENUM(LoadMode, SINGLE, ADDITIVE)

}  // namespace Orvane::SceneLoading
