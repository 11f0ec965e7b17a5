#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"

namespace Orvane {

/// Remembers across starts under which number the device keeps a reminder. It learns nothing of
/// those that were shown: they stay until they are cancelled or replaced.
class MobileNotificationsTracker {
public:
    /// With what earlier starts remembered.
    MobileNotificationsTracker() { Load(); }

    void Register(const std::string& logicalId, std::string platformId);
    const std::string* Get(const std::string& logicalId) const { return _ids.Find(logicalId); }
    void Unregister(const std::string& logicalId);
    std::vector<std::string> GetIdsWithPrefix(std::string_view prefix) const;
    void Clear();

private:
    void Load();
    void Save() const;

    Engine::OrderedMap<std::string, std::string> _ids;
};

}  // namespace Orvane
