#pragma once

#include <boost/json/value.hpp>
#include <string_view>

namespace Engine {

/// A value that keeps the order of its members.
using JsonValue = boost::json::value;

/// Throws with line and column, and the name of the source if there is one. Empty text gives null.
JsonValue ParseJson(std::string_view text, std::string_view source = "");
/// The same with comments and trailing commas, for files that people write.
JsonValue ParseContent(std::string_view text, std::string_view source = "");

}  // namespace Engine
