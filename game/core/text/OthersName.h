#pragma once

#include <string>
#include <string_view>

namespace Orvane {

/// What another player is called on every screen: one short line, without markup and insults.
std::string OthersName(std::string_view stored);

}  // namespace Orvane
