#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/records/LocalData.h"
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
    void SendMailToSupport();

private:
    using SoundType = Utils::Sound::SoundType;

    void BindActions();
    void BindVolume(const VolumeControls& controls, SoundType type);
    void BindSwitch(const Engine::Ref<BetterToggle>& toggle, bool LocalSave::LocalData::* setting);
    void Show();
    void ShowVolume(const VolumeControls& controls, SoundType type);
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

    BOOST_DESCRIBE_CLASS(SettingsManager, (Component), (SendMailToSupport), (),
                         (_music, _sfx, _fpsToggleGroup, _qualityToggleGroup, _pipToggle,
                          _vibrationToggle, _notificationsToggle, _energySavingToggle,
                          _friendRequestsToggle))
};

}  // namespace Orvane
