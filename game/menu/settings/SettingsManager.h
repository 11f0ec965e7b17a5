#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/records/local/LocalData.h"
#include "game/services/sound/ISoundService.h"
#include "game/ui/toggles/BetterToggle.h"

namespace Orvane {

/// A loudness and its switch. What is switched off keeps its loudness for later.
struct VolumeControls {
    Engine::Ref<BetterToggle> UnmuteToggle;
    Engine::Ref<Engine::Slider> Slider;
    Engine::Ref<Engine::Label> Volume;

    BOOST_DESCRIBE_CLASS(VolumeControls, (), (UnmuteToggle, Slider, Volume), (), ())
};

/// The player's settings on this device. Each change counts at once, and is saved.
class SettingsManager final : public Engine::Component {
public:
    void OnStarted() override;
    /// The game may have lowered it meanwhile.
    void ShowQuality();
    void SendMailToSupport();

private:
    using SoundType = Utils::Sound::SoundType;

    void BindActions();
    void BindVolume(const VolumeControls& controls, SoundType volume, SoundType mute);
    void BindSwitch(const Engine::Ref<BetterToggle>& toggle, bool LocalSave::LocalData::* setting);
    void InitSettings();
    void ShowVolume(const VolumeControls& controls, SoundType volume, SoundType mute);
    void ChooseFrameRate(int index);
    Engine::Task<> ChooseQuality(int index);

    VolumeControls _music;
    VolumeControls _sfx;
    Engine::Ref<BetterToggleGroup> _fpsToggleGroup;      // 30 and 60
    Engine::Ref<BetterToggleGroup> _qualityToggleGroup;  // in the order of GraphicQuality
    Engine::Ref<BetterToggle> _pipToggle;
    Engine::Ref<BetterToggle> _vibrationToggle;
    Engine::Ref<BetterToggle> _notificationsToggle;
    Engine::Ref<BetterToggle> _energySavingToggle;
    Engine::Ref<BetterToggle> _friendRequestsToggle;
    Engine::Share<Sound::ISoundService> _soundService;
    Engine::Share<const LocalSave::LocalData> _localData;

    BOOST_DESCRIBE_CLASS(SettingsManager, (Component), (ShowQuality, SendMailToSupport), (),
                         (_music, _sfx, _fpsToggleGroup, _qualityToggleGroup, _pipToggle,
                          _vibrationToggle, _notificationsToggle, _energySavingToggle,
                          _friendRequestsToggle))
};

}  // namespace Orvane
