/*
 * Throws for an empty Ref out of line, which spares Ref.h the error and reflection headers.
 */
#include "engine/base/Ref.h"

#include "engine/base/Error.h"
#include "engine/base/Reflection.h"

namespace Engine {

void ThrowEmptyReference(const std::type_info& target) {
    throw InvalidOperation("a reference to " + ShortTypeName(target) + " is empty");
}

}  // namespace Engine
