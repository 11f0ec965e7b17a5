/*
 * Loads the player's records at registration, holds them in _state and saves them through the
 * profile service. Local settings come first, then the stored records side by side. Records that
 * had nothing readable in store are created afresh, noted in _newRecords and saved once the
 * loading is over. Only then does the work start that needs several loaded records.
 */
#include "game/gamestate/SceneGameStateService.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/device/Device.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/cards/IBoosterDeliveryService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/IProfileService.h"
#include "game/gamestate/StoredRecord.h"

namespace Orvane::GameStateSystem {

using namespace Engine;
using Service::ServiceLocator;

REGISTER_COMPONENT(SceneGameStateService);

void SceneGameStateService::OnCreated() {
    GetObject().SurviveSceneLoads();
}

Task<> SceneGameStateService::OnRegistered() {
    _saveLoadService = ServiceLocator::Current().Need<LocalSave::ISaveLoadService>();
    _state = {};
    LoadLocal();
    std::vector<Task<>> loads;
    for (const StoredRecord& record : StoredRecord::All())
        if (record.Take) loads.push_back(Load(record));
    co_await AllOf(std::move(loads));
    // Has to wait for the loads, because they fill _newRecords.
    SaveNewRecords();
    GoOnWithRecords();
}

// Uses DailyData and TemporaryModifiersData without a check, so it must run after the loads.
void SceneGameStateService::GoOnWithRecords() {
    _state.DailyData->ResetDataIfNeeded();
    _state.DailyData->LoadDailyRewards();
    _state.TemporaryModifiersData->Load();
    if (ServiceLocator::Current().Has<Boosters::IBoosterDeliveryService>())
        ServiceLocator::Current().Get<Boosters::IBoosterDeliveryService>()->EnqueueSavedBoosters();
}

void SceneGameStateService::LoadLocal() {
    using LocalSave::LocalData;
    constexpr float HalfVolume = 5;
    _state.LocalData = _saveLoadService->Load();
    LocalData& settings = *_state.LocalData;
    settings.InitializeLanguage();
    // Vibrations were once on for everybody. Who wants them turns them on.
    if (!settings.HasForcedHapticBack) settings.VibrationsEnabled = false;
    // With this flag set, the reset above is skipped from then on and the player's own choice is
    // kept.
    settings.HasForcedHapticBack = true;
    settings.HasJustBooted = true;
    // Copied after the reset, so that the device gets the corrected value.
    Device::Current().AreHapticsOn = settings.VibrationsEnabled;
    // Fills in only what is missing, such as a sound type that is newer than the saved settings.
    // Volumes already chosen stay.
    for (const LocalData::SoundType type : EnumValues<LocalData::SoundType>())
        if (!settings.AudioVolumes.Contains(type)) settings.AudioVolumes.Set(type, HalfVolume);
}

// Gives the record its stored text, or nullopt to make it afresh. If the text can't be read, the
// profile service decides: the offline one sets the file aside and a fresh record follows, the
// cloud one refuses and the error goes on. A failure of LoadText itself isn't caught, so it never
// leads to a fresh record.
Task<> SceneGameStateService::Load(const StoredRecord& record) {
    const std::string key(record.Key);
    const auto profile = ServiceLocator::Current().Need<IProfileService>();
    const std::optional<std::string> stored =
        co_await profile->LoadText(key, record.IsReadFromPublic());
    if (stored) {
        try {
            co_await record.Take(_state, record, stored);
            co_return;
        } catch (const Error&) {
            if (!profile->SetAside(key)) throw;
        }
    }
    // Stands after the catch block because C++ allows no co_await inside one.
    co_await record.Take(_state, record, std::nullopt);
    _newRecords.push_back(&record);
}

// A guest would have another name at each start.
void SceneGameStateService::SaveNewRecords() {
    // Empties the list while taking it, so a later registration doesn't save these again.
    for (const StoredRecord* record : std::exchange(_newRecords, {}))
        Save(record->Key).Forget("saving a new record of the player");
}

Task<> SceneGameStateService::OnUnregistered() {
    // The object may already be gone, for instance when the scene was torn down first.
    if (IsAlive()) GetObject().Destroy();
    co_return;
}

Task<> SceneGameStateService::GlobalSave() {
    LocalSave();
    ProfileValues own;
    ProfileValues others;
    for (const StoredRecord& record : StoredRecord::All())
        (record.IsPublic() ? others : own).Set(std::string(record.Key), record.Value(_state));
    return ServiceLocator::Current().Need<IProfileService>()->SaveAll(std::move(own),
                                                                      std::move(others));
}

Task<> SceneGameStateService::Save(std::string_view key) {
    const StoredRecord& record = StoredRecord::Of(key);
    return ServiceLocator::Current().Need<IProfileService>()->SaveData(
        std::string(key), record.Value(_state), record.IsPublic());
}

}  // namespace Orvane::GameStateSystem
