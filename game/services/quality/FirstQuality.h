#pragma once

namespace Orvane {

/// The preference with the graphics quality that the first start chose for a weak device. It counts
/// until the settings take it over, or until something has chosen anew.
inline constexpr const char* FirstQuality = "QualitySet";

}  // namespace Orvane
