#pragma once

#include <string>

#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"

namespace Engine::Cloud {

/// One stored value. That of another player is outside input: never use a part of it as a path.
class Item {
public:
    Item() = default;
    explicit Item(std::string json) : _json(std::move(json)) {}

    const std::string& Json() const { return _json; }
    /// A text without its quotes; a number or a record as its JSON.
    std::string Text() const { return _json.starts_with('"') ? As<std::string>() : _json; }
    /// Throws when it is no T.
    template <class T>
    T As(bool rejectsUnknownMembers = false) const {
        JsonReader reader;
        reader.RejectsUnknownMembers = rejectsUnknownMembers;
        return FromJson<T>(_json, reader);
    }

private:
    std::string _json;
};

/// By key, in the order in which they were asked for.
using Items = OrderedMap<std::string, Item>;

}  // namespace Engine::Cloud
