/*
 * Teaches the JSON reader and writer about references to objects and components and about events.
 * The templates do only what depends on the type, such as picking the component from the object
 * found; the rest goes to the shared functions in AuthoredParts. References to data assets are
 * kept out by the constraint.
 */
#pragma once

#include "engine/assets/DataReference.h"
#include "engine/assets/Event.h"
#include "engine/base/Error.h"
#include "engine/scene/AuthoredCall.h"
#include "engine/scene/Authoring.h"

namespace Engine {

namespace AuthoredParts {

const Authoring& PlaceOf(const JsonReader& reader);
Object* ReadObject(const JsonValue& value, JsonReader& reader);
void ReadEvent(EventBase& event, const JsonValue& value, JsonReader& reader);
void WriteReference(const Referable* target, JsonWriter& writer);

}  // namespace AuthoredParts

/// An object or component by its path. For a component, the object that has it is enough.
template <class T>
    requires(!std::derived_from<T, DataAsset>)
struct JsonForm<Ref<T>> {
    static void Read(Ref<T>& target, const JsonValue& value, JsonReader& reader) {
        Object* object = AuthoredParts::ReadObject(value, reader);
        if constexpr (std::is_same_v<T, Object>) {
            target = object;
        } else {
            // A null in the file clears the reference without complaint; only an object that lacks
            // the component fails.
            target = object ? object->Get<T>() : nullptr;
            if (object && !target) reader.Fail(object->Path() + " has no " + ShortTypeName<T>());
        }
    }
    static void Write(const Ref<T>& value, JsonWriter& writer) {
        // The cast at run time also serves a T that isn't itself derived from Referable, such as
        // an interface of components.
        AuthoredParts::WriteReference(dynamic_cast<const Referable*>(value.Get()), writer);
    }
};

/// One call or a list of calls.
template <std::derived_from<EventBase> T>
struct JsonForm<T> {
    static void Read(T& target, const JsonValue& value, JsonReader& reader) {
        AuthoredParts::ReadEvent(target, value, reader);
    }
    // The calls aren't written back: whatever the event holds, null comes out.
    static void Write(const T&, JsonWriter& writer) { writer.Null(); }
};

}  // namespace Engine
