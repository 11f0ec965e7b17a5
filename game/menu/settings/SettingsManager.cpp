/*
 * Connects the controls of the settings page with the stored settings, in both directions. A
 * control's change goes through its handler to the record, and a change of the record leads to
 * Show, which sets the controls from it. This circle comes to rest because toggles that are
 * already right are not set again and the sliders are set silently. OnStarted needs the sound
 * service and the local record; without either it logs an error and binds nothing.
 */
#include "game/menu/settings/SettingsManager.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/menu/settings/InitialSettings.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/social/IFriendService.h"
#include "game/services/connectivity/EmailHelper.h"
#include "game/services/settings/Settings.h"
#include "game/services/sound/ISoundService.h"

namespace Orvane {

using LocalSave::LocalData;
using Service::ServiceLocator;
using Settings::GraphicQuality;

REGISTER_COMPONENT(SettingsManager);

namespace {

constexpr int LowFrameRate = 30;
constexpr int HighFrameRate = 60;

// One that stays as it is must not move again.
void Set(BetterToggle& toggle, bool isOn) {
    if (toggle.IsActive() != isOn) toggle.SetState(isOn, false);
}

}  // namespace

void SettingsManager::OnStarted() {
    if (!ServiceLocator::Current().Has<Sound::ISoundService>())
        return Engine::Log::Error("Sound Service not found when Settings Manager starts");
    const auto state = ServiceLocator::Current().Get<GameStateSystem::IGameStateService>();
    if (!state || !state->State().LocalData)
        return Engine::Log::Error("Local data is null when Settings Manager starts");
    // Has to come before Show, so that the controls display the values chosen for this device from
    // the start.
    SetupInitialSettingsIfNeeded(Settings::Stored());
    BindActions();
    Show();
    // The race's pause and the game itself may change them, too.
    Settings::Stored().OnBecomeDirty.Add(*this, &SettingsManager::Show);
}

void SettingsManager::BindActions() {
    BindVolume(_music, SoundType::Music);
    BindVolume(_sfx, SoundType::SFX);
    // The order of the toggles carries the meaning: index 0 is 30 frames, any other is 60. Show
    // maps them back the same way.
    _fpsToggleGroup->OnSelectionChanged.Add(*this, [](int index) {
        Settings::ChooseFrameRate(index == 0 ? LowFrameRate : HighFrameRate);
    });
    _qualityToggleGroup->OnSelectionChanged.Add(
        *this, [this](int index) { ChooseQuality(index).Forget("the graphics quality"); });
    BindSwitch(_pipToggle, &LocalData::PictureInPictureEnabled);
    BindSwitch(_friendRequestsToggle, &LocalData::FriendRequestsEnabled);
    // A second listener on the same toggle: the switch above writes the record, and this one tells
    // the friend service, if there is one, that the setting was changed.
    _friendRequestsToggle->OnValueChanged.Add(*this, [](bool) {
        const auto friends = ServiceLocator::Current().Get<Friends::IFriendService>();
        if (friends) friends->OnFriendRequestsUpdated.Raise();
    });
    _vibrationToggle->OnValueChanged.Add(*this, &Settings::UseVibrations);
    _notificationsToggle->OnValueChanged.Add(*this, &Settings::SendNotifications);
    _energySavingToggle->OnValueChanged.Add(*this, &Settings::SaveEnergy);
}

void SettingsManager::BindVolume(const VolumeControls& controls, SoundType type) {
    // The toggle is on when sound is heard, so its value is inverted for Mute.
    controls.UnmuteToggle->OnValueChanged.Add(*this,
                                              [=](bool isOn) { Settings::Mute(type, !isOn); });
    controls.Slider->Changed.Add(*this, [=](float level) { Settings::ChooseVolume(type, level); });
}

void SettingsManager::BindSwitch(const Engine::Ref<BetterToggle>& toggle,
                                 bool LocalData::* setting) {
    // The pointer to a member names the field to write, so one handler serves any plain bool of
    // the record.
    toggle->OnValueChanged.Add(
        *this, [setting](bool isOn) { (*Edit(Settings::Stored())).*setting = isOn; });
}

void SettingsManager::Show() {
    const LocalData& settings = Settings::Stored();
    ShowVolume(_music, SoundType::Music);
    ShowVolume(_sfx, SoundType::SFX);
    // Shows the rate in force, which need not be the one chosen; a rate other than 30 selects
    // index 1.
    _fpsToggleGroup->SetSelectedIndex(Settings::FrameRateInForce() != LowFrameRate ? 1 : 0);
    // While energy is being saved, neither frame rate nor quality can be changed by hand.
    _fpsToggleGroup->SetInteractable(!settings.EnergySavingEnabled);
    _qualityToggleGroup->SetSelectedIndex(static_cast<int>(Settings::QualityInForce()));
    _qualityToggleGroup->SetInteractable(!settings.EnergySavingEnabled);
    Set(*_pipToggle, settings.IsPictureInPictureEnabled());
    Set(*_vibrationToggle, settings.VibrationsEnabled);
    Set(*_notificationsToggle, Settings::SendsNotifications());
    Set(*_energySavingToggle, settings.EnergySavingEnabled);
    Set(*_friendRequestsToggle, settings.FriendRequestsEnabled);
}

void SettingsManager::ShowVolume(const VolumeControls& controls, SoundType type) {
    const float level = Settings::VolumeInForce(type);
    Set(*controls.UnmuteToggle, !Settings::IsMuted(type));
    controls.Slider->SetInteractable(!Settings::IsMuted(type));
    // An ordinary change would reach ChooseVolume through the handler and write back the level
    // that was just read.
    controls.Slider->SetSilently(level);
    controls.Volume->SetText(fmt::format("{}", level));
}

// The button is seen to answer before the drawing changes, which may take a moment.
Engine::Task<> SettingsManager::ChooseQuality(int index) {
    // Waiting with the destruction token ties the wait to this component's life, since the page
    // may close before the next frame.
    co_await Engine::NextFrame(DestructionToken());
    // The toggle's index is taken as the quality's number, so the toggles must stand in the order
    // of the enumeration, as Show assumes too.
    Settings::ChooseQuality(static_cast<GraphicQuality>(index));
}

void SettingsManager::SendMailToSupport() {
    EmailHelper::SendMailToSupport("Help needed for Gridvane");
}

}  // namespace Orvane
