/*
 * Keeps one current object for the whole interface and tells the old and the new one when it
 * changes.
 */
#include "engine/ui/Selection.h"

namespace Engine {
namespace {

Ref<Object>& TheCurrent() {
    static auto& current = *new Ref<Object>();
    return current;
}

}  // namespace

Object* Selection::Current() {
    return TheCurrent().Get();
}

void Selection::Select(Object* object) {
    const Ref<Object> old = TheCurrent();
    if (old == object) return;
    TheCurrent() = object;
    // The new object is already current here, so a handler that asks or selects again works on the
    // new state.
    if (auto* left = old ? old->Get<ISelectable>() : nullptr) left->OnDeselected();
    if (TheCurrent() != object) return;  // the old one has selected another
    if (auto* taken = object ? object->Get<ISelectable>() : nullptr) taken->OnSelected();
}

void Selection::PressedAt(Object* object) {
    const Object* current = Current();
    if (!current) return;
    if (object && (object == current || object->IsBelow(*current))) return;
    Clear();
}

}  // namespace Engine
