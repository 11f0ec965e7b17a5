// Steps by which a script makes the cloud behave as badly as a real one.

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/cloud/local/LocalBackend.h"
#include "engine/cloud/local/LocalGamesPlatform.h"
#include "engine/device/Device.h"
#include "engine/scene/Script.h"
#include "game/boot/auth/AuthSystem.h"
#include "game/core/scenes/Screens.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/AllTeamsData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/saving/CloudProfileService.h"
#include "game/saving/StoredRecord.h"
#include "game/tables/cards/BikeDatabase.h"

namespace Orvane {
namespace {

using Engine::Script;
using Engine::Task;
namespace Cloud = Engine::Cloud;

// The result is a reference into the backend's own switches, so what a step writes there holds for
// later calls. An unknown name ends the step with an error.
Cloud::Misbehaviour& BehaviourOf(const std::string& call) {
    const auto known = Engine::ParseEnum<Cloud::Call>(call);
    if (!known) throw Engine::Error("the cloud knows no call " + call);
    return Cloud::LocalBackend::Current().Switches().Of(*known);
}

Task<> FailCalls(Script::Words words) {
    // The count is set, not added: 3 and then 1 leaves one failure to come.
    BehaviourOf(words.at(0)).Failures = std::stoi(words.at(1));
    co_return;
}

Task<> DelayCalls(Script::Words words) {
    Cloud::Misbehaviour& behaviour = BehaviourOf(words.at(0));
    // Both bounds get the same number, which leaves no spread: 2.5 means 2.5 seconds each time.
    behaviour.ShortestDelay = behaviour.LongestDelay = std::stof(words.at(1));
    co_return;
}

Task<> TurnAway(Script::Words words) {
    // Any word but "on" switches it off.
    Cloud::LocalBackend::Current().Switches().TurnsPlayersAway = words.at(0) == "on";
    co_return;
}

Task<> JoinPlatform(Script::Words words) {
    // This replaces the current games platform as a whole. The one word given fills both text
    // fields of its user.
    Cloud::IGamesPlatform::Current() = Engine::MakeShare<Cloud::LocalGamesPlatform>(
        Cloud::LocalPlatformUser{Cloud::PlatformSignIn::Success, words.at(0), words.at(0)},
        Cloud::LocalBackend::Current().Codes());
    co_return;
}

Task<> Publish(Script::Words words) {
    // JSON is full of double quotes, so a script writes single ones and they are exchanged here. A
    // text can't contain a real apostrophe, as that would be turned as well. Since at(1) throws
    // when a word is missing, the plain indexing below stays within bounds.
    std::ranges::replace(words.at(1), '\'', '"');
    Cloud::LocalBackend::Current().Publish(words[0], words[1]);
    co_return;
}

// Between two steps of a start there may be no moment in which a script could act.
Task<> LoseNetwork(Script::Words words) {
    // Static, because the subscription must outlast this step, which ends at once. There is only
    // one, so a second lose-network replaces a first that is still waiting.
    static Engine::Subscription heard;
    heard.Remove();
    // The text is copied into the handler, as the words are gone by the time the log says it.
    heard = Engine::Log::Written().Add([moment = words.at(0)](const Engine::LogLine& line) {
        // Any part of a line will do, and case counts.
        if (line.Text.find(moment) == std::string::npos) return;
        Engine::Device::Current().Network = Engine::Network::None;
        // Only the first matching line cuts the network. A script that restores it later won't
        // lose it again when the same text returns.
        heard.Remove();
    });
    co_return;
}

// Steps that read or delete cloud records need the cloud's own profile service. While another
// implementation is registered, the cast gives null and the step fails with a message instead of
// acting on other records.
GameStateSystem::CloudProfileService& Profile() {
    const auto profile =
        Service::ServiceLocator::Current().Need<GameStateSystem::IProfileService>();
    if (auto* const inCloud = dynamic_cast<GameStateSystem::CloudProfileService*>(profile.Get()))
        return *inCloud;
    throw Engine::Error("the player's records aren't in the cloud yet");
}

void Print(const Cloud::Items& items) {
    for (const auto& [key, item] : items)
        Engine::Log::Info(fmt::format("{}: {}", key, item.Json()));
}

Task<> PrintCloud(Script::Words) {
    Print(co_await Profile().LoadAllData());
}

Task<> PrintPlayer(Script::Words words) {
    Print(co_await Profile().LoadAllPublicDataOfPlayer(words.at(0)));
}

Task<> Forget(Script::Words words) {
    return Profile().DeleteData(words.at(0));
}

// The one that he rides. Who has picked none rides the first.
void KeepBike() {
    const auto bike =
        Bikes::BikeDatabase::GetInstance()->GetDataByID(Record<AllTeamsData>().GetEquippedBike());
    // Adds the bike only if it is missing, so that repeating the step doesn't give him a second
    // one.
    if (!Record<InventoryData>().HasItem(*bike)) Edit<InventoryData>()->AddItem(*bike, 1);
}

// As at the tutorial's own end. A player without records would begin anew at the next start, which
// signs in by itself.
Task<> StoreNewPlayer() {
    using GameStateSystem::StoredRecord;
    if (!co_await AuthSystem::TryAuth(true)) throw Engine::Error("the cloud signs nobody in");
    const Cloud::Backend& cloud = Cloud::Backend::Current();
    // Loaded before anything is written, to learn whether this account already has records.
    const Cloud::Items known = co_await cloud.PlayerData->LoadAll(Cloud::Access::Private);
    Cloud::IPlayerData::Write write;
    // Each record goes into the private part, and those marked public are written a second time
    // into the public part. All of them travel in one write.
    for (const StoredRecord& record : StoredRecord::All()) {
        const std::string json = record.Value(GameStateSystem::GameState::Current()).ToJson();
        write.Private.Set(std::string(record.Key), json);
        if (record.IsPublic()) write.Public.Set(std::string(record.Key), json);
    }
    // An account that has anything stored keeps it untouched, so the local state never overwrites
    // an existing player. The save is awaited before signing out, since it needs the signed-in
    // player.
    if (known.IsEmpty()) co_await cloud.PlayerData->Save(std::move(write));
    co_await cloud.Accounts->SignOut(false);
}

Task<> FinishTutorial(Script::Words) {
    co_await SceneLoading::Screens::EndOfStart();
    // Whoever is killed and begins his script again is online already.
    if (!OnboardingUtils::UsingOffline()) co_return;
    // This must come before storing, because the inventory is among the records that are written
    // to the cloud.
    KeepBike();
    co_await StoreNewPlayer();
    // Comes last on purpose: if the sign-in or the save throws, the onboarding isn't marked as
    // complete and the step can be run again.
    OnboardingUtils::CompleteAll();
}

Task<> SignOut(Script::Words) {
    return Cloud::Backend::Current().Accounts->SignOut(false);
}

// The initialiser runs while the program's static objects are set up, which is how the steps
// become known without anyone calling this code. The variable itself is of no use. As the calls
// are joined by &&, one that returned false would keep those after it from being added.
[[maybe_unused]] const bool areAdded =
    Script::AddStep("fail", "fail CALL COUNT (so many of the next calls to the cloud fail)",
                    &FailCalls) &&
    Script::AddStep("delay", "delay CALL SECONDS (the cloud answers this late from now on)",
                    &DelayCalls) &&
    Script::AddStep("turn-away", "turn-away on|off (sign-ins leave nobody signed in)", &TurnAway) &&
    Script::AddStep("join-platform",
                    "join-platform NAME (the games platform knows him from now on)",
                    &JoinPlatform) &&
    Script::AddStep("sign-out", "sign-out (the cloud doesn't know him any more)", &SignOut) &&
    Script::AddStep("publish", "publish KEY TEXT (from the next start on; ' stands for \")",
                    &Publish) &&
    Script::AddStep("lose-network", "lose-network TEXT (as soon as the log says this)",
                    &LoseNetwork) &&
    Script::AddStep("print-cloud", "print-cloud (all that it has of the player, into the log)",
                    &PrintCloud) &&
    Script::AddStep("print-player", "print-player ID (what the cloud tells everybody of him)",
                    &PrintPlayer) &&
    Script::AddStep("forget", "forget KEY (the cloud loses this record of the player's)",
                    &Forget) &&
    Script::AddStep("finish-tutorial", "finish-tutorial (the next start is online)",
                    &FinishTutorial);

}  // namespace
}  // namespace Orvane
