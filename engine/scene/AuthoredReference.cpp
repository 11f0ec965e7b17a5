/*
 * Reads and writes what JSON says about objects and events, for the templates that know the exact
 * types. Paths and calls are resolved from the Authoring that the reader carries as its context.
 */
#include "engine/scene/AuthoredReference.h"

#include "engine/base/JsonParse.h"

namespace Engine::AuthoredParts {

const Authoring& PlaceOf(const JsonReader& reader) {
    // The context is untyped: whoever sets it must point it to an Authoring, as the cast can't
    // check that.
    if (!reader.Context) throw Error("only scenes and templates can refer to objects");
    return *static_cast<const Authoring*>(reader.Context);
}

Object* ReadObject(const JsonValue& value, JsonReader& reader) {
    if (value.is_null()) return nullptr;
    if (!value.is_string()) reader.Fail("a path", value);
    return &PlaceOf(reader).FindObject(std::string_view(value.get_string()));
}

// Calls itself for each entry, so lists within lists end up as one row of calls.
void ReadEvent(EventBase& event, const JsonValue& value, JsonReader& reader) {
    if (value.is_string())
        return event.AddCall(ReadCall(std::string_view(value.get_string()), PlaceOf(reader)));
    if (!value.is_array()) reader.Fail("a call or a list of calls", value);
    for (const JsonValue& call : value.get_array())
        ReadEvent(event, call, reader);
}

// A component is written as the path of its object, and null or any other kind of target as null.
void WriteReference(const Referable* target, JsonWriter& writer) {
    if (const auto* component = dynamic_cast<const Component*>(target))
        target = &component->GetObject();
    const auto* object = dynamic_cast<const Object*>(target);
    if (!object) return writer.Null();
    writer.Write(std::string_view(object->Path()));
}

}  // namespace Engine::AuthoredParts
