/*
 * Keeps the current StoreReview, whose own Request fails every time.
 */
#include "engine/device/StoreReview.h"

#include "engine/base/Error.h"

namespace Engine {

Share<StoreReview>& StoreReview::Current() {
    static auto& current = *new Share<StoreReview>(MakeShare<StoreReview>());
    return current;
}

Task<> StoreReview::Request() {
    throw Error("there is no app store");
    // Never reached, but it makes this a coroutine, so the error ends up in the task.
    co_return;
}

}  // namespace Engine
