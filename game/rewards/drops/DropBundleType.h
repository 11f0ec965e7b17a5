#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Drop::Bundles {

/// A collection of what can be drawn.
enum class DropBundleType {
    SERIES,
    VIVA_ESPANA,
    CURRENT_GP,
    CHRISTMAS,
    SILVER,
    GOLD,
    DIAMOND,
    CARBON,
    TITANIUM,
};
BOOST_DESCRIBE_ENUM(DropBundleType, SERIES, VIVA_ESPANA, CURRENT_GP, CHRISTMAS, SILVER, GOLD,
                    DIAMOND, CARBON, TITANIUM)

}  // namespace Orvane::Drop::Bundles
