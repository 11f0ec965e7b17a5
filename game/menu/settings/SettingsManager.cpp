#include "game/menu/settings/SettingsManager.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Waits.h"
#include "engine/device/Device.h"
#include "engine/scene/Register.h"
#include "game/core/constants/Keys.h"
#include "game/core/service/ServiceLocator.h"
#include "game/menu/settings/InitialSettings.h"
#include "game/race/RaceManager.h"
#include "game/records/IGameStateService.h"
#include "game/records/local/LocalData.h"
#include "game/records/social/IFriendService.h"
#include "game/services/connectivity/EmailHelper.h"
#include "game/services/quality/RaceQuality.h"

namespace Orvane {

using Engine::Device;
using Engine::Log::Info;
using LocalSave::LocalData;
using LocalSave::Utils::GraphicQuality;
using Service::ServiceLocator;

REGISTER_COMPONENT(SettingsManager);

namespace {

constexpr float On = 10;  // of a switch among the volumes; off is 0
constexpr int LowFrameRate = 30;
constexpr int HighFrameRate = 60;

}  // namespace

void SettingsManager::OnStarted() {
    _soundService = ServiceLocator::Current().Get<Sound::ISoundService>();
    if (!_soundService)
        return Engine::Log::Error("Sound Service not found when Settings Manager starts");
    const auto state = ServiceLocator::Current().Get<GameStateSystem::IGameStateService>();
    if (state) _localData = state->State().LocalData;
    if (!_localData) return Engine::Log::Error("Local data is null when Settings Manager starts");
    BindActions();
    InitSettings();
}

void SettingsManager::BindActions() {
    BindVolume(_music, SoundType::Music, SoundType::MusicToggle);
    BindVolume(_sfx, SoundType::SFX, SoundType::SFXToggle);
    _fpsToggleGroup->OnSelectionChanged.Add(*this, &SettingsManager::ChooseFrameRate);
    _qualityToggleGroup->OnSelectionChanged.Add(
        *this, [this](int index) { ChooseQuality(index).Forget("the graphics quality"); });
    BindSwitch(_pipToggle, &LocalData::PictureInPictureEnabled);
    BindSwitch(_energySavingToggle, &LocalData::EnergySavingEnabled);
    BindSwitch(_friendRequestsToggle, &LocalData::FriendRequestsEnabled);
    _friendRequestsToggle->OnValueChanged.Add(*this, [](bool) {
        const auto friends = ServiceLocator::Current().Get<Friends::IFriendService>();
        if (friends) friends->OnFriendRequestsUpdated.Raise();
    });
    _vibrationToggle->OnValueChanged.Add(
        *this, [this](bool isOn) { _localData->SetVibrationsEnabled(isOn); });
    _notificationsToggle->OnValueChanged.Add(*this, [this](bool isOn) {
        Engine::Preferences::Shared().Set(Keys::NOTIFICATIONS_ENABLED, isOn ? 1 : 0);
        Engine::Preferences::Shared().Flush();
        _localData->SetDirty();
    });
}

void SettingsManager::BindVolume(const VolumeControls& controls, SoundType volume, SoundType mute) {
    controls.UnmuteToggle->OnValueChanged.Add(*this, [=, this](bool isOn) {
        Change(*_localData, [&](auto& record) { record.AudioVolumes.Set(mute, isOn ? On : 0); });
        _soundService->SetVolume(mute, isOn ? On : 0);
        ShowVolume(controls, volume, mute);
    });
    controls.Slider->Changed.Add(*this, [=, this](float level) {
        Change(*_localData, [&](auto& record) { record.AudioVolumes.Set(volume, level); });
        _soundService->SetVolume(volume, level);
        if (controls.UnmuteToggle->IsActive()) controls.Volume->SetText(fmt::format("{}", level));
    });
}

void SettingsManager::BindSwitch(const Engine::Ref<BetterToggle>& toggle,
                                 bool LocalData::* setting) {
    toggle->OnValueChanged.Add(*this, [this, setting](bool isOn) {
        Change(*_localData, [&](auto& record) { record.*setting = isOn; });
    });
}

// Switches tell of what they are given, which is thereby stored and put into force once more.
void SettingsManager::InitSettings() {
    SetupInitialSettingsIfNeeded(*_localData);
    _music.UnmuteToggle->SetState(_localData->AudioVolumes.ValueOr(SoundType::MusicToggle, On) > 0,
                                  true);
    _sfx.UnmuteToggle->SetState(_localData->AudioVolumes.ValueOr(SoundType::SFXToggle, On) > 0,
                                true);
    _fpsToggleGroup->SetSelectedIndex(_localData->TargetFPS != LowFrameRate ? 1 : 0);
    ShowQuality();
    _pipToggle->SetState(_localData->IsPictureInPictureEnabled(), true);
    _vibrationToggle->SetState(_localData->VibrationsEnabled, true);
    _notificationsToggle->SetState(
        Engine::Preferences::Shared().Integer(Keys::NOTIFICATIONS_ENABLED, 1) == 1, true);
    _energySavingToggle->SetState(_localData->EnergySavingEnabled, true);
    _friendRequestsToggle->SetState(_localData->FriendRequestsEnabled, true);
}

void SettingsManager::ShowQuality() {
    if (_localData) _qualityToggleGroup->SetSelectedIndex(static_cast<int>(_localData->Quality));
}

void SettingsManager::ShowVolume(const VolumeControls& controls, SoundType volume, SoundType mute) {
    const bool isOn = _localData->AudioVolumes.ValueOr(mute, On) > 0;
    const float level = isOn ? _localData->AudioVolumes.ValueOr(volume, 0) : 0;
    controls.Slider->SetInteractable(isOn);
    controls.Slider->SetSilently(level);
    controls.Volume->SetText(fmt::format("{}", level));
}

void SettingsManager::ChooseFrameRate(int index) {
    Change(*_localData,
           [&](auto& record) { record.TargetFPS = index == 0 ? LowFrameRate : HighFrameRate; });
    Device::Current().TargetFrameRate = _localData->TargetFPS;
    Info(fmt::format("Target FPS: {}", _localData->TargetFPS));
}

// The button is seen to answer before the drawing changes, which may take a moment.
Engine::Task<> SettingsManager::ChooseQuality(int index) {
    co_await Engine::NextFrame(DestructionToken());
    Change(*_localData, [&](auto& record) { record.Quality = static_cast<GraphicQuality>(index); });
    Device::Current().Quality.SetLevel(
        Race::RaceManager::Instance() ? Race::RaceQuality::RaceLevelOf(index) : index);
    Info(fmt::format("Quality : {} (current level: {})", Engine::EnumName(_localData->Quality),
                     Device::Current().Quality.Level()));
    if (_localData->Quality < GraphicQuality::High && _localData->IsPictureInPictureEnabled())
        _pipToggle->SetState(false, true);
}

void SettingsManager::SendMailToSupport() {
    EmailHelper::SendMailToSupport("Help needed for Gridvane");
}

}  // namespace Orvane
