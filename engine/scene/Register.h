/*
 * Turns a component class into a ComponentType that files can name and Lifecycle can sort and call
 * by.
 */
#pragma once

// One line beside a component's code makes its class known to files:
//     REGISTER_COMPONENT(Orvane::Boot::RetryPopup);

#include "engine/assets/Describe.h"
#include "engine/scene/AuthoredReference.h"
#include "engine/scene/Component.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// An inherited member's pointer has the type of the class that declares it, so overriding OnFrame
// alone yields just HasFrame. An override in a class between T and Component counts too. Hooks
// must be accessible and not overloaded.
template <class T>
unsigned HooksOf() {
    // A hook that nobody has overridden is still the base's member.
    const auto flag = [](auto own, auto base, unsigned flag) {
        return std::is_same_v<decltype(own), decltype(base)> ? 0u : flag;
    };
    return flag(&T::OnStarted, &Component::OnStarted, HasStarted) |
           flag(&T::OnPhysics, &Component::OnPhysics, HasPhysics) |
           flag(&T::OnFrame, &Component::OnFrame, HasFrame) |
           flag(&T::OnLate, &Component::OnLate, HasLate) |
           flag(&T::OnFocusChanged, &Component::OnFocusChanged, HasFocusChanged) |
           flag(&T::OnQuitting, &Component::OnQuitting, HasQuitting);
}

template <class T>
bool RegisterComponent() {
    auto type = std::make_unique<ComponentType>();
    DescribeType<T>(*type);
    type->Order = T::Order;
    type->Hooks = HooksOf<T>();
    // True for derived classes as well, so a scene file's key finds them by their base.
    type->Includes = [](const Component& component) {
        return dynamic_cast<const T*>(&component) != nullptr;
    };
    return AuthoredType::Register(std::move(type));
}

}  // namespace Engine

// Registers while the static variables of that source file are initialised.
#define REGISTER_COMPONENT(Class)                                    \
    [[maybe_unused]] static const bool ENGINE_UNIQUE(isRegistered) = \
        ::Engine::RegisterComponent<Class>()
