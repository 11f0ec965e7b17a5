#pragma once

#include <fmt/format.h>

#include <string_view>

#include "engine/base/Json.h"
#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane::Utils {

/// Single values that designers can change without a table of their own, members of one remote
/// object.
class RemoteConstants {
public:
    static bool HasKey(std::string_view key) { return Find(key) != nullptr; }

    template <class T>
    static T Get(std::string_view key, T defaultValue) {
        const Engine::JsonValue* value = Find(key);
        if (!value) {
            Debugger::OrvaneLogger::Log(fmt::format("RemoteConstants: key '{}' not found.", key));
            return defaultValue;
        }
        try {
            T converted = defaultValue;
            Engine::JsonReader reader;
            Engine::ReadJson(converted, *value, reader);
            return converted;
        } catch (const std::exception& problem) {
            Debugger::OrvaneLogger::Log(
                fmt::format("RemoteConstants: could not convert '{}' to {}. {}", key,
                            Engine::ShortTypeName<T>(), problem.what()));
            return defaultValue;
        }
    }

    /// The next read loads them again.
    static void Dispose();

private:
    static const Engine::JsonValue* Find(std::string_view key);
    static void Load();
};

}  // namespace Orvane::Utils
