#pragma once

#include <boost/json/value.hpp>
#include <string_view>

#include "engine/base/JsonReader.h"

namespace Engine {

// To look inside a JsonValue, or to make one. Records don't need this header, which costs the
// compiler most of a second.

/// Throws with line and column, and the name of the source if there is one. Empty text gives null;
/// of a doubled member, the last value stands in the first one's place. All values share one block
/// of memory that only grows: to change one again and again, take a copy, as JsonValue(value, {}).
JsonValue ParseJson(std::string_view text, std::string_view source = "");
/// The same with comments and trailing commas, for files that people write.
JsonValue ParseContent(std::string_view text, std::string_view source = "");

}  // namespace Engine
