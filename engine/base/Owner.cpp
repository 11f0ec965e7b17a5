/*
 * Ends an owner's belongings one by one, and tells latecomers at once.
 */
#include "engine/base/Owner.h"

namespace Engine {

void Owner::Take(Belonging& belonging) {
    if (_hasEnded) return belonging.OwnerEnded();
    _belongings.Add(belonging);
}

void Owner::EndBelongings() {
    // Set first, so that whatever is taken during OwnerEnded is refused and the loop comes to an
    // end.
    _hasEnded = true;
    while (Belonging* belonging = _belongings.First()) {
        // Unlinked before the call, because the belonging may be gone after it.
        belonging->Unlink();
        belonging->OwnerEnded();
    }
}

}  // namespace Engine
