#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

#include "engine/base/JsonReader.h"

namespace Engine {

/// Puts JSON together, commas included: compact, or a line for each value.
class JsonWriter {
public:
    enum class Form { Compact, Lines };
    explicit JsonWriter(Form form = Form::Compact) : _hasLines(form == Form::Lines) {}

    void Null() { Append("null"); }
    void Write(bool value) { Append(value ? "true" : "false"); }
    void Write(std::int64_t value);
    void Write(std::uint64_t value);
    // The shortest form that reads back, always with a point or an exponent. JSON has no numbers
    // for these, so they are texts: "NaN", "Infinity", "-Infinity".
    void Write(float value);
    void Write(double value);
    void Write(std::string_view value);
    void Write(const char* value) { Write(std::string_view(value)); }
    void Write(const JsonValue& value);

    void BeginObject() { Begin('{'); }
    /// Its value comes next.
    void Member(std::string_view name);
    void EndObject() { End('}'); }
    void BeginArray() { Begin('['); }
    void EndArray() { End(']'); }

    std::string Take() { return std::move(_text); }

private:
    void Append(std::string_view value);
    void Begin(char bracket);
    void End(char bracket);
    void Separate();
    void BeginLine();
    template <class T>
    void WriteFraction(T value);
    void Quote(std::string_view text);

    std::string _text;
    bool _isFirst = true;  // nothing stands before the next value that a comma would part it from
    bool _hasLines;
    bool _isAfterName = false;  // the next value stands beside its name
    int _depth = 0;
};

}  // namespace Engine
