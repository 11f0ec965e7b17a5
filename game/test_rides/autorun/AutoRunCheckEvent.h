#pragma once

namespace Orvane::Race {

/// A run ends here if all its races have begun.
struct AutoRunCheckEvent {};

}  // namespace Orvane::Race
