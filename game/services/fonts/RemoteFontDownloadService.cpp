#include "game/services/fonts/RemoteFontDownloadService.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/cloud/IHttpClient.h"
#include "engine/ui/DrawingKit.h"
#include "game/services/settings/DeploymentSettings.h"

namespace Orvane {

using namespace Engine;

namespace {

struct DepotFont {
    std::string_view Language;
    std::string DeploymentSettings::* Address;
    float Weight = 0;
};
const DepotFont Depot[] = {
    {.Language = "ja", .Address = &DeploymentSettings::JapaneseFontAddress},
    {.Language = "ko", .Address = &DeploymentSettings::KoreanFontAddress, .Weight = 0.75f},
    {.Language = "ar", .Address = &DeploymentSettings::ArabicFontAddress},
    {.Language = "ru", .Address = &DeploymentSettings::RussianFontAddress},
};

// Texts keep their fonts for as long as the process lives, whatever becomes of the service.
std::set<std::string>& LoadedFonts() {
    static auto& fonts = *new std::set<std::string>();
    return fonts;
}

bool AddFont(const DepotFont& row, const std::filesystem::path& file) {
    const std::string name(row.Language);
    std::unique_ptr<Font> font = Font::Load(name + "_Dynamic_SDF", file);
    if (!font) {
        Log::Error("[RemoteFontDownloadService] There is no usable font in " + file.string());
        return false;
    }
    font->Weight = row.Weight;
    DrawingKit::Fonts().Add(std::move(font), true);
    LoadedFonts().insert(name);
    return true;
}

Task<> Download(std::string fontName, std::string address, std::filesystem::path file) {
    Log::Info(fmt::format("[RemoteFontDownloadService] Downloading font '{}' from Depot: {}",
                          fontName, address));
    const Task<std::string> request = Cloud::IHttpClient::Current()->Get(address);
    if (const auto failure = co_await FailureOf(request)) {
        Log::Error(fmt::format("[RemoteFontDownloadService] Web request failed: {} for {}",
                               Describe(failure), address));
        std::rethrow_exception(failure);
    }
    const std::string bytes = request.Result();
    if (bytes.empty()) throw Error("the file is empty");
    Files::CreateFolder(file.parent_path());
    Files::Write(file, bytes);
    Log::Info(fmt::format("[RemoteFontDownloadService] Font cached to {} ({} bytes)", file.string(),
                          bytes.size()));
}

}  // namespace

Task<bool> RemoteFontDownloadService::EnsureFontDownloadedAndLoadedAsync(std::string languageCode) {
    Task<bool>& load = _loads[languageCode];
    if (load.IsDone()) load = Load(languageCode);
    return load;
}

bool RemoteFontDownloadService::IsFontLoaded(const std::string& languageCode) const {
    return LoadedFonts().contains(languageCode);
}

void RemoteFontDownloadService::RegisterFontUrl(const std::string& languageCode, std::string url) {
    _urls.Set(languageCode, std::move(url));
}

Task<bool> RemoteFontDownloadService::Load(std::string fontName) {
    if (LoadedFonts().contains(fontName)) co_return true;
    const auto* row = std::ranges::find(Depot, fontName, &DepotFont::Language);
    if (row == std::end(Depot)) co_return false;

    const std::filesystem::path file = DataFolder::Path() / "CachedFonts" / (fontName + ".ttf");
    if (Files::Exists(file)) {
        Log::Info(fmt::format("[RemoteFontDownloadService] Loading '{}' from local cache: {}",
                              fontName, file.string()));
        if (AddFont(*row, file)) co_return true;
    }

    const std::string address = _urls.ValueOr(fontName, DeploymentSettings::Read().*row->Address);
    if (address.empty()) {
        Log::Warning(fmt::format(
            "[RemoteFontDownloadService] No download URL configured for font '{}'", fontName));
        co_return false;
    }
    if (const auto failure = co_await FailureOf(Download(fontName, address, file))) {
        Log::Error(
            fmt::format("[RemoteFontDownloadService] Failed to download font '{}' from {}: {}",
                        fontName, address, Describe(failure)));
        co_return false;
    }
    co_return AddFont(*row, file);
}

}  // namespace Orvane
