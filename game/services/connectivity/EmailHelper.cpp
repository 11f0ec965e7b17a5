/*
 * Gathers who plays and on which build, and puts it into a mail to the support address from the
 * deployment settings. With a log file the mail goes through the device's sharing, which can
 * attach it; without one it becomes a mailto link. Both ways use the same body.
 */
#include "game/services/connectivity/EmailHelper.h"

#include <fmt/format.h>

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/debugger/Watermark.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/services/settings/DeploymentSettings.h"

namespace Orvane::EmailHelper {
namespace {

using Engine::Device;
using GameStateSystem::IGameStateService;

std::string Body(std::string_view player) {
    const Device& device = Device::Current();
    return fmt::format("Player ID : {}\nApp Version : {}\nPlatform : {}\n\n\n", player, Version(),
                       device.PlatformName);
}

// Mail programs read a plus as a plus.
std::string MyEscapeURL(std::string_view text) {
    // A plus that is in the escaped text is taken for a space: "Boot+Failure" becomes
    // "Boot%20Failure".
    std::string escaped = Engine::EscapeForLink(text);
    for (std::size_t plus = 0; (plus = escaped.find('+', plus)) != std::string::npos;)
        escaped.replace(plus, 1, "%20");
    return escaped;
}

}  // namespace

// Can be called at any stage of the start: without the service or the player's record it answers
// "Unknown" instead of failing.
std::string Player() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<IGameStateService>()) return "Unknown";
    const GameStateSystem::GameState& state = services.Get<IGameStateService>()->State();
    if (!state.Player) return "Unknown";
    // Series and league stand side by side. While the records load, they are still missing.
    const bool isLoaded = state.SeriesPlayerData && state.LeagueGameStateData;
    // Both records must be there before either is used. Until then 1 and 0 stand in for them,
    // which gives "ID-10".
    return fmt::format("{}-{}{}", state.Player->ID(),
                       isLoaded ? state.SeriesPlayerData->GetMostAdvancedSerieID() : 1,
                       isLoaded ? state.LeagueGameStateData->CurrentPlayerLeagueID : 0);
}

// The label of the watermark on screen comes first; before there is one, the build is asked for
// directly.
std::string Version() {
    const auto* watermark = Debugger::Watermark::Instance();
    return watermark ? watermark->BuildLabel() : Debugger::Watermark::ThisBuild();
}

void SendMailToSupport(const std::string& subject) {
    const std::filesystem::path log =
        Engine::DataFolder::Path() / Debugger::OrvaneLogger::DefaultLogFilePath;
    // A missing log must not keep the player from writing, so the mail is then prepared without
    // it.
    if (!Engine::Files::Exists(log)) {
        Engine::Log::Warning("Debug log was not found: " + log.string());
        return WriteToSupport(subject, Player());
    }
    Device::Current().Share({.Subject = subject,
                             .Text = Body(Player()),
                             .Recipient = DeploymentSettings::Read().SupportAddress,
                             .Attachment = log,
                             .AttachmentType = "text/plain"});
}

void WriteToSupport(const std::string& subject, std::string_view player) {
    // Subject and body are escaped one by one, since a line break or an "&" in them would
    // otherwise break the link. The body has line breaks in any case.
    Device::Current().OpenLink(fmt::format("mailto:{}?subject={}&body={}",
                                           DeploymentSettings::Read().SupportAddress,
                                           MyEscapeURL(subject), MyEscapeURL(Body(player))));
}

}  // namespace Orvane::EmailHelper
