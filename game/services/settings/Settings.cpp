/*
 * Stores the player's choices and puts them into force. Most go through Edit into the local
 * record, while the switch for notifications and the first start's quality are preferences. What
 * counts is worked out on each call by QualityInForce, FrameRateInForce and VolumeInForce, so a
 * temporary rule such as saving energy never overwrites a choice. The save service must be
 * registered before anything here that reads the record.
 */
#include "game/services/settings/Settings.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/Localisation.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Reflection.h"
#include "engine/device/Device.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/ISaveLoadService.h"
#include "game/services/Keys.h"
#include "game/services/quality/FirstQuality.h"
#include "game/services/quality/RaceQuality.h"
#include "game/services/sound/ISoundService.h"

namespace Orvane::Settings {

using Engine::Device;
using Engine::Localisation;
using Engine::Preferences;
using LocalSave::LocalData;
using Service::ServiceLocator;

namespace {

namespace Log = Engine::Log;

constexpr float On = 10;  // of a switch among the volumes; off is 0
constexpr int SparingFrameRate = 30;

SoundType SwitchOf(SoundType type) {
    // Only Music has the music switch; whatever else is passed falls to the one for effects.
    return type == SoundType::Music ? SoundType::MusicToggle : SoundType::SFXToggle;
}

void SetVolume(SoundType type, float level) {
    Edit(Stored())->AudioVolumes.Set(type, level);
    // The level is stored even while there is no sound service.
    if (const auto sounds = ServiceLocator::Current().Get<Sound::ISoundService>())
        sounds->SetVolume(type, level);
}

// Races draw with levels of their own.
void ApplyPicture() {
    Engine::Quality& quality = Device::Current().Quality;
    // A race level is its own race level, so equality means that a race is being drawn. The new
    // level must then be of the same kind, or a change of settings would end the race's detail.
    const bool isInRace = Race::RaceQuality::RaceLevelOf(quality.Level()) == quality.Level();
    const int level = static_cast<int>(QualityInForce());
    quality.SetLevel(isInRace ? Race::RaceQuality::RaceLevelOf(level) : level);
    Device::Current().TargetFrameRate = FrameRateInForce();
}

}  // namespace

const LocalData& Stored() {
    return *ServiceLocator::Current().Need<LocalSave::ISaveLoadService>()->Load();
}

void Apply() {
    ApplyLanguage();
    ApplyPicture();
}

void ApplyLanguage() {
    const int last = static_cast<int>(Localisation::Locales().size()) - 1;
    // A stored place beyond the list falls back to its end: with 5 languages, 7 becomes 4.
    Localisation::Select(std::clamp(Stored().CurrentLanguage, 0, last));
}

void ChooseLanguage(int place) {
    Localisation::Select(place);
    Edit(Stored())->CurrentLanguage = place;
}

void ChooseQuality(GraphicQuality quality) {
    // It also has to go before ApplyPicture, because QualityInForce prefers it to the stored
    // quality and the new choice would have no effect.
    Preferences::Shared().Delete(FirstQuality);  // it would count again at the next start
    Edit(Stored())->SetQuality(quality);
    ApplyPicture();
    Log::Info(fmt::format("Quality : {} (current level: {})", Engine::EnumName(quality),
                          Device::Current().Quality.Level()));
}

void ChooseFrameRate(int framesPerSecond) {
    Edit(Stored())->TargetFPS = framesPerSecond;
    ApplyPicture();
    Log::Info(fmt::format("Target FPS: {}", framesPerSecond));
}

void SaveEnergy(bool isOn) {
    // Only the flag is written. With 60 stored, FrameRateInForce gives 30 while it is on and 60
    // again afterwards.
    Edit(Stored())->EnergySavingEnabled = isOn;
    ApplyPicture();
}

GraphicQuality QualityInForce() {
    if (Stored().EnergySavingEnabled) return GraphicQuality::Low;
    // What the first start chose for this device counts until the player has seen the settings.
    return static_cast<GraphicQuality>(
        Preferences::Shared().Integer(FirstQuality, static_cast<int>(Stored().Quality)));
}

int FrameRateInForce() {
    return Stored().EnergySavingEnabled ? SparingFrameRate : Stored().TargetFPS;
}

void ChooseVolume(SoundType type, float level) {
    // A level of 0 leaves the switch as it is.
    if (IsMuted(type) && level > 0) Mute(type, false);
    SetVolume(type, level);
}

void Mute(SoundType type, bool isMuted) {
    // The switch is an entry of its own among the volumes. Music at 7 stays stored as 7 while its
    // switch is 0, and counts again once the switch is back at 10.
    SetVolume(SwitchOf(type), isMuted ? 0 : On);
}

bool IsMuted(SoundType type) {
    // A switch that was never stored counts as on, but a volume that was never stored counts as 0.
    return Stored().AudioVolumes.ValueOr(SwitchOf(type), On) == 0;
}

float VolumeInForce(SoundType type) {
    return IsMuted(type) ? 0 : Stored().AudioVolumes.ValueOr(type, 0);
}

void UseVibrations(bool isOn) {
    Edit(Stored())->SetVibrationsEnabled(isOn);
}

void SendNotifications(bool isOn) {
    Preferences::Shared().Set(Keys::NOTIFICATIONS_ENABLED, isOn ? 1 : 0);
    Preferences::Shared().Flush();
    Stored().SetDirty();  // whoever shows settings hears of this one, too
}

bool SendsNotifications() {
    // Without a stored value reminders are sent, so the player has to switch them off.
    return Preferences::Shared().Integer(Keys::NOTIFICATIONS_ENABLED, 1) == 1;
}

}  // namespace Orvane::Settings
