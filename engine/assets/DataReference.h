#pragma once

#include <concepts>

#include "engine/assets/Assets.h"
#include "engine/assets/DataAsset.h"
#include "engine/base/Json.h"
#include "engine/base/Ref.h"

namespace Engine {

/// Something that is loaded by its address and held by whoever has the field.
template <std::derived_from<Asset> T>
struct JsonForm<Share<T>> {
    static void Read(Share<T>& target, const JsonValue& value, JsonReader& reader) {
        target = nullptr;
        std::string address;
        JsonParts::ReadText(address, value, reader);
        if (address.empty()) return;
        target = Assets::Get<T>(address);
        if (target) return;
        // Something plain shows where a picture is missing.
        if constexpr (requires { T::Placeholder(); }) target = T::Placeholder();
        reader.Fail("the address of a " + std::string(T::Kind), value);
    }
    static void Write(const Share<T>& value, JsonWriter& writer) {
        if (!value) return writer.Null();
        writer.Write(std::string_view(value->Address()));
    }
};

/// Data assets are never freed, so a plain reference does.
template <std::derived_from<DataAsset> T>
struct JsonForm<Ref<T>> {
    static void Read(Ref<T>& target, const JsonValue& value, JsonReader& reader) {
        target = nullptr;
        std::string address;
        JsonParts::ReadText(address, value, reader);
        if (address.empty()) return;
        target = dynamic_cast<T*>(Assets::Get<DataAsset>(address).Get());
        if (!target) reader.Fail("the address of a " + ShortTypeName<T>(), value);
    }
    static void Write(const Ref<T>& value, JsonWriter& writer) {
        if (!value) return writer.Null();
        writer.Write(std::string_view(value->Address()));
    }
};

}  // namespace Engine
