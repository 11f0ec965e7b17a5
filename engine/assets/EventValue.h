/*
 * Holds one value of a few fixed kinds and converts between those kinds and the C++ types that
 * callers use. The constructor picks the kind from the type at compile time, Is asks whether a
 * type can be taken out, and As takes it out. As needs a true Is for the same type first, because
 * std::get throws when another kind is held.
 */
#pragma once

#include <cstdint>
#include <string>
#include <type_traits>
#include <variant>

#include "engine/base/Color.h"
#include "engine/base/Ref.h"

namespace Engine {

/// What an event hands to the operations that files name: nothing, or one plain value or reference.
class EventValue {
public:
    EventValue() = default;
    template <class T>
    explicit EventValue(const T& value) {
        // Must stand before the integral case: bool counts as integral too and would be stored as
        // a number.
        if constexpr (std::is_same_v<T, bool>) {
            _value = value;
        } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
            _value = static_cast<std::int64_t>(value);
        } else if constexpr (std::is_floating_point_v<T>) {
            _value = static_cast<double>(value);
        } else if constexpr (std::is_convertible_v<T, std::string>) {
            _value = std::string(value);
        } else if constexpr (std::is_same_v<T, Color>) {
            _value = value;
        } else if constexpr (IsRef<T>::value) {
            // An interface may name something that is no Referable by type, yet always is one.
            if (value) _value = Ref<Referable>(dynamic_cast<Referable*>(value.Get()));
        }
        // Anything else is for listeners in code alone.
    }

    bool IsEmpty() const { return std::holds_alternative<std::monostate>(_value); }

    // Whole numbers widen but fractions never narrow: a stored 3 passes Is<float>, while a stored
    // 3.0 fails Is<int>.
    template <class T>
    bool Is() const {
        if constexpr (std::is_same_v<T, bool>)
            return std::holds_alternative<bool>(_value);
        else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
            return std::holds_alternative<std::int64_t>(_value);
        else if constexpr (std::is_floating_point_v<T>)
            return std::holds_alternative<double>(_value) ||
                   std::holds_alternative<std::int64_t>(_value);
        else if constexpr (std::is_same_v<T, std::string> || std::is_same_v<T, std::string_view>)
            return std::holds_alternative<std::string>(_value);
        else if constexpr (std::is_same_v<T, Color>)
            return std::holds_alternative<Color>(_value);
        else if constexpr (IsRef<T>::value)
            return std::holds_alternative<Ref<Referable>>(_value) || IsEmpty();
        else
            return false;
    }
    template <class T>
    T As() const {
        if constexpr (std::is_same_v<T, bool>)
            return std::get<bool>(_value);
        else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
            return static_cast<T>(std::get<std::int64_t>(_value));
        else if constexpr (std::is_floating_point_v<T>) {
            // Is lets a whole number through for floating types, so both alternatives have to be
            // handled here.
            const auto* whole = std::get_if<std::int64_t>(&_value);
            return static_cast<T>(whole ? static_cast<double>(*whole) : std::get<double>(_value));
        } else if constexpr (std::is_same_v<T, std::string> || std::is_same_v<T, std::string_view>)
            return std::get<std::string>(_value);
        else if constexpr (std::is_same_v<T, Color>)
            return std::get<Color>(_value);
        else if constexpr (IsRef<T>::value) {
            // A null reference is stored as nothing, so nothing reads back as a null reference.
            if (IsEmpty()) return {};
            // The cast gives null when the object is of another type, so the result can be null
            // even after Is said yes.
            return T(
                dynamic_cast<typename IsRef<T>::Target*>(std::get<Ref<Referable>>(_value).Get()));
        }
    }

    const Ref<Referable>* Reference() const { return std::get_if<Ref<Referable>>(&_value); }

private:
    template <class T>
    struct IsRef : std::false_type {};
    // Matches only Ref itself and yields the type it points to, which As needs for its cast.
    template <class T>
    struct IsRef<Ref<T>> : std::true_type {
        using Target = T;
    };

    // The first alternative is what a default-built value holds, and what IsEmpty looks for.
    std::variant<std::monostate, bool, std::int64_t, double, std::string, Color, Ref<Referable>>
        _value;
};

}  // namespace Engine
