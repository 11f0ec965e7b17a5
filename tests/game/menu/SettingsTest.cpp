/*
 * Checks that choices on the settings page reach the stored data and the device, and that the
 * first settings suit the device. The tests work the switches and sliders of the Settings scene or
 * call Settings directly, then read the local record, the device and the controls. One test
 * restarts the game in between to see that the choices were saved. The last one fills a LocalData
 * of its own and leaves the page alone.
 */
#include "engine/base/Preferences.h"
#include "game/menu/settings/InitialSettings.h"
#include "game/menu/settings/SettingsManager.h"
#include "game/records/GameState.h"
#include "game/records/LocalData.h"
#include "game/services/quality/FirstQuality.h"
#include "game/services/quality/RaceQuality.h"
#include "game/services/settings/Settings.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using LocalSave::LocalData;
using LocalSave::Utils::GraphicQuality;

class SettingsTest : public GameTest {
protected:
    static Object& Rows() {
        return *Scenes::Find("Settings")->Find("Settings/Screen/Page/List/Rows");
    }
    static const LocalData& Stored() { return Record<LocalData>(); }
};

TEST_F(SettingsTest, SurviveARestart) {
    // Each switch is toggled once. Vibrations are expected on and friend requests off afterwards,
    // so both start the other way round.
    for (const char* toggle : {"Sound/Music/Head/Switch", "Picture/Quality/Control/Levels/Low",
                               "Picture/FrameRate/Control/Rates/30", "Device/Vibrations/Switch",
                               "Device/Notifications/Switch", "Device/EnergySaving/Switch",
                               "Device/FriendRequests/Switch"})
        Rows().Find(toggle)->Get<BetterToggle>()->Toggle();
    Rows().Find("Sound/Sounds/Slider")->Get<Slider>()->SetValue(8);
    // Two frames pass between the last change and the restart, to let the changes take effect
    // first.
    Frame();
    Frame();
    StartAgain();
    ReachMenu();
    TakeProblems();  // services that the old menu still asks for at its end

    using enum Utils::Sound::SoundType;
    // The switch and the volume are separate entries: muting sets MusicToggle to 0 and leaves
    // Music at 5. That is why the slider can go back to 5 below.
    EXPECT_EQ(*Stored().AudioVolumes.Find(MusicToggle), 0);
    EXPECT_EQ(*Stored().AudioVolumes.Find(Music), 5);
    EXPECT_EQ(*Stored().AudioVolumes.Find(SFX), 8);
    EXPECT_EQ(Stored().Quality, GraphicQuality::Low);
    // Low is level 0. Energy saving, which is on here too, asks for the same level and the same 30
    // frames.
    EXPECT_EQ(Device::Current().Quality.Level(), 0);
    EXPECT_EQ(Device::Current().TargetFrameRate, 30);
    EXPECT_TRUE(Stored().VibrationsEnabled);
    EXPECT_TRUE(Stored().EnergySavingEnabled);
    EXPECT_FALSE(Stored().FriendRequestsEnabled);
    EXPECT_FALSE(Rows().Find("Device/Notifications/Switch")->Get<BetterToggle>()->IsActive());

    // What is muted shows nothing, and comes back as loud as it was.
    const auto slider = Rows().Find("Sound/Music/Slider")->Get<Slider>();
    EXPECT_EQ(slider->Value(), 0);
    EXPECT_FALSE(slider->IsInteractable);
    Rows().Find("Sound/Music/Head/Switch")->Get<BetterToggle>()->Toggle();
    EXPECT_EQ(slider->Value(), 5);
}

TEST_F(SettingsTest, SavingEnergyKeepsThePlayersChoices) {
    // A reference to the device's own object, so each check sees the level in force at that time.
    const Quality& quality = Device::Current().Quality;
    const auto toggle = Rows().Find("Device/EnergySaving/Switch")->Get<BetterToggle>();
    const auto high = Rows().Find("Picture/Quality/Control/Levels/High")->Get<BetterToggle>();
    // Saving energy puts level 0 and 30 frames in force and locks the switch for High. Turning it
    // off has to bring back level 2 and 60 frames, so the player's choice must not be overwritten
    // by the values in force.
    toggle->Toggle();
    EXPECT_EQ(quality.Level(), 0);
    EXPECT_EQ(Device::Current().TargetFrameRate, 30);
    EXPECT_FALSE(high->IsActive() || high->IsInteractable);
    toggle->Toggle();
    EXPECT_EQ(quality.Level(), 2);
    EXPECT_EQ(Device::Current().TargetFrameRate, 60);
    EXPECT_TRUE(high->IsActive() && high->IsInteractable);
}

// The race's pause has no switches for the sound, and races draw with levels of their own.
TEST_F(SettingsTest, ARaceKeepsItsLevelAndUnmutes) {
    Quality& quality = Device::Current().Quality;
    // With a race level in force, a choice is translated too: Medium is 1 among the menu's levels,
    // so the device must get RaceLevelOf(1) and not the menu's level itself.
    quality.SetLevel(Race::RaceQuality::RaceLevelOf(2));
    Settings::ChooseQuality(GraphicQuality::Medium);
    EXPECT_EQ(quality.Level(), Race::RaceQuality::RaceLevelOf(1));

    Settings::Mute(Settings::SoundType::Music, true);
    EXPECT_EQ(Settings::VolumeInForce(Settings::SoundType::Music), 0);
    // Choosing a volume while muted lifts the mute: the volume in force was 0, and now the switch
    // is on and the slider reads 7.
    Settings::ChooseVolume(Settings::SoundType::Music, 7);
    EXPECT_TRUE(Rows().Find("Sound/Music/Head/Switch")->Get<BetterToggle>()->IsActive());
    EXPECT_EQ(Rows().Find("Sound/Music/Slider")->Get<Slider>()->Value(), 7);
}

// One row of the table below: a device, a quality that may have been chosen before, and the
// settings expected from them.
struct FirstStart {
    const char* Name;
    bool IsAndroid;
    int Megabytes;
    int ChosenQuality;  // by the first start; -1: none
    GraphicQuality Quality;
    int FrameRate;
    bool HasInset;
};

TEST_F(SettingsTest, FirstSuitTheDevice) {
    // Without a chosen quality the desktop gets High and the phone Medium. A chosen one decides
    // instead: 1 gives Medium and 0 gives Low. The phone at Medium is held to 30 frames, the small
    // one at Low gets 60.
    for (const FirstStart& c : {
             FirstStart{"a desktop", false, 16000, -1, GraphicQuality::High, 60, true},
             FirstStart{"a small desktop", false, 6000, 1, GraphicQuality::Medium, 60, false},
             FirstStart{"a phone", true, 16000, -1, GraphicQuality::Medium, 30, false},
             FirstStart{"a small phone", true, 6000, 0, GraphicQuality::Low, 60, false},
         }) {
        SCOPED_TRACE(c.Name);
        Device::Current().IsAndroid = c.IsAndroid;
        Device::Current().MemoryMegabytes = c.Megabytes;
        // Set only for rows with a choice. The setup has to remove it again, as checked below, or
        // the 1 of the small desktop would still be there for the phone.
        if (c.ChosenQuality >= 0) Preferences::Shared().Set(FirstQuality, c.ChosenQuality);
        LocalData settings;
        SetupInitialSettingsIfNeeded(settings);
        EXPECT_EQ(settings.Quality, c.Quality);
        EXPECT_EQ(settings.TargetFPS, c.FrameRate);
        EXPECT_EQ(settings.PictureInPictureEnabled, c.HasInset);
        EXPECT_FALSE(Preferences::Shared().Has(FirstQuality));

        // A second call must leave the inset alone even though the quality is now High: a phone
        // that began without it stays without it.
        settings.Quality = GraphicQuality::High;
        SetupInitialSettingsIfNeeded(settings);
        EXPECT_EQ(settings.PictureInPictureEnabled, c.HasInset);
    }
}

}  // namespace
}  // namespace Orvane
