#pragma once

#include <string_view>

namespace Orvane::Debugger {

/// How many changes led to this build; empty where it was made without their history.
extern const std::string_view BUILD_NUMBER;

}  // namespace Orvane::Debugger
