#pragma once

#include <cstdint>

namespace Orvane {

/// Somebody asks for a page of the codex over what is on the screen.
struct CodexPageRequest {
    std::int32_t CodexPageID = 0;
};

}  // namespace Orvane
