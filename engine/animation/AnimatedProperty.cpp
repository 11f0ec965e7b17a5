/*
 * Keeps the table of values that can be animated and finds them by name. An object's own values
 * are registered here as the program starts; a component's plain fields enter the table when Find
 * is first asked for them. HolderOn then tells whom to read from or write to, by the component's
 * type or by the registered finder.
 */
#include "engine/animation/AnimatedProperty.h"

#include <algorithm>
#include <map>

namespace Engine {
namespace {

// Made on first use, so static initialisers in other files can register in whatever order they
// run, and never destroyed. A map doesn't move its entries, so the pointers from Find stay valid
// as it grows.
auto& Properties() {
    static auto& properties = *new std::map<std::string, AnimatedProperty, std::less<>>();
    return properties;
}

Referable* Itself(Object& object) {
    return &object;
}

// Written by hand because the object holds a quaternion: reading turns it into three angles,
// writing turns them back.
PlainValue Angles() {
    PlainValue angles;
    angles.Name = "rotation";
    angles.Form = ValueForm::Angles;
    angles.Count = 3;
    angles.Read = [](const Referable& object, float* numbers) {
        NumbersOf<Vector3>::Put(static_cast<const Object&>(object).LocalRotation().EulerAngles(),
                                numbers);
    };
    angles.Write = [](Referable& object, const float* numbers) {
        static_cast<Object&>(object).SetLocalRotation(
            Quaternion::Euler(NumbersOf<Vector3>::Take(numbers)));
    };
    return angles;
}

template <auto Reads, auto Writes>
bool RegisterOwn(std::string name) {
    return AnimatedProperty::Register(PlainValue::Of<Object, Reads, Writes>(std::move(name)),
                                      &Itself);
}

const bool areRegistered =
    RegisterOwn<&Object::LocalPosition, &Object::SetLocalPosition>("position") &&
    RegisterOwn<&Object::LocalScale, &Object::SetLocalScale>("scale") &&
    RegisterOwn<&Object::IsActive, &Object::SetActive>("active") &&
    AnimatedProperty::Register(Angles(), &Itself) &&
    // The same without angles, for the clips of models.
    RegisterOwn<&Object::LocalRotation, &Object::SetLocalRotation>("turn");

}  // namespace

Referable* AnimatedProperty::HolderOn(Object& object) const {
    if (!_component) return _findHolder(object);
    // The type must be the very same one; the first such component is taken.
    for (const Share<Component>& component : object.Components())
        if (&component->Type() == _component) return component.Get();
    return nullptr;
}

const AnimatedProperty* AnimatedProperty::Find(std::string_view name) {
    const auto known = Properties().find(name);
    if (known != Properties().end()) return &known->second;

    // "CanvasGroup.Opacity" splits at its last dot into the type "CanvasGroup" and the field
    // "Opacity".
    const std::size_t dot = name.rfind('.');
    if (dot == std::string_view::npos) return nullptr;
    const ComponentType* type = ComponentType::Find(name.substr(0, dot));
    if (!type) return nullptr;
    const auto value =
        std::find_if(type->PlainValues.begin(), type->PlainValues.end(),
                     [&](const PlainValue& plain) { return plain.Name == name.substr(dot + 1); });
    if (value == type->PlainValues.end()) return nullptr;

    AnimatedProperty property;
    // Copies only the base part, whose name is the field's alone; the full name replaces it below,
    // as the table's key.
    static_cast<PlainValue&>(property) = *value;
    property.Name = name;
    property._component = type;
    return &Properties().emplace(name, std::move(property)).first->second;
}

// The first to take a name keeps it: a second registration changes nothing and returns false.
bool AnimatedProperty::Register(PlainValue value, HolderFinder findHolder) {
    AnimatedProperty property;
    static_cast<PlainValue&>(property) = std::move(value);
    property._findHolder = findHolder;
    std::string name = property.Name;
    return Properties().emplace(std::move(name), std::move(property)).second;
}

}  // namespace Engine
