#pragma once

#include <string_view>

#include "engine/scene/Object.h"

// What the objects of a scene are asked beyond their own members. Searches up and down the tree are
// `GetAbove`, `GetBelow`, `GetAllBelow` and `FindDeep` of the object itself.
namespace Orvane::Utils {

/// False without a parent.
bool IsParentActive(const Engine::Object& object);
void SetParentActive(const Engine::Object& object, bool isActive);

bool HasTag(const Engine::Object& object, std::string_view tag, bool searchInChildren = false);

/// And of all below it.
void SetLayerRecursively(Engine::Object& object, int layer);

/// The child at a place that goes round: -1 is the last one. None without children.
Engine::Object* GetSiblingAtWrappedIndex(const Engine::Object* parent, int index);
inline Engine::Object* GetNextSibling(const Engine::Object* parent, int currentIndex) {
    return GetSiblingAtWrappedIndex(parent, currentIndex + 1);
}
inline Engine::Object* GetPreviousSibling(const Engine::Object* parent, int currentIndex) {
    return GetSiblingAtWrappedIndex(parent, currentIndex - 1);
}

}  // namespace Orvane::Utils
