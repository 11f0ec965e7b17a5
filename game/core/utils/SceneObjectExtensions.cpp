/*
 * Small helpers for an object's parent, children, tags and layer. The parent helpers do nothing or
 * answer false at the root, and the tag and layer helpers call themselves to cover the whole tree
 * below.
 */
#include "game/core/utils/SceneObjectExtensions.h"

#include <algorithm>

#include "game/core/utils/MathExtensions.h"

namespace Orvane::Utils {

using Engine::Object;
using Engine::Share;

bool IsParentActive(const Object& object) {
    return object.Parent() && object.Parent()->IsActiveInScene();
}

void SetParentActive(const Object& object, bool isActive) {
    if (object.Parent()) object.Parent()->SetActive(isActive);
}

bool HasTag(const Object& object, std::string_view tag, bool searchInChildren) {
    if (object.Tag() == tag) return true;
    return searchInChildren &&
           std::ranges::any_of(object.Children(), [&](const Share<Object>& child) {
               // Goes depth first and stops at the first match.
               return HasTag(*child, tag, true);
           });
}

void SetLayerRecursively(Object& object, int layer) {
    object.SetLayer(layer);
    for (const Share<Object>& child : object.Children())
        SetLayerRecursively(*child, layer);
}

Object* GetSiblingAtWrappedIndex(const Object* parent, int index) {
    if (!parent || parent->Children().empty()) return nullptr;
    // Repeat includes both ends, so the last index is passed, not the count: with three children,
    // 3 leads to 0 and -1 to 2.
    const int last = static_cast<int>(parent->Children().size()) - 1;
    return parent->Children()[static_cast<std::size_t>(Repeat(index, 0, last))].Get();
}

}  // namespace Orvane::Utils
