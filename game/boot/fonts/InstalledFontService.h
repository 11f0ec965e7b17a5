#pragma once

#include "game/boot/fonts/IRemoteFontDownloadService.h"

namespace Orvane {

/// The fonts of all our languages come with the game's packages.
class InstalledFontService : public IRemoteFontDownloadService {
public:
    Engine::Task<bool> EnsureFontDownloadedAndLoadedAsync(std::string) override { co_return true; }
};

}  // namespace Orvane
