/*
 * Builds JSON text piece by piece in _text. Values, names and opening brackets first pass through
 * Separate, which uses _isFirst and _isAfterName to decide on a comma and a new line, so callers
 * never write either. A member needs its name first and then one value, and each Begin needs its
 * End, because _depth sets the indentation. With _hasLines off, the same calls give compact text.
 */
#include "engine/base/JsonWriter.h"

#include <charconv>
#include <cmath>
#include <iterator>

#include "engine/base/JsonParse.h"

namespace Engine {

void JsonWriter::Write(std::int64_t value) {
    // The longest, the lowest int64_t, takes 20 characters.
    char text[24];
    Append({text, std::to_chars(text, std::end(text), value).ptr});
}

void JsonWriter::Write(std::uint64_t value) {
    char text[24];
    Append({text, std::to_chars(text, std::end(text), value).ptr});
}

void JsonWriter::Write(float value) {
    WriteFraction(value);
}
void JsonWriter::Write(double value) {
    WriteFraction(value);
}

template <class T>
void JsonWriter::WriteFraction(T value) {
    // JSON has no numbers for these, so they go out as texts, which ReadNumber takes back.
    if (std::isnan(value)) return Write("NaN");
    if (std::isinf(value)) return Write(value > 0 ? "Infinity" : "-Infinity");
    char text[40];
    char* end = std::to_chars(text, std::end(text), value).ptr;
    // The shortest form of 3.0 is "3", which would come back as a whole number; ".0" keeps it a
    // fraction. "1e+30" already shows what it is.
    if (std::string_view(text, end).find_first_of(".e") == std::string_view::npos) {
        *end++ = '.';
        *end++ = '0';
    }
    Append({text, end});
}

void JsonWriter::Write(std::string_view value) {
    Separate();
    Quote(value);
}

void JsonWriter::Write(const JsonValue& value) {
    switch (value.kind()) {
        case boost::json::kind::null:
            return Null();
        case boost::json::kind::bool_:
            return Write(value.get_bool());
        case boost::json::kind::int64:
            return Write(value.get_int64());
        case boost::json::kind::uint64:
            return Write(value.get_uint64());
        case boost::json::kind::double_:
            return Write(value.get_double());
        case boost::json::kind::string:
            return Write(std::string_view(value.get_string()));
        case boost::json::kind::array:
            BeginArray();
            for (const JsonValue& element : value.get_array())
                Write(element);
            return EndArray();
        case boost::json::kind::object:
            BeginObject();
            for (const auto& [name, member] : value.get_object()) {
                Member(name);
                Write(member);
            }
            return EndObject();
    }
}

void JsonWriter::Member(std::string_view name) {
    Separate();
    Quote(name);
    _text += _hasLines ? ": " : ":";
    // The value belongs right behind its name: the one flag spares it the comma, the other the new
    // line.
    _isFirst = true;
    _isAfterName = true;
}

void JsonWriter::Append(std::string_view value) {
    Separate();
    _text += value;
}

void JsonWriter::Begin(char bracket) {
    Separate();
    _text += bracket;
    _isFirst = true;
    ++_depth;
}

void JsonWriter::End(char bracket) {
    // Lowered before the line begins, so that the closing bracket stands as far in as the line
    // that opened it.
    --_depth;
    if (!_isFirst) BeginLine();  // what is empty ends where it began
    _text += bracket;
    _isFirst = false;
}

void JsonWriter::Separate() {
    if (!_isFirst) _text += ',';
    _isFirst = false;
    // The exchange comes first so that the flag is cleared at any depth. A value at depth 0 gets
    // no line of its own.
    if (!std::exchange(_isAfterName, false) && _depth > 0) BeginLine();
}

void JsonWriter::BeginLine() {
    if (!_hasLines) return;
    _text += '\n';
    _text.append(static_cast<std::size_t>(2 * _depth), ' ');
}

// Copies stretches that need no escape in one piece; done is where the uncopied rest begins. For
// a"b, the quote at 1 first copies the a, and the b follows after the loop.
void JsonWriter::Quote(std::string_view text) {
    _text += '"';
    std::size_t done = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // Unsigned, so that bytes from 0x80 up don't look like control characters; UTF-8 passes
        // unchanged.
        const auto letter = static_cast<unsigned char>(text[i]);
        if (letter >= 0x20 && letter != '"' && letter != '\\') continue;
        _text.append(text, done, i - done);
        done = i + 1;
        switch (letter) {
            case '"':
                _text += "\\\"";
                break;
            case '\\':
                _text += "\\\\";
                break;
            case '\n':
                _text += "\\n";
                break;
            case '\r':
                _text += "\\r";
                break;
            case '\t':
                _text += "\\t";
                break;
            default:
                _text += letter < 0x10 ? "\\u000" : "\\u001";
                _text += "0123456789abcdef"[letter & 15];
        }
    }
    _text.append(text, done);
    _text += '"';
}

}  // namespace Engine
