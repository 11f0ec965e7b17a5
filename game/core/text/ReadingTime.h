#pragma once

#include <string_view>

namespace Orvane::Utils {

/// How long a text has to stay, in an unhurried reader's seconds.
float SecondsToRead(std::string_view text);

}  // namespace Orvane::Utils
