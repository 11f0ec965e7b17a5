/*
 * Fills the game state from the player's stored records at the start, and hands its values to the
 * profile service on each save. The device's settings come first, then all records are loaded
 * together. If one can't be read, or the whole isn't valid, a backup takes their place; without a
 * usable one the start fails, goes on or begins again. The loads leave their outcome in
 * _hasUnreadable and _newRecords, and only when recovery is through are new records saved and
 * daily matters continued.
 */
#include "game/saving/SceneGameStateService.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/device/Device.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/online/IAnalyticsService.h"
#include "game/core/online/IProfileService.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/records/LocalData.h"
#include "game/records/PlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/records/inventory/InventoryFactory.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/saving/GameStateBackup.h"
#include "game/saving/GameStateUtils.h"
#include "game/saving/Keys.h"
#include "game/saving/StoredRecord.h"
#include "game/tables/cards/TeamImageDatabase.h"

namespace Orvane::GameStateSystem {

using namespace Engine;
using Service::ServiceLocator;

REGISTER_COMPONENT(SceneGameStateService);

namespace {

void LogEvent(const char* name) {
    // Analytics may not be registered. The event is then dropped, so that recovery doesn't depend
    // on it.
    if (!ServiceLocator::Current().Has<IAnalyticsService>()) return;
    ServiceLocator::Current().Get<IAnalyticsService>()->LogEvent(name);
}

}  // namespace

void SceneGameStateService::OnCreated() {
    GetObject().SurviveSceneLoads();
}

Task<> SceneGameStateService::OnRegistered() {
    _saveLoadService = ServiceLocator::Current().Need<LocalSave::ISaveLoadService>();
    OverrideGameState({});
    LoadLocal();
    std::vector<Task<>> loads;
    // Rows without Take are computed from other records when saving, so there is nothing to load
    // for them.
    for (const StoredRecord& record : StoredRecord::All())
        if (record.Take) loads.push_back(Load(record));
    co_await AllOf(std::move(loads));
    // The flag counts even if the state is valid: a new player's record stands in for the
    // unreadable one and may well pass the check.
    if (_hasUnreadable || !GameStateUtils::IsValid(_state)) co_await Recover();
    if (_debugMode) {
        Log::Info("[SCENEGAMESTATESERVICE] Creating default PlayerInventory using debug mode.");
        _state.Inventory = InventoryFactory::CreateDefaultDebugInventory();
    }
    Log::Info(RecordsAreLoaded);
    // Has to follow the recovery. The list also names unreadable records, and saving their
    // replacements earlier would overwrite what the player had.
    SaveNewRecords();
    GoOnWithRecords();
}

void SceneGameStateService::GoOnWithRecords() {
    OwnProfilePicture();
    DailyData::ResetDataIfNeeded();
    _state.DailyData->LoadDailyRewards();
    _state.Player->ReportDaysStreak();  // a new player's first day counts, too
    Edit<TemporaryModifiersData>()->Load();
    if (ServiceLocator::Current().Has<Boosters::IBoosterDeliveryService>())
        ServiceLocator::Current().Get<Boosters::IBoosterDeliveryService>()->EnqueueSavedBoosters();
}

// Or his own face would be missing among those that he can choose from.
void SceneGameStateService::OwnProfilePicture() {
    // During the tutorial nothing is added. Later the picture is added only if it is found and not
    // yet owned, so further starts don't add it again.
    if (OnboardingUtils::IsInTutorial()) return;
    const auto picture = TeamImageDatabase::GetInstance()->Find(_state.Player->TeamImageID);
    if (picture && !_state.Inventory->HasItem(*picture))
        Edit<InventoryData>()->AddItem(*picture, 1);
}

void SceneGameStateService::LoadLocal() {
    using LocalSave::LocalData;
    constexpr float HalfVolume = 5;
    _state.LocalData = _saveLoadService->Load();
    LocalData& settings = WithoutSaving(*_state.LocalData);
    settings.InitializeLanguage();
    // Vibrations were once on for everybody. Who wants them turns them on.
    if (!settings.HasForcedHapticBack) settings.VibrationsEnabled = false;
    // Once this is stored, later starts leave the player's own choice of vibrations alone.
    settings.HasForcedHapticBack = true;
    settings.HasJustBooted = true;
    // Comes after the reset above, or the device would still get the old setting.
    Device::Current().AreHapticsOn = settings.VibrationsEnabled;
    // Only types without an entry are filled in, so a volume that was turned down to 0 stays at 0.
    for (const LocalData::SoundType type : EnumValues<LocalData::SoundType>())
        if (!settings.AudioVolumes.Contains(type)) settings.AudioVolumes.Set(type, HalfVolume);
}

// Ends in one of three ways: a readable record is taken; a missing one is replaced by a new
// player's and noted for saving; an unreadable one is replaced as well, but unless the profile
// could set it aside, it also calls for recovery.
Task<> SceneGameStateService::Load(const StoredRecord& record) {
    const std::string key(record.Key);
    const auto profile = ServiceLocator::Current().Need<IProfileService>();
    const std::optional<std::string> stored =
        co_await profile->LoadText(key, record.IsReadFromPublic());
    if (stored) {
        try {
            // Awaited inside the try block, so that errors thrown while the task reads the record
            // are caught here.
            co_await record.Take(_state, record, stored);
            co_return;
        } catch (const Error&) {
            if (!profile->SetAside(key)) {
                Log::Exception("reading a record of the player");
                _hasUnreadable = true;
            }
        }
    }
    // Stands after the handler because C++ allows no co_await in a catch block. It also makes sure
    // that an unreadable record doesn't leave its member empty.
    co_await record.Take(_state, record, std::nullopt);
    _newRecords.push_back(&record);
}

Task<> SceneGameStateService::Recover() {
    Log::Info("[SCENEGAMESTATESERVICE] Loaded game state is invalid. Loading backup...");
    LogEvent("GameStateLoadInvalid");
    if (co_await LoadBackup()) {
        // GlobalSave writes every record anyway, so none needs a save of its own afterwards.
        _newRecords.clear();
        co_await GlobalSave();
    } else if (_hasUnreadable) {
        // Stops the start before SaveNewRecords could put defaults over the unreadable records. A
        // state that could be read but isn't valid goes on to the check below.
        throw InvalidOperation("records of the player can't be read, and there is no backup");
    }
    // Checked again, since the backup may be no better than what it replaced.
    if (GameStateUtils::IsValid(_state)) co_return;
    Log::Info(
        "[SCENEGAMESTATESERVICE] Loaded game state is still invalid after attempting to load "
        "backup.");
    LogEvent("GameStateLoadInvalidAfterBackup");
    // Who never opened a pack has lost no cards.
    if (_state.Stats->BoosterOpened > 0) co_await HandleGameStateLoadError();
}

Task<> SceneGameStateService::HandleGameStateLoadError() {
    Log::Error("[GAMESTATE SERVICE] Load Error");
    const bool triesAgain = co_await RetryRequest::Ask(
        {.TitleKey = std::string(Keys::LOCA_ERROR_GAMESTATE_LOAD_FAILED_TITLE),
         .MessageKey = std::string(Keys::LOCA_ERROR_GAMESTATE_LOAD_FAILED_MESSAGE),
         .SupportEmailSubject = "GameState Load Failure"});
    // The game then goes on with the state as it is.
    if (!triesAgain) co_return;
    Log::Info("[GAMESTATE SERVICE] User chose to retry game state load. Reloading boot scene.");
    // It ends this very service, so nobody here may wait for it.
    Service::Reboot(Service::PendingSaves::Drop).Forget("starting again after a failed load");
    // Leaves Recover and OnRegistered as well, so that neither the saving of new records nor the
    // daily steps run on a state that is about to go.
    throw Cancelled();
}

// Replaces every loadable record, so that the backup isn't mixed with what the profile gave. A
// record that the backup lacks becomes a new player's.
Task<bool> SceneGameStateService::LoadBackup() {
    const auto backup = LocalSave::LoadGameStateBackup();
    if (!backup) co_return false;
    for (const StoredRecord& record : StoredRecord::All()) {
        if (!record.Take) continue;
        const std::string* stored = backup->Find(record.Key);
        co_await record.Take(_state, record, stored ? std::optional(*stored) : std::nullopt);
    }
    co_return true;
}

// A guest would have another name at each start.
void SceneGameStateService::SaveNewRecords() {
    // The list is emptied before the first save begins, so a second call would save nothing twice.
    for (const StoredRecord* record : std::exchange(_newRecords, {}))
        Save(record->Key).Forget("saving a new record of the player");
}

Task<> SceneGameStateService::OnUnregistered() {
    _state.Dispose();
    if (IsAlive()) GetObject().Destroy();
    co_return;
}

// Not a coroutine: the values are collected before the caller gets the task, even if he never
// waits for it. Each goes into one of two sets, by who may read it, and the computed rows go
// along.
Task<> SceneGameStateService::GlobalSave() {
    LocalSave();
    ProfileValues own;
    ProfileValues others;
    for (const StoredRecord& record : StoredRecord::All())
        (record.IsPublic() ? others : own).Set(std::string(record.Key), record.Value(_state));
    return ServiceLocator::Current().Need<IProfileService>()->SaveAll(std::move(own),
                                                                      std::move(others));
}

// An unknown key throws at the call itself and not through the task, as this is no coroutine
// either.
Task<> SceneGameStateService::Save(std::string_view key) {
    const StoredRecord& record = StoredRecord::Of(key);
    return ServiceLocator::Current().Need<IProfileService>()->SaveData(
        std::string(key), record.Value(_state), record.IsPublic());
}

}  // namespace Orvane::GameStateSystem
