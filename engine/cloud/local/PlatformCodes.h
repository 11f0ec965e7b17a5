#pragma once

#include <optional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/base/Share.h"

namespace Engine::Cloud {

/// One-time codes by which the games platform vouches for its player to the cloud.
class PlatformCodes : public Counted {
public:
    std::string Issue(std::string platformPlayer);
    /// Who it stands for, while it has not been spent.
    std::optional<std::string> PlayerOf(std::string_view code) const;
    void Spend(std::string_view code) { _players.Remove(code); }

private:
    OrderedMap<std::string, std::string> _players;
};

}  // namespace Engine::Cloud
