/*
 * Gets a font for a language from the loaded ones, from a file cached on this device or from the
 * net, in this order. Every public call that takes a name first turns it into one key, so that the
 * maps, the cache file and the table of known fonts agree. Loaded fonts are shared by the whole
 * process, while running loads and registered addresses belong to the service. Failures end as
 * false with a line in the log.
 */
#include "game/services/fonts/RemoteFontDownloadService.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>

#include "engine/base/Characters.h"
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

// Address points to a member of the settings, not to a text, so the table can be built before any
// settings are read.
struct DepotFont {
    std::string_view Language;
    std::string_view Name;
    std::string DeploymentSettings::* Address;
    float Weight = 0;
};
const DepotFont Depot[] = {
    {.Language = "ja", .Name = "NotoSansJP", .Address = &DeploymentSettings::JapaneseFontAddress},
    {.Language = "ko",
     .Name = "NotoSansKR",
     .Address = &DeploymentSettings::KoreanFontAddress,
     .Weight = 0.75f},
    {.Language = "ar",
     .Name = "NotoNaskhArabic",
     .Address = &DeploymentSettings::ArabicFontAddress},
    {.Language = "ru", .Name = "NotoSans", .Address = &DeploymentSettings::RussianFontAddress},
};

/// Each font is kept once, by its language, whichever of its names it is asked for.
std::string LanguageOf(const std::string& fontName) {
    // Case doesn't matter for known fonts: "JA" and "notosansjp" both give "ja". A name that isn't
    // in the table comes back as it was, case included, and serves as its own key.
    const std::string name = ToLower(fontName);
    const auto* const row = std::ranges::find_if(Depot, [&](const DepotFont& font) {
        return font.Language == name || ToLower(font.Name) == name;
    });
    return row == std::end(Depot) ? fontName : std::string(row->Language);
}

// Texts keep their fonts for as long as the process lives, whatever becomes of the service.
std::map<std::string, Font*>& LoadedFonts() {
    // Made with new and never deleted, so that no destructor takes the map away while the process
    // ends. It only points to the fonts and doesn't own them.
    static auto& fonts = *new std::map<std::string, Font*>();
    return fonts;
}

std::filesystem::path CacheFileOf(const std::string& fontName) {
    // "ja" is kept as "ja.ttf"; a name that already ends in .ttf or .otf stays as it is.
    const bool isFileName = fontName.ends_with(".ttf") || fontName.ends_with(".otf");
    return DataFolder::Path() / "CachedFonts" / (isFileName ? fontName : fontName + ".ttf");
}

// Registers nothing when the file holds no usable font, so a caller can go on to another source.
bool AddFont(const std::string& name, float weight, const std::filesystem::path& file) {
    std::unique_ptr<Font> font = Font::Load(name + "_Dynamic_SDF", file);
    if (!font) {
        Log::Error("[RemoteFontDownloadService] There is no usable font in " + file.string());
        return false;
    }
    font->Weight = weight;
    Font& added = DrawingKit::Fonts().Add(std::move(font));
    DrawingKit::Fonts().ShareAsFallback(added);
    // Comes last, because from here on Load takes the font for ready and returns at once.
    LoadedFonts()[name] = &added;
    return true;
}

// Takes its parameters by value, since the coroutine still needs them after it has been suspended.
// Throws on failure, and Load turns that into false.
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
    // Checked before writing, so that an empty answer doesn't end up in the cache.
    if (bytes.empty()) throw Error("the file is empty");
    Files::CreateFolder(file.parent_path());
    Files::Write(file, bytes);
    Log::Info(fmt::format("[RemoteFontDownloadService] Font cached to {} ({} bytes)", file.string(),
                          bytes.size()));
}

}  // namespace

Task<bool> RemoteFontDownloadService::EnsureFontDownloadedAndLoadedAsync(std::string fontName) {
    const std::string language = LanguageOf(fontName);
    // Calls for one language share one load: "ja" and "NotoSansJP" asked for during a download
    // wait for the same task. The reference stays good while Load starts, since Load doesn't touch
    // _loads.
    Task<bool>& load = _loads[language];
    // Relies on a new, empty task counting as done. A finished load is started again too: after a
    // success it returns true from the loaded fonts, after a failure it makes a new attempt.
    if (load.IsDone()) load = Load(language);
    return load;
}

Font* RemoteFontDownloadService::GetLoadedFontAsset(const std::string& fontName) const {
    const auto found = LoadedFonts().find(LanguageOf(fontName));
    return found == LoadedFonts().end() ? nullptr : found->second;
}

void RemoteFontDownloadService::ApplyFontAsGlobalFallback(Font& font) {
    DrawingKit::Fonts().ShareAsFallback(font);
}

// Matters only when a download is needed: a font that is loaded, or whose cached file is usable,
// is not fetched again from the new address.
void RemoteFontDownloadService::RegisterFontUrl(const std::string& fontName, std::string url) {
    _urls.Set(LanguageOf(fontName), std::move(url));
}

// Expects the key that LanguageOf gives, because the table is searched by language only.
Task<bool> RemoteFontDownloadService::Load(std::string fontName) {
    if (LoadedFonts().contains(fontName)) co_return true;
    const auto* row = std::ranges::find(Depot, fontName, &DepotFont::Language);
    const bool isInDepot = row != std::end(Depot);
    const float weight = isInDepot ? row->Weight : 0;

    const std::filesystem::path file = CacheFileOf(fontName);
    if (Files::Exists(file)) {
        Log::Info(fmt::format("[RemoteFontDownloadService] Loading '{}' from local cache: {}",
                              fontName, file.string()));
        // An unusable cached file is no end: the download below writes over it.
        if (AddFont(fontName, weight, file)) co_return true;
    }

    // The table row may be read only if one was found; otherwise it is the end of the table.
    const std::string address =
        _urls.ValueOr(fontName, isInDepot ? DeploymentSettings::Read().*row->Address : "");
    if (address.empty()) {
        // The usual case: the system's own fonts know these letters, too.
        Log::Info(fmt::format(
            "[RemoteFontDownloadService] No download URL configured for font '{}'", fontName));
        co_return false;
    }
    if (const auto failure = co_await FailureOf(Download(fontName, address, file))) {
        Log::Error(
            fmt::format("[RemoteFontDownloadService] Failed to download font '{}' from {}: {}",
                        fontName, address, Describe(failure)));
        co_return false;
    }
    // If the downloaded bytes are no font, this gives false but the file stays. The next call
    // tries it, fails and downloads again.
    co_return AddFont(fontName, weight, file);
}

}  // namespace Orvane
