#pragma once

#include "engine/assets/Copies.h"
#include "engine/scene/Object.h"

namespace Engine {

/// Copies objects with all below them. The copy belongs to no scene yet, and no hook has run.
class Copier {
public:
    static Share<Object> Copy(const Object& original);

private:
    static Share<Object> CopyTree(const Object& original, Copies& copies);
    static void CopyValues(const Object& original, Object& copy, const Copies& copies);
};

}  // namespace Engine
