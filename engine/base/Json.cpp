#include "engine/base/Json.h"

#include <fmt/format.h>

#include <boost/json/monotonic_resource.hpp>
#include <boost/json/parser.hpp>
#include <charconv>
#include <cmath>

#include "engine/base/Error.h"

namespace Engine {
namespace {

constexpr std::size_t DeepestNesting = 256;

JsonValue Parse(std::string_view text, std::string_view source, bool isWrittenByPeople) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    if (text.find_first_not_of(" \t\r\n") == std::string_view::npos) return nullptr;

    boost::json::parse_options options;
    options.max_depth = DeepestNesting;
    options.allow_comments = isWrittenByPeople;
    options.allow_trailing_commas = isWrittenByPeople;
    boost::json::parser parser({}, options);
    parser.reset(boost::json::make_shared_resource<boost::json::monotonic_resource>());
    boost::json::error_code error;
    const std::size_t end = parser.write_some(text.data(), text.size(), error);
    if (!error && text.find_first_not_of(" \t\r\n", end) != std::string_view::npos && !isWrittenByPeople)
        error = boost::json::error::extra_data;
    if (!error) return parser.release();

    const std::string_view before = text.substr(0, end);
    const auto line = 1 + std::count(before.begin(), before.end(), '\n');
    const std::size_t lineStart = before.rfind('\n') + 1;  // 0 when there is none
    throw Error(fmt::format("{}{}line {}, column {}: {}", source, source.empty() ? "" : ": ", line,
                            end - lineStart + 1, error.message()));
}

std::string_view KindName(const JsonValue& value) {
    switch (value.kind()) {
        case boost::json::kind::null: return "null";
        case boost::json::kind::bool_: return "a flag";
        case boost::json::kind::int64:
        case boost::json::kind::uint64: return "a whole number";
        case boost::json::kind::double_: return "a number";
        case boost::json::kind::string: return "a text";
        case boost::json::kind::array: return "a list";
        case boost::json::kind::object: return "a record";
    }
    return "nothing";
}

// A text that is a number counts as that number.
JsonValue AsNumber(const JsonValue& value) {
    if (!value.is_string()) return value;
    const std::string_view text(value.get_string());
    std::int64_t whole = 0;
    std::uint64_t large = 0;
    double number = 0;
    const auto reads = [&](auto& target) {
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), target);
        return error == std::errc() && end == text.data() + text.size();
    };
    if (reads(whole)) return whole;
    if (reads(large)) return large;
    if (reads(number)) return number;
    return value;
}

template <class T>
void AppendNumber(std::string& text, T value) {
    char buffer[40];
    const auto result = std::to_chars(buffer, buffer + sizeof(buffer), value);
    text.append(buffer, result.ptr);
}

template <class T>
void AppendFraction(std::string& text, T value) {
    if (!std::isfinite(value)) {
        text += "null";  // JSON has no word for it
        return;
    }
    const std::size_t start = text.size();
    AppendNumber(text, value);
    if (text.find_first_of(".e", start) == std::string::npos) text += ".0";
}

}  // namespace

JsonValue ParseJson(std::string_view text, std::string_view source) { return Parse(text, source, false); }
JsonValue ParseContent(std::string_view text, std::string_view source) { return Parse(text, source, true); }

bool JsonReader::TryConvert(std::type_index type, void* target, const JsonValue& value) const {
    for (const Converter& converter : _converters) {
        if (converter.Type != type) continue;
        converter.Read(target, value);
        return true;
    }
    return false;
}

std::string JsonReader::Place() const {
    std::string place;
    for (const Step* step = _step; step; step = step->_above) {
        const std::string own =
            step->_name.empty() ? fmt::format("[{}]", step->_index) : std::string(step->_name);
        place = place.empty() || place[0] == '[' ? own + place : own + "." + place;
    }
    return place;
}

void JsonReader::Fail(std::string_view expected, const JsonValue& found) const {
    std::string shown = found.is_string() ? fmt::format(" \"{}\"", std::string_view(found.get_string()).substr(0, 40)) : "";
    Fail(fmt::format("expected {}, found {}{}", expected, KindName(found), shown));
}

void JsonReader::Fail(std::string_view problem) const {
    const std::string place = Place();
    throw Error(place.empty() ? std::string(problem) : fmt::format("{}: {}", place, problem));
}

void JsonWriter::Write(std::int64_t value) { AppendNumber(_text, value); }
void JsonWriter::Write(std::uint64_t value) { AppendNumber(_text, value); }
void JsonWriter::Write(float value) { AppendFraction(_text, value); }
void JsonWriter::Write(double value) { AppendFraction(_text, value); }

void JsonWriter::Write(std::string_view value) {
    _text += '"';
    std::size_t plain = 0;
    for (std::size_t i = 0; i < value.size(); ++i) {
        const auto letter = static_cast<unsigned char>(value[i]);
        if (letter >= 0x20 && letter != '"' && letter != '\\') continue;
        _text += value.substr(plain, i - plain);
        plain = i + 1;
        switch (letter) {
            case '"': _text += "\\\""; break;
            case '\\': _text += "\\\\"; break;
            case '\n': _text += "\\n"; break;
            case '\r': _text += "\\r"; break;
            case '\t': _text += "\\t"; break;
            default: _text += fmt::format("\\u{:04x}", letter);
        }
    }
    _text += value.substr(plain);
    _text += '"';
}

void JsonWriter::Write(const JsonValue& value) {
    switch (value.kind()) {
        case boost::json::kind::null: return Null();
        case boost::json::kind::bool_: return Write(value.get_bool());
        case boost::json::kind::int64: return Write(value.get_int64());
        case boost::json::kind::uint64: return Write(value.get_uint64());
        case boost::json::kind::double_: return Write(value.get_double());
        case boost::json::kind::string: return Write(std::string_view(value.get_string()));
        case boost::json::kind::array:
            BeginArray();
            for (const JsonValue& element : value.get_array()) {
                Write(element);
                Comma();
            }
            return EndArray();
        case boost::json::kind::object:
            BeginObject();
            for (const auto& [name, member] : value.get_object()) {
                Member(name);
                Write(member);
                Comma();
            }
            return EndObject();
    }
}

void JsonWriter::Member(std::string_view name) {
    Write(name);
    _text += ':';
}

void JsonWriter::End(char bracket) {
    if (_text.back() == ',') {
        _text.back() = bracket;
    } else {
        _text += bracket;
    }
}

namespace JsonParts {

std::int64_t ReadInteger(const JsonValue& value, JsonReader& reader, std::int64_t min, std::int64_t max) {
    const JsonValue number = AsNumber(value);
    std::int64_t whole = 0;
    if (number.is_int64()) {
        whole = number.get_int64();
    } else if (number.is_double() && std::trunc(number.get_double()) == number.get_double() &&
               std::abs(number.get_double()) < 9e18) {
        whole = static_cast<std::int64_t>(number.get_double());
    } else if (number.is_uint64()) {
        reader.Fail("a smaller number", value);
    } else {
        reader.Fail("a whole number", value);
    }
    if (whole < min || whole > max) reader.Fail(fmt::format("a number from {} to {}", min, max), value);
    return whole;
}

std::uint64_t ReadUnsigned(const JsonValue& value, JsonReader& reader) {
    const JsonValue number = AsNumber(value);
    if (number.is_uint64()) return number.get_uint64();
    return static_cast<std::uint64_t>(ReadInteger(value, reader, 0, std::numeric_limits<std::int64_t>::max()));
}

double ReadNumber(const JsonValue& value, JsonReader& reader) {
    const JsonValue number = AsNumber(value);
    if (number.is_double()) return number.get_double();
    if (number.is_int64()) return static_cast<double>(number.get_int64());
    if (number.is_uint64()) return static_cast<double>(number.get_uint64());
    reader.Fail("a number", value);
}

float ReadFloat(const JsonValue& value, JsonReader& reader) {
    const double number = ReadNumber(value, reader);
    if (std::abs(number) > std::numeric_limits<float>::max()) reader.Fail("a smaller number", value);
    return static_cast<float>(number);
}

bool ReadFlag(const JsonValue& value, JsonReader& reader) {
    if (value.is_bool()) return value.get_bool();
    if (value.is_int64()) return value.get_int64() != 0;
    if (value.is_string() && value.get_string() == "true") return true;
    if (value.is_string() && value.get_string() == "false") return false;
    reader.Fail("true or false", value);
}

void ReadText(std::string& target, const JsonValue& value, JsonReader& reader) {
    if (value.is_null()) return target.clear();
    if (value.is_string()) return void(target = std::string_view(value.get_string()));
    if (value.is_structured()) reader.Fail("a text", value);
    JsonWriter writer;
    writer.Write(value);
    target = writer.Take();
}

std::int64_t ReadEnum(std::string_view text, JsonReader& reader, std::span<const EnumEntry> entries) {
    if (const EnumEntry* entry = FindEnumEntry(entries, text)) return entry->Value;
    const JsonValue value(text);
    if (AsNumber(value).is_int64()) return AsNumber(value).get_int64();
    reader.Fail("a known name", value);
}

std::int64_t ReadEnum(const JsonValue& value, JsonReader& reader, std::span<const EnumEntry> entries) {
    if (value.is_string()) return ReadEnum(std::string_view(value.get_string()), reader, entries);
    return ReadInteger(value, reader, std::numeric_limits<std::int64_t>::min(),
                       std::numeric_limits<std::int64_t>::max());
}

void ReadRecord(void* record, std::span<const Member> members, const JsonValue& value, JsonReader& reader) {
    if (!value.is_object()) reader.Fail("a record", value);
    // Rows mostly hold their members in our own order: look at the next one first.
    std::size_t next = 0;
    for (const auto& [key, element] : value.get_object()) {
        const std::string_view name = key;
        std::size_t place = next;
        if (place >= members.size() || members[place].Name != name)
            for (place = 0; place < members.size() && members[place].Name != name;)
                ++place;
        if (place == members.size()) {
            if (reader.RejectsUnknownMembers) reader.Fail(fmt::format("unknown member \"{}\"", name));
            continue;
        }
        next = place + 1;
        const JsonReader::Step step(reader, name);
        members[place].Read(record, element, reader);
    }
}

void WriteRecord(const void* record, std::span<const Member> members, JsonWriter& writer) {
    writer.BeginObject();
    for (const Member& member : members) {
        writer.Member(member.Name);
        member.Write(record, writer);
        writer.Comma();
    }
    writer.EndObject();
}

}  // namespace JsonParts

}  // namespace Engine
