/*
 * Copies a tree of objects in two passes that share one table of originals and their copies. The
 * first builds all objects and components, the second fills in the components' fields.
 */
#include "engine/scene/Copier.h"

#include "engine/scene/ComponentType.h"

namespace Engine {

Share<Object> Copier::Copy(const Object& original) {
    Copies copies;
    Share<Object> copy = CopyTree(original, copies);
    // Only now is the table complete: a field may refer to an object or component that stands
    // later in the tree than its own.
    CopyValues(original, *copy, copies);
    return copy;
}

Share<Object> Copier::CopyTree(const Object& original, Copies& copies) {
    Share<Object> copy(new Object(original._name));
    // Every object and component is entered as soon as its twin exists; one left out would be
    // unknown to the second pass.
    copies.Add(original, *copy);
    copy->_tag = original._tag;
    copy->_layer = original._layer;
    copy->_active = original._active;
    copy->SetLocalPosition(original.LocalPosition());
    copy->SetLocalRotation(original.LocalRotation());
    copy->SetLocalScale(original.LocalScale());
    for (const Share<Component>& component : original._components) {
        Component& twin = copy->AttachComponent(component->Type());
        copies.Add(*component, twin);
    }
    for (const Share<Object>& child : original._children)
        copy->Adopt(CopyTree(*child, copies));
    return copy;
}

void Copier::CopyValues(const Object& original, Object& copy, const Copies& copies) {
    // Originals and copies are paired by index alone, so the first pass must keep number and order
    // of components and children.
    for (std::size_t i = 0; i < original._components.size(); ++i) {
        const Component& component = *original._components[i];
        for (const AuthoredType::Field& field : component.Type().Fields)
            field.Copy(component, *copy._components[i], copies);
    }
    for (std::size_t i = 0; i < original._children.size(); ++i)
        CopyValues(*original._children[i], *copy._children[i], copies);
}

}  // namespace Engine
