/*
 * Opens a web link when the remote configuration announces a later date than the one this device
 * last recorded. OnStarted runs the check at once and again after each update of the
 * configuration. The check reads the announced date, compares it with the stored one, opens the
 * link and then stores the new date. Without its two keys the component only warns.
 */
#include "game/menu/settings/AutoOpenLink.h"

#include <fmt/format.h>

#include "engine/base/DateText.h"
#include "engine/base/DateTime.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/online/IRemoteDataService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/LocalData.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

using Engine::DateTime;
using Engine::DateTimeKind;
using Engine::Log::Warning;
using Service::ServiceLocator;

REGISTER_COMPONENT(AutoOpenLink);

namespace {

constexpr std::string_view StoredPattern = "dd/MM/yyyy HH:mm:ss";

// Tries the full pattern first, then its first 16 characters, which end with the minutes, then its
// first 10, the day alone. So "05/03/2025 14:30" matches the second, and "05/03/2025" the third.
std::optional<DateTime> ParseDate(std::string_view text) {
    for (const std::string_view pattern :
         {StoredPattern, StoredPattern.substr(0, 16), StoredPattern.substr(0, 10)})
        if (const auto date = DateTime::Parse(text, pattern, DateTimeKind::Utc)) return date;
    // Other spellings are left to the general parser; its result is converted so that dates are
    // compared in UTC.
    const std::optional<DateTime> date = DateTime::Parse(text, DateTimeKind::Utc);
    return date ? std::optional(date->ToUtc()) : std::nullopt;
}

}  // namespace

void AutoOpenLink::OnCreated() {
    _webLinkOpener = GetObject().Get<WebLinkOpener>();
}

void AutoOpenLink::OnStarted() {
    if (_remoteConfigKey.empty() || _localSaveKey.empty())
        return Warning("AutoOpenLink: RemoteConfigKey or LocalSaveKey is not set.");
    const auto remoteData = ServiceLocator::Current().Get<IRemoteDataService>();
    if (!remoteData) return;
    // The configuration may arrive or change after the start, so the check is both subscribed and
    // run directly.
    remoteData->OnConfigsUpdated.Add(*this, &AutoOpenLink::ProcessAutoOpen);
    ProcessAutoOpen();
}

void AutoOpenLink::ProcessAutoOpen() {
    const auto remoteData = ServiceLocator::Current().Get<IRemoteDataService>();
    // Nothing is opened or recorded while playing offline, so the date can still take effect at a
    // later check.
    if (!remoteData || OnboardingUtils::UsingOffline()) return;
    const std::string text = remoteData->GetString(_remoteConfigKey, "");
    if (text.empty()) return;
    const std::optional<DateTime> announced = ParseDate(text);
    if (!announced)
        return Warning(fmt::format("AutoOpenLink: Failed to parse remote date '{}' for key '{}'.",
                                   text, _remoteConfigKey));
    const auto state = ServiceLocator::Current().Get<GameStateSystem::IGameStateService>();
    if (!state || !state->State().LocalData)
        return Warning("AutoOpenLink: LocalData is not available.");

    const LocalSave::LocalData& settings = *state->State().LocalData;
    const std::string* const opened = settings.LastAutoOpenedLinkDates.Find(_localSaveKey);
    // An equal date counts as seen: with 05/03/2025 stored, the same day announced again does
    // nothing, while 06/03/2025 opens the link. A stored text that can't be read is replaced by a
    // default DateTime.
    if (opened && *announced <= ParseDate(*opened).value_or(DateTime())) return;
    _webLinkOpener->OpenWebLink();
    // Written in the full pattern, whatever form was announced, so that ParseDate reads it back at
    // its first attempt.
    Edit(settings)->LastAutoOpenedLinkDates.Set(_localSaveKey,
                                                Engine::DateText(*announced, StoredPattern));
}

}  // namespace Orvane
