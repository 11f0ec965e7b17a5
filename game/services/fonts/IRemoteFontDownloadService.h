#pragma once

#include <string>

#include "engine/ui/text/Font.h"
#include "game/core/service/IService.h"

namespace Orvane {

/// Sees to it that texts of a language can be shown. Its font is asked for by the language's code,
/// or by its own name: "ja" or "NotoSansJP".
class IRemoteFontDownloadService : public Service::IService {
public:
    /// False when they can't.
    virtual Engine::Task<bool> EnsureFontDownloadedAndLoadedAsync(std::string fontName) = 0;
    virtual bool IsFontLoaded(const std::string& fontName) const = 0;
    /// None before it is there.
    virtual Engine::Font* GetLoadedFontAsset(const std::string& fontName) const = 0;
    /// From now on it draws what other fonts lack.
    virtual void ApplyFontAsGlobalFallback(Engine::Font& font) = 0;
};

}  // namespace Orvane
