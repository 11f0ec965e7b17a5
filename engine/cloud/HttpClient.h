#pragma once

#include <memory>

#include "engine/base/Background.h"
#include "engine/base/Owner.h"
#include "engine/cloud/IHttpClient.h"

namespace Engine::Cloud {

/// One download after the other, so that other work finds a thread. Only servers that prove who
/// they are count, and this machine.
class HttpClient : public IHttpClient, public Owner {
public:
    HttpClient();

    Task<std::string> Get(std::string address, CancellationToken token,
                          std::chrono::milliseconds limit) override;

private:
    std::shared_ptr<Background::Line> _line = std::make_shared<Background::Line>();
    CancellationSource _end;  // of the game
};

}  // namespace Engine::Cloud
