/*
 * Keeps the signed-in player's records in the cloud and notices when he has played on another
 * device. A random mark lies beside the records: each start puts a new one there, and later saves
 * succeed only while it is still the newest. A refused save closes the service and leads to a
 * question about a restart. Values not sent yet wait in a file on this device, and the next start
 * sends them before anything else. During the offline tutorial, saves go to an
 * OfflineProfileService instead.
 */
#include "game/saving/CloudProfileService.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <boost/json/value.hpp>

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Join.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Waits.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/Failure.h"
#include "engine/scene/Application.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/LoadingSpinnerEvent.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/online/IRemoteDataService.h"
#include "game/core/online/NetworkReachabilityUtility.h"
#include "game/core/online/Undisturbed.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/saving/GameStateBackup.h"
#include "game/saving/Keys.h"

namespace Orvane::GameStateSystem {

using namespace Engine;
using namespace std::chrono_literals;
using Cloud::Access;
using Cloud::IPlayerData;
using Service::ServiceLocator;

namespace {

// Saves that come within this second can go out in one write.
constexpr auto BATCH_DELAY = 1000ms;
// How long a player who declines the restart is left alone before he is asked again.
constexpr auto BetweenReminders = 10s;
constexpr std::string_view SpinnerID = "savingData";
constexpr std::string_view MarkKey = "GAME_STATE_MARK";
constexpr std::string_view NameKey = "name";

IPlayerData& Store() {
    return *Cloud::Backend::Current().PlayerData;
}
std::string SignedInPlayer() {
    return Cloud::Backend::Current().Accounts->PlayerId();
}

// 16 random bytes as 32 hex digits; a byte of 10 becomes "0a", so the length is always the same.
std::string MakeMark() {
    std::string mark;
    for (const std::byte value : SystemRandomBytes(16))
        mark += fmt::format("{:02x}", std::to_integer<int>(value));
    return mark;
}

/// In one piece. It succeeds only while the mark of these values is the newest; a new one takes its
/// place if there is one. Values without a mark come first.
Task<> Send(const WaitingValues& values, const std::string& newMark = {}) {
    const std::string key(MarkKey);
    IPlayerData::Write write;
    for (const auto& [name, value] : values.Values) {
        write.Private.Set(name, value.Json);
        // A public value is written twice, so the private side holds the complete set of records.
        if (value.IsPublic) write.Public.Set(name, value.Json);
    }
    if (!newMark.empty()) write.Private.Set(key, ToJson(newMark));
    // The condition looks at the old mark while the same write may store a new one. With old mark
    // A and new mark B, it succeeds only if the cloud still has A, and leaves B there. Without an
    // old mark nothing is checked, and the new one shuts out whichever device wrote last.
    if (!values.Mark.empty()) write.Condition = {{key, ToJson(values.Mark)}};
    return Store().Save(std::move(write));
}

void LogSent(const WaitingValues& values) {
    std::vector<std::string_view> own;
    std::vector<std::string_view> shown;
    for (const auto& [key, value] : values.Values) {
        own.push_back(key);
        if (value.IsPublic) shown.push_back(key);
    }
    Log::Info(fmt::format(
        "[PROFILE SERVICE] Flush completed. defaultToSave keys: [{}], publicToSave keys: [{}]",
        fmt::join(own, ", "), fmt::join(shown, ", ")));
}

// Only a superseded mark counts. A network error must not pass for another device, since a refusal
// closes the service.
bool IsRefusal(const std::exception_ptr& failure) {
    try {
        if (failure) std::rethrow_exception(failure);
    } catch (const Cloud::Failure& reason) {
        return reason.Reason() == Cloud::Reason::Superseded;
    } catch (...) {
    }
    return false;
}

std::string NameOfPlayer() {
    const std::string name = Cloud::Backend::Current().Accounts->PlayerName();
    return name.empty() ? fmt::format("GUEST_{}", Random::Shared().Integer(1, 10000)) : name;
}

void ShowSpinner(bool isShown) {
    EventBus<LoadingSpinnerEvent>::Raise(
        {.Show = isShown, .BlockRaycast = false, .LoadingID = std::string(SpinnerID)});
}

// Nobody could answer any more. What waits lies on this device.
bool CanAskPlayer() {
    return !Application::IsQuitting() && !Service::IsRebooting();
}

// A key that isn't stored gives an empty result; only a failed request throws, with the key's name
// and the cause inside.
Task<std::optional<std::string>> ReadFrom(Task<Cloud::Items> load, std::string key) {
    Log::Info("Loading key " + key);
    try {
        const Cloud::Items items = co_await load;
        const Cloud::Item* item = items.Find(key);
        co_return item ? std::optional(item->Json()) : std::nullopt;
    } catch (...) {
        throw InvalidOperation("Failed to load data for key: " + key, std::current_exception());
    }
}

}  // namespace

std::filesystem::path CloudProfileService::UnsentFile() {
    return DataFolder::Path() / "UnsentSaves.json";
}

CloudProfileService::CloudProfileService() : GatheringProfileService(UnsentFile()) {}

Task<> CloudProfileService::OnRegistered() {
    if (!Cloud::Backend::Current().Accounts->IsSignedIn())
        throw InvalidOperation("there is no profile in the cloud without a sign-in");
    Application::Quitting().Add(*this, [this] { Application::FinishBeforeExit(ForceSave()); });
    // While the tutorial holds back, the start ends before SendLeftovers: the cloud gets no mark
    // and the file of unsent values stays untouched.
    HoldsBack = OnboardingUtils::UsingOffline();
    Waiting().Player = SignedInPlayer();
    if (HoldsBack) {
        _tutorial = MakeShare<OfflineProfileService>();
        co_return co_await _tutorial->OnRegistered();
    }
    // Reached only when the tutorial is no longer played offline, so its own records have served.
    Files::DeleteFolder(DataFolder::Path() / Keys::OFFLINE_PROFILE_DIRECTORY);
    co_await SendLeftovers();
}

Task<> CloudProfileService::SaveData(ProfileValues data, bool publicData, bool flushImmediately) {
    if (HoldsBack) return _tutorial->SaveData(std::move(data), publicData, flushImmediately);
    return GatheringProfileService::SaveData(std::move(data), publicData, flushImmediately);
}

Task<> CloudProfileService::SendLeftovers() {
    WaitingValues left = ReadFile();
    const bool isOurs = left.Player == Waiting().Player && !left.Mark.empty();
    // Clearing drops the mark as well, so the write below has no condition. Values of another
    // player are never sent, and a file without values can't cause a refusal.
    if (!isOurs || left.Values.IsEmpty()) left = {};
    const std::string mark = MakeMark();
    const std::exception_ptr failure = co_await FailureOf(Send(left, mark));
    if (IsRefusal(failure)) {
        Log::Warning(
            "What this device had still to save is out of date: the player has gone on elsewhere.");
        // Gives up the outdated values but still takes over with the new mark; without it, this
        // session's saves would be refused too.
        co_await Send({}, mark);
    } else if (failure) {
        // Any other failure ends the start here, before Keep, so the leftovers can be tried again.
        std::rethrow_exception(failure);
    }
    // Set only once the cloud has it, because the following saves are sent on its condition.
    Waiting().Mark = mark;
    Keep();
}

// The file keeps what the cloud has not got.
Task<> CloudProfileService::OnUnregistered() {
    if (HoldsBack) co_await _tutorial->OnUnregistered();
    co_await HandOver();
}

Task<> CloudProfileService::Gather() {
    co_await Delay(BATCH_DELAY);
}

// False means that a race is on and the write has been put off until after it. True doesn't
// promise a network: while the game quits or restarts nobody can be asked, so the write is simply
// tried.
Task<bool> CloudProfileService::FindNetwork() {
    while (!NetworkReachabilityUtility::IsNetworkReachable()) {
        if (Undisturbed::IsPlayer()) {  // maybe only since the last question
            // One waiting write is enough for all saves of a race, as it sends whatever has
            // gathered by then.
            if (_afterwards.IsDone()) _afterwards = WriteAfterwards();
            _afterwards.Forget("saving after a race");
            co_return false;
        }
        if (!CanAskPlayer()) break;
        co_await NetworkReachabilityUtility::AskForNetwork();
    }
    co_return true;
}

Task<> CloudProfileService::WriteAfterwards() {
    co_await Undisturbed::Over();
    // This task is still running and would count as not done. If WriteWaiting met the next race,
    // FindNetwork would then start no new one.
    _afterwards = {};  // the next race may have begun already
    if (!IsClosed()) co_await WriteWaiting();
}

Task<bool> CloudProfileService::Write(WaitingValues values) {
    if (!co_await FindNetwork()) co_return false;
    // Looked up only now, since the wait for the network may have been long and the sign-in may
    // have ended meanwhile.
    if (SignedInPlayer().empty()) {
        FollowSignOut();
        throw InvalidOperation("Failed to save data to cloud: nobody is signed in any more");
    }
    if (SignedInPlayer() != values.Player) {
        Log::Warning(
            "[PROFILE SERVICE] Another player has signed in. His records stay as they are.");
        // The values belong to the player they were gathered for; closing keeps later ones out of
        // the other's records too.
        Close();
        co_return false;
    }
    ShowSpinner(true);
    // There is no mark yet when the session began in the tutorial, because SendLeftovers didn't
    // run then.
    const std::string newMark = values.Mark.empty() ? MakeMark() : "";
    // The failure comes back as a value, so the spinner is taken away before anything is thrown.
    const std::exception_ptr failure = co_await FailureOf(Send(values, newMark));
    ShowSpinner(false);
    // Must come before the throw below, which would skip both the closing and the question.
    if (IsRefusal(failure)) Refuse();
    if (SignedInPlayer().empty()) FollowSignOut();
    if (failure) throw InvalidOperation("Failed to save data to cloud", failure);
    LogSent(values);
    // Kept only after success. Otherwise the next save would depend on a mark that the cloud never
    // got, and be refused.
    if (!newMark.empty()) Waiting().Mark = newMark;
    if (!ServiceLocator::Current().Has<IGameStateService>()) co_return true;
    const auto service = ServiceLocator::Current().Get<IGameStateService>();
    // The backup follows a successful write. If it fails that is only logged, and the result stays
    // true because the cloud has the values.
    const std::exception_ptr problem =
        co_await FailureOf(LocalSave::SaveGameStateBackup(service->State()));
    if (problem) Log::Exception("backing up the records", problem);
    co_return true;
}

// A service that has been replaced in the locator must not ask the player anything.
bool CloudProfileService::IsInUse() const {
    const ServiceLocator& services = ServiceLocator::Current();
    return services.Has<IProfileService>() && services.Get<IProfileService>().Get() == this;
}

void CloudProfileService::Refuse() {
    // Closes even when the service is no longer in use; only the question depends on that. The
    // restart drops pending saves, since they build on records that another device has overtaken.
    Close();
    if (!IsInUse()) return;
    _askingForRestart = AskForRestart({.TitleKey = "Generic.PlayedElsewhereTitle",
                                       .MessageKey = "Generic.PlayedElsewhereMessage"},
                                      Service::PendingSaves::Drop);
    _askingForRestart.Forget("telling that the player has gone on elsewhere");
}

// What waits stays on this device, for the case that he comes back.
void CloudProfileService::FollowSignOut() {
    // Each failing save may come here, so a question that is still open isn't asked twice.
    if (!IsInUse() || !_askingForRestart.IsDone()) return;
    _askingForRestart = AskForRestart({.TitleKey = "ErrorMessage.AuthFailedTitle",
                                       .MessageKey = "ErrorMessage.AuthFailedMessage"},
                                      Service::PendingSaves::Flush);
    _askingForRestart.Forget("telling that the player is signed out");
}

// If the game restarted by itself, it would throw out the device on which he plays.
Task<> CloudProfileService::AskForRestart(ConnectivityRetryRequestEvent reason,
                                          Service::PendingSaves pendingSaves) {
    while (true) {
        // A race counts all the same for who is only signed out.
        const bool isWarning = pendingSaves == Service::PendingSaves::Drop;
        // The warning about another device may come up during a race if MayBeWarned allows it; the
        // news of a sign-out waits until the race is over.
        if (!isWarning || !Undisturbed::MayBeWarned()) co_await Undisturbed::Over();
        // Asked again after the wait, in which the game may have begun to quit or this service may
        // have been replaced.
        if (!CanAskPlayer() || !IsInUse()) co_return;
        // A no brings the question back after a pause. A yes to the sign-out counts only if no
        // race has begun since; otherwise the loop waits for its end and asks once more.
        if (!co_await RetryRequest::Ask(reason)) {
            co_await Delay(BetweenReminders);
        } else if (isWarning || !Undisturbed::IsPlayer()) {  // he may have been asked before a race
            co_return co_await Service::Reboot(pendingSaves);
        }
    }
}

Task<> CloudProfileService::DeleteAllData() {
    // Closing and waiting come before the deletes, as a batch sent after them would bring records
    // back.
    Close();
    co_await Kept();
    try {
        // These are two requests: if the second fails, the public records are already gone.
        co_await Store().DeleteAll(Access::Public);
        co_await Store().DeleteAll(Access::Private);
    } catch (...) {
        throw InvalidOperation("Failed to delete all data from cloud", std::current_exception());
    }
}

const SaveDataField* CloudProfileService::DefaultOf(const std::string& key) {
    const ServiceLocator& services = ServiceLocator::Current();
    // Loaded at the first use with the remote service present, and tried again while the table is
    // empty. Rows that were handed out stay valid, because a filled table isn't loaded again.
    if (_defaultData.Fields.empty() && services.Has<IRemoteDataService>())
        _defaultData =
            DataLoadingHelper::LoadDataOrBuiltIn<DefaultSaveData>(Keys::DEFAULT_SAVE_DATA)
                .value_or(DefaultSaveData());
    const auto row = std::ranges::find(_defaultData.Fields, key, &SaveDataField::Name);
    return row == _defaultData.Fields.end() ? nullptr : &*row;
}

bool CloudProfileService::IsPublic(const std::string& firstKey, bool isAsked) {
    const SaveDataField* row = DefaultOf(firstKey);
    // The table overrules the caller, whose wish counts only for a key without a row.
    return row ? row->IsPublic : isAsked;
}

Task<std::optional<std::string>> CloudProfileService::LoadStored(std::string key, bool publicData) {
    const Access access = publicData ? Access::Public : Access::Private;
    // A failed request throws here. So a default is written only when the cloud has answered that
    // the key is missing, and never over a value that just couldn't be read.
    std::optional<std::string> stored = co_await ReadFrom(Store().Load({key}, access), key);
    const SaveDataField* row = stored ? nullptr : DefaultOf(key);
    if (!row) co_return stored;
    // A new player's name comes from his account, or is a guest name, whatever the table gives.
    const std::string json = key == NameKey ? ToJson(NameOfPlayer()) : row->defaultValue;
    Log::Info(fmt::format("Creating default data for {} with value {} ", key, json));
    // The cloud's own, and none of a tutorial that isn't over.
    GatheringProfileService::SaveData({{key, ParseJson(json, key)}}, row->IsPublic, false)
        .Forget("saving a default value");
    // Returned without waiting for the save, whose failure doesn't reach the caller.
    co_return json;
}

Task<std::optional<std::string>> CloudProfileService::LoadPublicText(std::string key,
                                                                     std::string playerID) {
    return ReadFrom(Store().LoadOfPlayer(std::move(playerID), {key}), key);
}

Task<Cloud::Items> CloudProfileService::LoadAllData() {
    const Task<Cloud::Items> load = Store().LoadAll(Access::Private);
    if (const auto failure = co_await FailureOf(load))
        throw InvalidOperation("Failed to load all data from cloud", failure);
    // The mark is a private item like the others, so it turns up among these keys and in the
    // result.
    std::vector<std::string> keys;
    for (const auto& [key, item] : load.Result())
        keys.push_back(key);
    Log::Info(fmt::format("Loaded all data from cloud: {}", fmt::join(keys, ", ")));
    co_return load.Result();
}

Task<Cloud::Items> CloudProfileService::LoadAllPublicDataOfPlayer(std::string playerID) {
    return Store().LoadAllOfPlayer(std::move(playerID));
}

Task<> CloudProfileService::DeleteData(std::string key) {
    try {
        co_await Store().DeleteKey(key);
    } catch (...) {
        throw InvalidOperation("Failed to delete data for key: " + key, std::current_exception());
    }
}

Task<std::string> CloudProfileService::SavePlayerUsername(std::string name) {
    // Trimming serves only this test. The name keeps its outer spaces, which become underscores
    // below: " Al Bo" turns into "_Al_Bo".
    if (Trim(name).empty()) {
        Log::Warning("[PROFILE SERVICE] Invalid username. Using fallback name.");
        name = fmt::format("GUEST_{}", Random::Shared().Integer(1, 10000));
    }
    std::ranges::replace(name, ' ', '_');
    // Service and name are parameters and not captures, because a coroutine copies its parameters
    // into its own frame. The share keeps the service alive until both steps are done. The account
    // comes first: if it refuses the name, the record isn't changed.
    const std::exception_ptr failure = co_await FailureOf([](auto self, auto name) -> Task<> {
        co_await Cloud::Backend::Current().Accounts->UpdatePlayerName(name);
        co_await self->SaveData(std::string(NameKey), name);
    }(Share<CloudProfileService>(this), name));
    if (failure) {
        Log::Error("[PROFILE SERVICE] Failed to save PlayerName: " + Describe(failure));
    } else {
        Log::Info("[PROFILE SERVICE] PlayerName saved to the cloud: " + name);
    }
    // The name comes back even when saving failed, so the caller can't tell from it whether the
    // cloud has it.
    co_return name;
}

}  // namespace Orvane::GameStateSystem
