#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/JsonParse.h"

namespace Engine {

/// Puts compact JSON together.
class JsonWriter {
public:
    void Null() { _text += "null"; }
    void Write(bool value) { _text += value ? "true" : "false"; }
    void Write(std::int64_t value);
    void Write(std::uint64_t value);
    /// The shortest form that reads back, always with a point or an exponent.
    void Write(float value);
    void Write(double value);
    void Write(std::string_view value);
    void Write(const JsonValue& value);

    void BeginObject() { _text += '{'; }
    void Member(std::string_view name);
    void EndObject() { End('}'); }
    void BeginArray() { _text += '['; }
    /// After each element.
    void Comma() { _text += ','; }
    void EndArray() { End(']'); }

    std::string Take() { return std::move(_text); }

private:
    void End(char bracket);

    std::string _text;
};

}  // namespace Engine
