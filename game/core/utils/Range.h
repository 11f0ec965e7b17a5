#pragma once

namespace Orvane::Utils {

/// Both ends included.
struct Range {
    int Min = 0;
    int Max = 0;
};

}  // namespace Orvane::Utils
