#pragma once

namespace Orvane {

/// Once a frame while a finger is down.
struct TouchScreenEvent {};

}  // namespace Orvane
