/*
 * Moves values between JSON and memory that is known only by address and table. ReadDocument
 * parses a text and hands the tree to JsonReader::Read, which calls the function for the type;
 * records, lists and maps then give each of their parts back to the reader, so that it can track
 * the place and apply its converters. Plain values are taken leniently, numbers also from text,
 * but are checked against their range before the target changes. Writing goes straight from the
 * tables to JsonWriter.
 */
#include "engine/base/JsonParts.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

#include "engine/base/Characters.h"
#include "engine/base/Error.h"
#include "engine/base/JsonParse.h"

namespace Engine::JsonParts {
namespace {

// The member that names a row's class. ReadRow lets it pass as known even where the record has no
// such member.
constexpr std::string_view RowType = "Type";

// The whole text must be the number, apart from what Trim takes off: "12x", an empty text and a
// number too large for N all give nullopt.
template <class N>
std::optional<N> Parse(std::string_view text) {
    text = Trim(text);
    N number{};
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || stop != end) return std::nullopt;
    return number;
}

/// 3.0 is a whole number, 3.5 is none.
template <class N>
std::optional<N> Whole(double value) {
    // Both limits are powers of two, which a double holds exactly.
    const double limit = std::ldexp(1.0, std::numeric_limits<N>::digits);
    const double lowest = std::is_signed_v<N> ? -limit : 0.0;
    // Written as a negation so that NaN, which fails every comparison, is refused too. For int64_t
    // digits is 63, so -2^63 is taken and 2^63 is not; the cast below would be undefined beyond
    // these limits.
    if (!(value >= lowest && value < limit) || value != std::trunc(value)) return std::nullopt;
    return static_cast<N>(value);
}

// Brings each way of writing a whole number to one range check. Null returns early and leaves
// target as it was.
template <class N>
void ReadWhole(N& target, N min, N max, const JsonValue& value, JsonReader& reader) {
    const auto take = [&](auto number) {
        // The number may be signed and the limits unsigned, or the reverse. A plain comparison
        // would turn -1 into a huge unsigned number; these compare the true values.
        if (std::cmp_less(number, min) || std::cmp_greater(number, max))
            reader.Fail(fmt::format("a number from {} to {}", min, max), value);
        target = static_cast<N>(number);
    };
    const auto takeParsed = [&](const auto& number) {
        if (!number) reader.Fail("a whole number", value);
        take(*number);
    };
    switch (value.kind()) {
        case boost::json::kind::null:
            return;
        case boost::json::kind::int64:
            return take(value.get_int64());
        case boost::json::kind::uint64:
            return take(value.get_uint64());
        case boost::json::kind::double_:
            return takeParsed(Whole<N>(value.get_double()));
        case boost::json::kind::string:
            // Text is stricter than a number here: 3.0 is taken, but "3.0" is not, since parsing
            // stops at the point.
            return takeParsed(Parse<N>(value.get_string()));
        default:
            reader.Fail("a whole number", value);
    }
}

void WriteMembers(const void* record, std::span<const Member> members, JsonWriter& writer) {
    for (const Member& member : members) {
        writer.Member(member.Name);
        // Of takes a mutable record because reading shares it. The cast is harmless, as Write
        // receives the address as const.
        member.Type->Write(member.Of(const_cast<void*>(record)), writer);
    }
}

}  // namespace

std::optional<std::int64_t> ParseInteger(std::string_view text) {
    return Parse<std::int64_t>(text);
}
std::optional<std::uint64_t> ParseUnsigned(std::string_view text) {
    return Parse<std::uint64_t>(text);
}
// Names come before numbers. A number needs no entry of its own: "7" gives 7 even if no name
// stands for it, and the range is left to the caller.
std::optional<std::int64_t> ParseEnum(std::string_view text, std::span<const EnumEntry> entries) {
    const EnumEntry* entry = FindEnumEntry(entries, Trim(text));
    return entry ? entry->Value : ParseInteger(text);
}

void FailWriting(const std::type_info& type) {
    throw InvalidOperation(TypeName(type) + " is only ever read from JSON");
}

bool IsNull(const JsonValue& value) {
    return value.is_null();
}
std::size_t CountElements(const JsonValue& value) {
    return value.is_array() ? value.get_array().size() : 0;
}

void ReadRecord(void* record, std::span<const Member> members, const JsonValue& value,
                JsonReader& reader, std::string_view ignored) {
    // Null leaves the record as it is, just as a member that the text doesn't mention keeps its
    // value.
    if (value.is_null()) return;
    if (!value.is_object()) reader.Fail("a record", value);

    // Texts mostly hold the members in our own order: look at the next one first.
    std::size_t next = 0;
    for (const auto& [key, part] : value.get_object()) {
        const std::string_view name = key;
        // With members A, B, C and a text in the order A, C, B: A is found at 0, C is not at 1 and
        // a search finds it at 2, then next is 3, past the end, so B is searched for as well.
        if (next >= members.size() || members[next].Name != name) {
            const auto found = std::ranges::find(members, name, &Member::Name);
            if (found == members.end()) {
                // Complain returns when the reader has a Report. next stays where it was, so the
                // member behind an unknown one can still match at once.
                if (reader.RejectsUnknownMembers && name != ignored)
                    reader.Complain(fmt::format("unknown member \"{}\"", name));
                continue;
            }
            next = static_cast<std::size_t>(found - members.begin());
        }
        const Member& member = members[next++];
        reader.ReadMember(member.Name, member.Of(record), *member.Type, part);
    }
}

void WriteRecord(const void* record, std::span<const Member> members, JsonWriter& writer) {
    writer.BeginObject();
    WriteMembers(record, members, writer);
    writer.EndObject();
}

// The result points into value, which must outlive it. Fail doesn't return, so type is a filled
// string at the end.
std::string_view ReadRowType(const JsonValue& value, JsonReader& reader) {
    if (!value.is_object()) reader.Fail("a record", value);
    const JsonValue* type = value.get_object().if_contains(RowType);
    if (!type || !type->is_string() || type->get_string().empty()) reader.Fail("Type is missing");
    return type->get_string();
}

void ReadRow(void* record, std::span<const Member> members, const JsonValue& value,
             JsonReader& reader) {
    ReadRecord(record, members, value, reader, RowType);
}

void WriteRow(std::string_view type, const void* record, std::span<const Member> members,
              JsonWriter& writer) {
    writer.BeginObject();
    // A record with a Type member of its own writes it among the others; writing it here too would
    // double the name.
    if (std::ranges::find(members, RowType, &Member::Name) == members.end()) {
        writer.Member(RowType);
        writer.Write(type);
    }
    WriteMembers(record, members, writer);
    writer.EndObject();
}

// Each element gets its room from add just before it is read, together with the full count. An
// empty array makes no call to add.
void ReadList(void* list, void* (*add)(void* list, std::size_t index, std::size_t count),
              const JsonType& element, const JsonValue& value, JsonReader& reader) {
    if (value.is_null()) return;
    if (!value.is_array()) reader.Fail("a list", value);
    const auto& elements = value.get_array();
    for (std::size_t i = 0; i < elements.size(); ++i)
        reader.ReadElement(i, add(list, i, elements.size()), element, elements[i]);
}

// Unlike a list or a record, a map fails on null.
void ReadMap(void* map, void* (*add)(void* map, std::string_view key), const JsonType& element,
             const JsonValue& value, JsonReader& reader) {
    if (!value.is_object()) reader.Fail("a record", value);
    for (const auto& [key, part] : value.get_object()) {
        // The key is judged before its value is looked at, so the value of a refused key is never
        // read.
        void* target = add(map, key);
        if (target) {
            reader.ReadMember(key, target, element, part);
        } else {
            reader.ComplainOfKey(key);
        }
    }
}

void ReadDocument(void* target, const JsonType& type, std::string_view text,
                  std::string_view source, JsonReader& reader) {
    // Stands outside the try because ParseJson already puts the source into its messages; inside,
    // it would be named twice.
    const JsonValue value = ParseJson(text, source);
    try {
        reader.Read(target, type, value);
    } catch (const Error& problem) {
        if (source.empty()) throw;
        throw Error(fmt::format("{}: {}", source, problem.what()));
    }
}

// Numbers and flags become the text that JsonWriter makes of them, so 3.0 gives "3.0" and true
// gives "true". Lists and records are refused.
void ReadText(std::string& target, const JsonValue& value, JsonReader& reader) {
    if (value.is_null()) return target.clear();
    if (value.is_structured()) reader.Fail("a text", value);
    if (value.is_string()) {
        target = std::string_view(value.get_string());
    } else {
        JsonWriter writer;
        writer.Write(value);
        target = writer.Take();
    }
}

// A whole number counts as true unless it is 0. The texts must match exactly: "True" fails, and so
// does the number 1.0.
void ReadFlag(bool& target, const JsonValue& value, JsonReader& reader) {
    if (value.is_null()) return;
    if (value.is_bool()) {
        target = value.get_bool();
    } else if (value.is_int64()) {
        target = value.get_int64() != 0;
    } else if (value.is_string() && value.get_string() == "true") {
        target = true;
    } else if (value.is_string() && value.get_string() == "false") {
        target = false;
    } else {
        reader.Fail("true or false", value);
    }
}

void ReadInteger(std::int64_t& target, std::int64_t min, std::int64_t max, const JsonValue& value,
                 JsonReader& reader) {
    ReadWhole(target, min, max, value, reader);
}

void ReadUnsigned(std::uint64_t& target, std::uint64_t max, const JsonValue& value,
                  JsonReader& reader) {
    ReadWhole(target, std::uint64_t{0}, max, value, reader);
}

// Compares the size without its sign, so max bounds both ends. Whole numbers beyond 2^53 may be
// rounded on their way to double.
void ReadNumber(double& target, double max, const JsonValue& value, JsonReader& reader) {
    double number = 0;
    switch (value.kind()) {
        case boost::json::kind::null:
            return;
        case boost::json::kind::int64:
            number = static_cast<double>(value.get_int64());
            break;
        case boost::json::kind::uint64:
            number = static_cast<double>(value.get_uint64());
            break;
        case boost::json::kind::double_:
            number = value.get_double();
            break;
        case boost::json::kind::string: {
            const auto parsed = Parse<double>(value.get_string());
            if (!parsed) reader.Fail("a number", value);
            // "NaN" and "Infinity" are what our writer makes of these.
            if (!std::isfinite(*parsed)) max = std::numeric_limits<double>::infinity();
            number = *parsed;
            break;
        }
        default:
            reader.Fail("a number", value);
    }
    // NaN passes, because comparing it gives false. An infinity passes only if it came as text,
    // which raised max above; with the limit of a float, 1e39 fails.
    if (std::abs(number) > max) reader.Fail("a smaller number", value);
    target = number;
}

// Null gives 0, since ReadNumber then leaves number alone. What is finite fits a float by the
// limit passed here.
float ReadFloat(const JsonValue& value, JsonReader& reader) {
    double number = 0;
    ReadNumber(number, std::numeric_limits<float>::max(), value, reader);
    return static_cast<float>(number);
}

void ReadEnum(std::int64_t& target, std::span<const EnumEntry> entries, std::int64_t min,
              std::int64_t max, const JsonValue& value, JsonReader& reader) {
    if (!value.is_string()) return ReadWhole(target, min, max, value, reader);
    const auto parsed = ParseEnum(value.get_string(), entries);
    // ParseEnum knows no limits, so a number written as text is checked here; values that are no
    // text were sent to ReadWhole with the same limits.
    if (!parsed || *parsed < min || *parsed > max) reader.Fail("a known name", value);
    target = *parsed;
}

}  // namespace Engine::JsonParts
