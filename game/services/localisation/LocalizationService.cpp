/*
 * Applies the language of the settings when registered and again whenever settings are loaded.
 * Each change of locale also asks for a font that can show it. Texts are looked up by table and
 * key, with the key itself as the answer when there is no text.
 */
#include "game/services/localisation/LocalizationService.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/ISaveLoadService.h"
#include "game/services/fonts/IRemoteFontDownloadService.h"
#include "game/services/settings/Settings.h"

namespace Orvane {

using namespace Engine;
using LocalSave::ISaveLoadService;
using Service::ServiceLocator;

Task<> LocalizationService::OnRegistered() {
    const auto settings = ServiceLocator::Current().Need<ISaveLoadService>();
    // Listens before the language is first applied, so that a change made by that already fetches
    // its font.
    Localisation::LocaleSelected().Add(*this, &LocalizationService::OnLocaleChanged);
    InitLocalization(*settings->Load());
    settings->OnLoad.Add(*this, &LocalizationService::InitLocalization);
    co_return;
}

Task<> LocalizationService::OnUnregistered() {
    Localisation::LocaleSelected().Remove(*this, &LocalizationService::OnLocaleChanged);
    // The settings may already be gone when services are taken down, hence Get with a check and
    // not Need as above.
    if (const auto settings = ServiceLocator::Current().Get<ISaveLoadService>())
        settings->OnLoad.Remove(*this, &LocalizationService::InitLocalization);
    co_return;
}

void LocalizationService::InitLocalization(const LocalSave::LocalData& localData) {
    Log::Info("INIT LOCALIZATION");
    WithoutSaving(localData).InitializeLanguage();
    Settings::ApplyLanguage();
}

void LocalizationService::OnLocaleChanged(const Locale& locale) {
    // Nobody waits for the font: the language changes at once, and the load goes on by itself.
    if (const auto fonts = ServiceLocator::Current().Get<IRemoteFontDownloadService>())
        fonts->EnsureFontDownloadedAndLoadedAsync(locale.Code).Forget("the font of a language");
}

std::string LocalizationService::GetLocalizedTextFromKey(std::string_view key,
                                                         std::string_view tableName) {
    // An empty key means no text and is no mistake, so it isn't logged. A missing key "TITLE"
    // gives a warning and comes back as "TITLE", which shows the gap on screen.
    if (key.empty()) return "";
    if (!Localisation::HasTable(tableName)) {
        Log::Warning(fmt::format("Localization table '{}' not found!", tableName));
        return std::string(key);
    }
    if (const std::string* text = Localisation::Find(tableName, key)) return *text;
    Log::Warning(fmt::format("Localization key '{}' not found in table '{}'!", key, tableName));
    return std::string(key);
}

}  // namespace Orvane
