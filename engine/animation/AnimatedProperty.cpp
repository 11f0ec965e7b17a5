#include "engine/animation/AnimatedProperty.h"

#include <map>

namespace Engine {
namespace {

auto& Properties() {
    static auto& properties = *new std::map<std::string, AnimatedProperty, std::less<>>();
    return properties;
}

Object& AsObject(Referable& holder) {
    return static_cast<Object&>(holder);
}
const Object& AsObject(const Referable& holder) {
    return static_cast<const Object&>(holder);
}

template <auto Reads, auto Writes>
bool RegisterOwn(std::string name, AnimatedForm form) {
    using Value = std::invoke_result_t<decltype(Reads), const Object&>;
    return AnimatedProperty::Register({
        .Name = std::move(name),
        .Form = form,
        .Count = NumbersOf<Value>::Count,
        .FindHolder = [](Object& object) -> Referable* { return &object; },
        .Read = [](const Referable& holder,
                   float* numbers) { NumbersOf<Value>::Put((AsObject(holder).*Reads)(), numbers); },
        .Write =
            [](Referable& holder, const float* numbers) {
                (AsObject(holder).*Writes)(NumbersOf<Value>::Take(numbers));
            },
    });
}

const bool areRegistered =
    RegisterOwn<&Object::LocalPosition, &Object::SetLocalPosition>("position",
                                                                   AnimatedForm::Numbers) &&
    RegisterOwn<&Object::LocalScale, &Object::SetLocalScale>("scale", AnimatedForm::Numbers) &&
    RegisterOwn<&Object::LocalRotation, &Object::SetLocalRotation>("turn", AnimatedForm::Turn) &&
    RegisterOwn<&Object::IsActive, &Object::SetActive>("active", AnimatedForm::Switch) &&
    AnimatedProperty::Register({
        .Name = "rotation",
        .Form = AnimatedForm::Angles,
        .Count = 3,
        .FindHolder = [](Object& object) -> Referable* { return &object; },
        .Read =
            [](const Referable& holder, float* numbers) {
                NumbersOf<Vector3>::Put(AsObject(holder).LocalRotation().EulerAngles(), numbers);
            },
        .Write =
            [](Referable& holder, const float* numbers) {
                AsObject(holder).SetLocalRotation(
                    Quaternion::Euler(NumbersOf<Vector3>::Take(numbers)));
            },
    });

}  // namespace

const AnimatedProperty* AnimatedProperty::Find(std::string_view name) {
    const auto found = Properties().find(name);
    return found == Properties().end() ? nullptr : &found->second;
}

bool AnimatedProperty::Register(AnimatedProperty property) {
    std::string name = property.Name;
    return Properties().emplace(std::move(name), std::move(property)).second;
}

}  // namespace Engine
