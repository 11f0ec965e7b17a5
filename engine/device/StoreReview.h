#pragma once

#include "engine/base/Share.h"
#include "engine/base/Task.h"

namespace Engine {

/// The app store's own question for a rating, which it asks over the game. A desktop has none: the
/// request fails there.
class StoreReview : public Counted {
public:
    /// There is always one. Assign another to replace it.
    static Share<StoreReview>& Current();

    /// Fails with the reason when the store won't ask.
    virtual Task<> Request();
    /// After a request that went through.
    virtual void Show() {}
};

}  // namespace Engine
