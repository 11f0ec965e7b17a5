/*
 * Gives vectors, colours, dates and durations their own forms in JSON. Vectors and colours can be
 * read in a short form or as a record, both driven by the same tables of parts. Vectors are
 * written as lists, colours as records, and dates and durations as text.
 */
#include "engine/base/JsonForms.h"

#include <fmt/format.h>

#include <regex>

#include "engine/base/JsonParse.h"

namespace Engine {
namespace {

// The member is a template argument, so the lambda captures nothing and can serve as the plain
// function pointer that a table entry holds.
template <class T, float T::* Member>
constexpr JsonParts::Member Part(std::string_view name) {
    return {name, [](void* record) -> void* { return &(static_cast<T*>(record)->*Member); },
            &JsonParts::TypeTable<float>};
}

constexpr JsonParts::Member Vector2Parts[] = {Part<Vector2, &Vector2::X>("x"),
                                              Part<Vector2, &Vector2::Y>("y")};
constexpr JsonParts::Member Vector3Parts[] = {Part<Vector3, &Vector3::X>("x"),
                                              Part<Vector3, &Vector3::Y>("y"),
                                              Part<Vector3, &Vector3::Z>("z")};
constexpr JsonParts::Member ColorParts[] = {
    Part<Color, &Color::R>("r"), Part<Color, &Color::G>("g"), Part<Color, &Color::B>("b"),
    Part<Color, &Color::A>("a")};

// A list is read by place, anything else as a record by name. The table gives the length: [1, 2]
// for a Vector3 is refused with "3 numbers", before the loop takes an element per part.
void ReadVector(void* vector, std::span<const JsonParts::Member> parts, const JsonValue& value,
                JsonReader& reader) {
    if (!value.is_array()) return JsonParts::ReadRecord(vector, parts, value, reader);
    const auto& numbers = value.get_array();
    if (numbers.size() != parts.size())
        reader.Fail(std::to_string(parts.size()) + " numbers", value);
    for (std::size_t i = 0; i < parts.size(); ++i)
        reader.ReadElement(i, parts[i].Of(vector), *parts[i].Type, numbers[i]);
}

}  // namespace

void JsonForm<Vector2>::Read(Vector2& target, const JsonValue& value, JsonReader& reader) {
    ReadVector(&target, Vector2Parts, value, reader);
}
void JsonForm<Vector2>::Write(const Vector2& value, JsonWriter& writer) {
    WriteJson(std::array{value.X, value.Y}, writer);
}

void JsonForm<Vector3>::Read(Vector3& target, const JsonValue& value, JsonReader& reader) {
    ReadVector(&target, Vector3Parts, value, reader);
}
void JsonForm<Vector3>::Write(const Vector3& value, JsonWriter& writer) {
    WriteJson(std::array{value.X, value.Y, value.Z}, writer);
}

void JsonForm<Color>::Read(Color& target, const JsonValue& value, JsonReader& reader) {
    if (!value.is_string()) return JsonParts::ReadRecord(&target, ColorParts, value, reader);
    const std::optional<Color> color = Color::FromText(std::string_view(value.get_string()));
    // The next line relies on Fail not returning, as there is no colour to take then.
    if (!color) reader.Fail("a colour's name or #RRGGBB", value);
    target = *color;
}
void JsonForm<Color>::Write(const Color& value, JsonWriter& writer) {
    JsonParts::WriteRecord(&value, ColorParts, writer);
}

void JsonForm<DateTime>::Read(DateTime& target, const JsonValue& value, JsonReader& reader) {
    // Null leaves the date that was there.
    if (value.is_null()) return;
    const std::string_view text = value.is_string() ? std::string_view(value.get_string()) : "";
    const auto instant = DateTime::Parse(text, DateTimeKind::Unspecified);
    if (!instant) reader.Fail("a date and time", value);
    target = *instant;
}
void JsonForm<DateTime>::Write(const DateTime& value, JsonWriter& writer) {
    writer.Write(value.ToIso());
}

void JsonForm<TimeSpan>::Read(TimeSpan& target, const JsonValue& value, JsonReader& reader) {
    std::string text;
    ReadJson(text, value, reader);
    // The groups are sign, days, hours, minutes, seconds and fraction. Only the digits are
    // checked, not their range, so "00:90:00" counts as 90 minutes. At most seven digits of days
    // keep the sum within 64 bits.
    static const std::regex form(R"((-?)(?:(\d{1,7})\.)?(\d\d):(\d\d):(\d\d)(?:\.(\d{7}))?)");
    std::smatch parts;
    if (!std::regex_match(text, parts, form)) return reader.Fail("a duration", value);
    const auto part = [&](int index, std::int64_t unit) {
        // Days and fraction may be absent and then count as nothing.
        return parts[index].matched ? std::stoll(parts[index]) * unit : 0;
    };
    // "1.02:00:00" gives one day and two hours, 26 hours in all. Seven digits of a second are
    // ticks already, so ".5000000" adds 5,000,000 with the unit 1.
    const std::int64_t ticks = part(2, TimeSpan::TicksPerDay) + part(3, TimeSpan::TicksPerHour) +
                               part(4, TimeSpan::TicksPerMinute) +
                               part(5, TimeSpan::TicksPerSecond) + part(6, 1);
    // The sign stands before the whole text, so it turns the whole sum.
    target = TimeSpan(parts[1].length() > 0 ? -ticks : ticks);
}

void JsonForm<TimeSpan>::Write(TimeSpan value, JsonWriter& writer) {
    // The parts are taken from the positive length; otherwise each would bring a minus sign of its
    // own.
    const TimeSpan length = value < TimeSpan() ? -value : value;
    std::string text = value < TimeSpan() ? "-" : "";
    if (length.Days() > 0) text += fmt::format("{}.", length.Days());
    text += fmt::format("{:02}:{:02}:{:02}", length.Hours(), length.Minutes(), length.Seconds());
    const std::int64_t fraction = length.Ticks() % TimeSpan::TicksPerSecond;
    // Padded to the seven digits that reading demands: 5,000 ticks become ".0005000", where a bare
    // ".5000" would not be accepted.
    if (fraction > 0) text += fmt::format(".{:07}", fraction);
    writer.Write(text);
}

}  // namespace Engine
