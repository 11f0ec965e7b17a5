#pragma once

#include <string>
#include <string_view>

#include "engine/assets/Assets.h"
#include "engine/base/Color.h"
#include "engine/base/Vector2.h"
#include "engine/scene/Object.h"

namespace Engine {

/// How two values mix. Switches and assets don't: the later one holds.
enum class AnimatedForm { Numbers, Angles, Turn, Switch, Asset };

/// A value that clips, tweens and scripts reach by name, whichever room it lives in: look it up
/// once, find who holds it once, then read and write plain numbers. The room that has the value
/// registers it, beside the component's code:
///
///     const bool isAnimated =
///     AnimatedProperty::Register<&CanvasGroup::Opacity>("CanvasGroup.Opacity");
///
/// An object's own are "position", "rotation" (degrees), "scale" and "active", as in scene files.
class AnimatedProperty {
public:
    static constexpr int MostNumbers = 4;

    std::string Name;
    AnimatedForm Form = AnimatedForm::Numbers;
    int Count = 1;  // of numbers
    /// The object itself or a component of it; none when it has no such component.
    Referable* (*FindHolder)(Object& object) = nullptr;
    void (*Read)(const Referable& holder, float* numbers) = nullptr;
    void (*Write)(Referable& holder, const float* numbers) = nullptr;
    /// For pictures and the like, in place of numbers.
    Share<Asset> (*Load)(std::string_view address) = nullptr;
    void (*WriteAsset)(Referable& holder, const Share<Asset>& asset) = nullptr;

    static const AnimatedProperty* Find(std::string_view name);
    static bool Register(AnimatedProperty property);
    /// A plain field of a component, or a reading method with the one that writes.
    template <auto Reads, auto Writes = nullptr>
    static bool Register(std::string name);
};

/// Plain values as numbers. A rotation is four.
template <class T>
struct NumbersOf;
template <>
struct NumbersOf<float> {
    static constexpr int Count = 1;
    static void Put(float value, float* numbers) { numbers[0] = value; }
    static float Take(const float* numbers) { return numbers[0]; }
};
template <>
struct NumbersOf<bool> {
    static constexpr int Count = 1;
    static void Put(bool value, float* numbers) { numbers[0] = value ? 1.0f : 0.0f; }
    static bool Take(const float* numbers) { return numbers[0] >= 0.5f; }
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

namespace AnimatedParts {

template <class Member>
struct MemberOf;
template <class T, class Value>
struct MemberOf<Value T::*> {
    using Class = T;
};

template <class T>
struct AssetIn {
    static constexpr bool IsAsset = false;
};
template <class T>
struct AssetIn<Share<T>> {
    static constexpr bool IsAsset = true;
    using Type = T;
};

template <auto Writes, auto Reads, class T, class Value>
void Put(T& holder, Value&& value) {
    if constexpr (std::is_same_v<decltype(Writes), std::nullptr_t>) {
        holder.*Reads = std::forward<Value>(value);
    } else {
        (holder.*Writes)(std::forward<Value>(value));
    }
}

}  // namespace AnimatedParts

template <auto Reads, auto Writes>
bool AnimatedProperty::Register(std::string name) {
    using namespace AnimatedParts;
    using Holder = typename MemberOf<decltype(Reads)>::Class;
    using Value = std::remove_cvref_t<std::invoke_result_t<decltype(Reads), const Holder&>>;

    AnimatedProperty property;
    property.Name = std::move(name);
    property.FindHolder = [](Object& object) -> Referable* { return object.Get<Holder>(); };
    if constexpr (AssetIn<Value>::IsAsset) {
        using Type = typename AssetIn<Value>::Type;
        property.Form = AnimatedForm::Asset;
        property.Count = 0;
        property.Load = [](std::string_view address) {
            return Share<Asset>(Assets::Get<Type>(address));
        };
        property.WriteAsset = [](Referable& holder, const Share<Asset>& asset) {
            Put<Writes, Reads>(static_cast<Holder&>(holder),
                               Share<Type>(static_cast<Type*>(asset.Get())));
        };
    } else {
        if constexpr (std::is_same_v<Value, bool>) property.Form = AnimatedForm::Switch;
        if constexpr (std::is_same_v<Value, Quaternion>) property.Form = AnimatedForm::Turn;
        property.Count = NumbersOf<Value>::Count;
        property.Read = [](const Referable& holder, float* numbers) {
            NumbersOf<Value>::Put(std::invoke(Reads, static_cast<const Holder&>(holder)), numbers);
        };
        property.Write = [](Referable& holder, const float* numbers) {
            Put<Writes, Reads>(static_cast<Holder&>(holder), NumbersOf<Value>::Take(numbers));
        };
    }
    return Register(std::move(property));
}

}  // namespace Engine
