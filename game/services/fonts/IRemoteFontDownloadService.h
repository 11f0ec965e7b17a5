#pragma once

#include <string>

#include "game/core/service/IService.h"

namespace Orvane {

/// Sees to it that texts of a language can be shown.
class IRemoteFontDownloadService : public Service::IService {
public:
    /// False when they can't.
    virtual Engine::Task<bool> EnsureFontDownloadedAndLoadedAsync(std::string languageCode) = 0;
    virtual bool IsFontLoaded(const std::string& languageCode) const = 0;
};

}  // namespace Orvane
