#pragma once

namespace Orvane {

/// Asks for the page from which the player came.
struct BackManagerEvent {};

}  // namespace Orvane
