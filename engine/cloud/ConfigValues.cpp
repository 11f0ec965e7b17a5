/*
 * Looks published texts up by key and reads them as the type asked for. The typed readers go
 * through Text and give the default when parsing yields nothing.
 */
#include "engine/cloud/ConfigValues.h"

#include "engine/base/ParseValue.h"

namespace Engine::Cloud {

bool ConfigValues::Bool(std::string_view key, bool byDefault) const {
    return ParseFlag(Text(key, "")).value_or(byDefault);
}

int ConfigValues::Integer(std::string_view key, int byDefault) const {
    return ParseNumber<int>(Text(key, "")).value_or(byDefault);
}

float ConfigValues::Float(std::string_view key, float byDefault) const {
    return ParseNumber<float>(Text(key, "")).value_or(byDefault);
}

std::string ConfigValues::Text(std::string_view key, std::string_view byDefault) const {
    const std::string* text = _texts->Find(key);
    // A copy, so it may outlive the table.
    return text ? *text : std::string(byDefault);
}

}  // namespace Engine::Cloud
