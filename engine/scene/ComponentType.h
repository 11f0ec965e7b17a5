#pragma once

#include "engine/assets/AuthoredType.h"

namespace Engine {

class Component;

/// The hooks that a class has of its own: the others cost nothing.
enum HookFlags : unsigned {
    HasStarted = 1 << 0,
    HasPhysics = 1 << 1,
    HasFrame = 1 << 2,
    HasLate = 1 << 3,
    HasFocusChanged = 1 << 4,
    HasQuitting = 1 << 5,
};

class ComponentType final : public AuthoredType {
public:
    int Order = 0;
    unsigned Hooks = 0;
    /// Whether a component is of this class or of one that derives from it.
    bool (*Includes)(const Component& component) = nullptr;

    /// None when the name is unknown or another kind of class.
    static const ComponentType* Find(std::string_view name) {
        return dynamic_cast<const ComponentType*>(AuthoredType::Find(name));
    }
    static const ComponentType& Of(const std::type_info& info) {
        return static_cast<const ComponentType&>(AuthoredType::Of(info));
    }
};

}  // namespace Engine
