#pragma once

#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Json.h"

namespace Orvane::SceneLoading {

/// Names a scene by its address, as files write it: "menu/Home".
struct SceneReference {
    std::string Address;

    friend bool operator==(const SceneReference&, const SceneReference&) = default;
};

using SceneList = std::vector<SceneReference>;

}  // namespace Orvane::SceneLoading

/// An address that leads to no scene is an error of the file that holds it.
template <>
struct Engine::JsonForm<Orvane::SceneLoading::SceneReference> {
    static void Read(Orvane::SceneLoading::SceneReference& target, const JsonValue& value,
                     JsonReader& reader) {
        JsonParts::ReadText(target.Address, value, reader);
        const AssetRecord* record = Assets::Index().Find(target.Address);
        if (!record || record->Kind != "Scene") reader.Fail("the address of a scene", value);
    }
    static void Write(const Orvane::SceneLoading::SceneReference& value, JsonWriter& writer) {
        writer.Write(std::string_view(value.Address));
    }
};
