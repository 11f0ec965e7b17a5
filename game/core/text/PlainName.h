#pragma once

#include <string>
#include <string_view>

namespace Orvane {

/// What somebody typed as his name, as one line that any label or text can take: it looks the same,
/// but is neither markup nor the key of a text. For what is shown; stored names stay as they are.
std::string PlainName(std::string_view typed);

}  // namespace Orvane
