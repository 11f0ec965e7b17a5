/*
 * Hands out random codes and remembers in memory whom each stands for, until it is spent.
 */
#include "engine/cloud/local/PlatformCodes.h"

#include "engine/cloud/local/Secrets.h"

namespace Engine::Cloud {

std::string PlatformCodes::Issue(std::string platformPlayer) {
    std::string code = RandomHex(16);
    _players.Set(code, std::move(platformPlayer));
    return code;
}

std::optional<std::string> PlatformCodes::PlayerOf(std::string_view code) const {
    const std::string* player = _players.Find(code);
    // Looking a code up doesn't use it up; that takes a separate Spend. Unknown and spent codes
    // look alike.
    return player ? std::optional(*player) : std::nullopt;
}

}  // namespace Engine::Cloud
