#pragma once

namespace Orvane {

/// Asks the menu for the page of the season's race pass.
struct RacePassPopupRequestEvent {};

}  // namespace Orvane
