#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>

namespace Orvane::Race {

enum class MinimapInteractionType : std::int32_t { OPEN, CLOSE };
BOOST_DESCRIBE_ENUM(MinimapInteractionType, OPEN, CLOSE)

/// The whole circuit is to be seen from above, or no longer.
struct MinimapInteractEvent {
    MinimapInteractionType InteractionType = MinimapInteractionType::OPEN;

    bool IsOpen() const { return InteractionType == MinimapInteractionType::OPEN; }
};

}  // namespace Orvane::Race
