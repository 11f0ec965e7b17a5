#pragma once

#include <string>
#include <string_view>

namespace Orvane::Friends {

/// Another player's name, for every screen: one short line without markup and bad words.
std::string OthersName(std::string_view stored);

}  // namespace Orvane::Friends
