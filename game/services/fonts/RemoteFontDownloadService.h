#pragma once

#include "engine/base/OrderedMap.h"
#include "game/services/fonts/IRemoteFontDownloadService.h"

namespace Orvane {

/// Downloads the fonts of scripts that the installed ones may lack, keeps their files, and adds
/// them to all that texts are drawn with. A release without addresses for them makes do with what
/// is installed.
class RemoteFontDownloadService : public IRemoteFontDownloadService {
public:
    /// A failed download is tried again at the next call.
    Engine::Task<bool> EnsureFontDownloadedAndLoadedAsync(std::string fontName) override;
    bool IsFontLoaded(const std::string& fontName) const override {
        return GetLoadedFontAsset(fontName) != nullptr;
    }
    Engine::Font* GetLoadedFontAsset(const std::string& fontName) const override;
    void ApplyFontAsGlobalFallback(Engine::Font& font) override;
    /// In place of the release's own address.
    void RegisterFontUrl(const std::string& fontName, std::string url);

private:
    Engine::Task<bool> Load(std::string fontName);

    Engine::OrderedMap<std::string, Engine::Task<bool>> _loads;
    Engine::OrderedMap<std::string, std::string> _urls;
};

}  // namespace Orvane
