/*
 * Turns a field, or a pair of reading and writing methods, into a record of plain function
 * pointers that work on a type-erased holder. PlainValue::Of deduces the value's type and picks
 * one of two paths: numbers pass through NumbersOf into a float array and back, while assets are
 * loaded by address and assigned whole. Both paths write through SetPlainValue. The field or
 * methods are template arguments, so the lambdas capture nothing and can be stored as bare
 * pointers.
 */
#pragma once

#include <cmath>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/assets/Assets.h"
#include "engine/base/Color.h"
#include "engine/base/Quaternion.h"
#include "engine/base/Vector2.h"
#include "engine/base/Vector3.h"

namespace Engine {

/// How two values mix. Switches and assets don't: the later one holds.
enum class ValueForm { Numbers, Angles, Turn, Switch, Asset };

/// A value of a component as numbers or an asset, for whoever moves it by name while the game runs.
/// Every public field of these types is one.
struct PlainValue {
    // The largest Count among the NumbersOf types here, so a buffer of this length fits any of
    // them.
    static constexpr int MostNumbers = 4;

    std::string Name;
    // Of sets Switch, Turn or Asset by type and leaves Numbers for the rest, since a type alone
    // doesn't mark an angle.
    ValueForm Form = ValueForm::Numbers;
    int Count = 1;  // of numbers
    // Read and Write are set for numbers, Load and WriteAsset for assets; the other pair stays
    // null, so look at Form before calling.
    void (*Read)(const Referable& holder, float* numbers) = nullptr;
    void (*Write)(Referable& holder, const float* numbers) = nullptr;
    /// For pictures and the like, in place of numbers.
    Share<Asset> (*Load)(std::string_view address) = nullptr;
    void (*WriteAsset)(Referable& holder, const Share<Asset>& asset) = nullptr;

    /// A field, or a reading method with the one that writes.
    template <class Holder, auto Reads, auto Writes = nullptr>
    static PlainValue Of(std::string name);
};

/// How a type stands as numbers. Types without it can't be moved.
template <class T>
struct NumbersOf {
    // Zero marks a type as unsupported, and IsPlainValue tests for it.
    static constexpr int Count = 0;
};
template <std::floating_point T>
struct NumbersOf<T> {
    static constexpr int Count = 1;
    static void Put(T value, float* numbers) { numbers[0] = static_cast<float>(value); }
    static T Take(const float* numbers) { return static_cast<T>(numbers[0]); }
};
// Covers bool as well. Large integers lose precision on the way through float: 16777217 comes back
// as 16777216.
template <std::integral T>
struct NumbersOf<T> {
    static constexpr int Count = 1;
    static void Put(T value, float* numbers) { numbers[0] = static_cast<float>(value); }
    // Rounds to the nearest whole number, halves away from zero, where a bare cast would cut off:
    // 2.7 gives 3 and -2.5 gives -3. A bool turns true from 0.5 upwards.
    static T Take(const float* numbers) { return static_cast<T>(std::lround(numbers[0])); }
};
template <>
struct NumbersOf<Vector2> {
    static constexpr int Count = 2;
    static void Put(Vector2 value, float* numbers) { numbers[0] = value.X, numbers[1] = value.Y; }
    static Vector2 Take(const float* numbers) { return {numbers[0], numbers[1]}; }
};
template <>
struct NumbersOf<Vector3> {
    static constexpr int Count = 3;
    static void Put(Vector3 value, float* numbers) {
        numbers[0] = value.X, numbers[1] = value.Y, numbers[2] = value.Z;
    }
    static Vector3 Take(const float* numbers) { return {numbers[0], numbers[1], numbers[2]}; }
};
template <>
struct NumbersOf<Quaternion> {
    static constexpr int Count = 4;
    static void Put(Quaternion value, float* numbers) {
        numbers[0] = value.X, numbers[1] = value.Y, numbers[2] = value.Z, numbers[3] = value.W;
    }
    static Quaternion Take(const float* numbers) {
        return {numbers[0], numbers[1], numbers[2], numbers[3]};
    }
};
template <>
struct NumbersOf<Color> {
    static constexpr int Count = 4;
    static void Put(Color value, float* numbers) {
        numbers[0] = value.R, numbers[1] = value.G, numbers[2] = value.B, numbers[3] = value.A;
    }
    static Color Take(const float* numbers) {
        return {numbers[0], numbers[1], numbers[2], numbers[3]};
    }
};

template <class T>
constexpr bool IsSharedAsset = false;
// Matches only a Share whose type derives from Asset; a Share of anything else is no plain value.
template <std::derived_from<Asset> T>
constexpr bool IsSharedAsset<Share<T>> = true;

template <class T>
constexpr bool IsPlainValue = NumbersOf<T>::Count > 0 || IsSharedAsset<T>;

// The downcast is unchecked, so the target must really be a Holder.
template <class Holder, auto Reads, auto Writes, class Value>
void SetPlainValue(Referable& target, Value value) {
    Holder& holder = static_cast<Holder&>(target);
    // Without a writing method, Reads must be a data member and is assigned directly. The branch
    // is chosen at compile time because assigning to a method pointer would not compile.
    if constexpr (std::is_same_v<decltype(Writes), std::nullptr_t>)
        holder.*Reads = std::move(value);
    else
        (holder.*Writes)(std::move(value));
}

// Value is what Reads yields without const or reference, so a getter that returns a const
// reference is treated like a field of the same type.
template <class Holder, auto Reads, auto Writes>
PlainValue PlainValue::Of(std::string name) {
    using Value = std::remove_cvref_t<std::invoke_result_t<decltype(Reads), const Holder&>>;
    PlainValue plain;
    plain.Name = std::move(name);
    if constexpr (IsSharedAsset<Value>) {
        using Type = std::remove_reference_t<decltype(*std::declval<Value>())>;
        plain.Form = ValueForm::Asset;
        // No floats belong to an asset, so loops over Count do nothing.
        plain.Count = 0;
        plain.Load = [](std::string_view address) {
            return Share<Asset>(Assets::Get<Type>(address));
        };
        plain.WriteAsset = [](Referable& holder, const Share<Asset>& asset) {
            // Also an unchecked downcast: the asset must be of the type that Load gets.
            SetPlainValue<Holder, Reads, Writes>(holder, Value(static_cast<Type*>(asset.Get())));
        };
    } else {
        if constexpr (std::is_same_v<Value, bool>) plain.Form = ValueForm::Switch;
        if constexpr (std::is_same_v<Value, Quaternion>) plain.Form = ValueForm::Turn;
        plain.Count = NumbersOf<Value>::Count;
        plain.Read = [](const Referable& holder, float* numbers) {
            // std::invoke accepts both a data member and a const method, so fields and getters
            // share this line.
            NumbersOf<Value>::Put(std::invoke(Reads, static_cast<const Holder&>(holder)), numbers);
        };
        plain.Write = [](Referable& holder, const float* numbers) {
            SetPlainValue<Holder, Reads, Writes>(holder, NumbersOf<Value>::Take(numbers));
        };
    }
    return plain;
}

}  // namespace Engine
