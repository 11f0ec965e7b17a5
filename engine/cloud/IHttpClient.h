#pragma once

#include <chrono>
#include <string>

#include "engine/base/Cancellation.h"
#include "engine/base/Share.h"
#include "engine/base/Task.h"

namespace Engine::Cloud {

/// Downloads whole files from the internet.
class IHttpClient : public Counted {
public:
    /// There is always one. Assign another to replace it.
    static Share<IHttpClient>& Current();

    /// Gives the body. An answer that is no success fails, and so does one that takes longer than
    /// the limit.
    virtual Task<std::string> Get(std::string address, CancellationToken token = {},
                                  std::chrono::milliseconds limit = std::chrono::seconds(30)) = 0;
};

}  // namespace Engine::Cloud
