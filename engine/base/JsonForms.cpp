#include "engine/base/JsonForms.h"

namespace Engine {
namespace {

void ReadNumbers(std::span<float* const> targets, std::string_view names, const JsonValue& value,
                 JsonReader& reader) {
    if (value.is_null()) return;
    for (std::size_t i = 0; i < targets.size(); ++i) {
        const JsonValue* part = nullptr;
        if (value.is_array() && value.get_array().size() == targets.size()) part = &value.get_array()[i];
        if (value.is_object()) part = value.get_object().if_contains(names.substr(i, 1));
        if (!part && !value.is_object()) reader.Fail(std::to_string(targets.size()) + " numbers", value);
        if (part) *targets[i] = JsonParts::ReadFloat(*part, reader);
    }
}

void WriteNumbers(std::initializer_list<float> values, JsonWriter& writer) {
    writer.BeginArray();
    for (const float value : values) {
        writer.Write(value);
        writer.Comma();
    }
    writer.EndArray();
}

}  // namespace

void JsonForm<Vector2>::Read(Vector2& target, const JsonValue& value, JsonReader& reader) {
    float* const parts[] = {&target.X, &target.Y};
    ReadNumbers(parts, "xy", value, reader);
}
void JsonForm<Vector2>::Write(const Vector2& value, JsonWriter& writer) {
    WriteNumbers({value.X, value.Y}, writer);
}

void JsonForm<Vector3>::Read(Vector3& target, const JsonValue& value, JsonReader& reader) {
    float* const parts[] = {&target.X, &target.Y, &target.Z};
    ReadNumbers(parts, "xyz", value, reader);
}
void JsonForm<Vector3>::Write(const Vector3& value, JsonWriter& writer) {
    WriteNumbers({value.X, value.Y, value.Z}, writer);
}

void JsonForm<Color>::Read(Color& target, const JsonValue& value, JsonReader& reader) {
    if (!value.is_string()) {
        float* const parts[] = {&target.R, &target.G, &target.B, &target.A};
        return ReadNumbers(parts, "rgba", value, reader);
    }
    const auto color = Color::FromText(std::string_view(value.get_string()));
    if (!color) reader.Fail("a colour's name or #RRGGBB", value);
    target = *color;
}
void JsonForm<Color>::Write(const Color& value, JsonWriter& writer) {
    writer.BeginObject();
    for (const auto& [name, share] : {std::pair("r", value.R), {"g", value.G}, {"b", value.B}, {"a", value.A}}) {
        writer.Member(name);
        writer.Write(share);
        writer.Comma();
    }
    writer.EndObject();
}

void JsonForm<DateTime>::Read(DateTime& target, const JsonValue& value, JsonReader& reader) {
    if (value.is_null()) return;
    const auto instant = value.is_string()
                             ? DateTime::Parse(std::string_view(value.get_string()), DateTimeKind::Unspecified)
                             : std::nullopt;
    if (!instant) reader.Fail("a date and time", value);
    target = *instant;
}
void JsonForm<DateTime>::Write(const DateTime& value, JsonWriter& writer) {
    writer.Write(std::string_view(value.ToIso()));
}

}  // namespace Engine
