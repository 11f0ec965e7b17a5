#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

/// The number that stands for the name of an animator's state or parameter, the same in every run.
/// Calls take the name itself or such a number.
struct NameId {
    std::int32_t Value = 0;
    std::string_view Text = {};  // for messages; empty when only the number is known

    constexpr NameId(std::int32_t value) : Value(value) {}
    constexpr NameId(std::string_view name) : Value(Hash(name)), Text(name) {}
    constexpr NameId(const char* name) : NameId(std::string_view(name)) {}
    NameId(const std::string& name) : NameId(std::string_view(name)) {}

    friend constexpr bool operator==(const NameId& a, const NameId& b) {
        return a.Value == b.Value;
    }

private:
    static constexpr std::int32_t Hash(std::string_view name) {
        std::uint32_t hash = 0x811c9dc5;
        for (const char letter : name)
            hash = (hash ^ static_cast<unsigned char>(letter)) * 0x01000193;
        return static_cast<std::int32_t>(hash);
    }
};

}  // namespace Engine
