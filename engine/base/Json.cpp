/*
 * Holds the JSON forms that need no template: free-form values are copied whole, and flags take a
 * detour through a plain array.
 */
#include "engine/base/Json.h"

#include "engine/base/JsonParse.h"

namespace Engine {

void JsonForm<JsonValue>::Read(JsonValue& target, const JsonValue& value, JsonReader& reader) {
    target = value;
}

void JsonForm<std::vector<bool>>::Read(std::vector<bool>& target, const JsonValue& value,
                                       JsonReader& reader) {
    // Its elements have no address of their own to read to.
    const auto count = JsonParts::CountElements(value);
    const auto flags = std::make_unique<bool[]>(count);
    const auto at = [](void* list, std::size_t index, std::size_t) -> void* {
        return static_cast<bool*>(list) + index;
    };
    // Reading fills the array first, so if it throws, the target keeps its old flags. The array
    // has its full size from the start, so the index alone finds a place.
    JsonParts::ReadList(flags.get(), at, JsonTypeOf<bool>(), value, reader);
    target.assign(flags.get(), flags.get() + count);
}
void JsonForm<std::vector<bool>>::Write(const std::vector<bool>& values, JsonWriter& writer) {
    writer.BeginArray();
    for (const bool value : values)
        writer.Write(value);
    writer.EndArray();
}

}  // namespace Engine
