#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/records/IGameStateData.h"
#include "game/records/local/ChipNotification.h"
#include "game/records/local/GraphicQuality.h"
#include "game/terms/SoundType.h"

namespace Orvane::LocalSave {

/// The settings and flags of this installation, which never leave the device.
class LocalData : public GameStateSystem::IGameStateData {
public:
    using SoundType = Orvane::Utils::Sound::SoundType;

    /// With the defaults of this device.
    LocalData();

    // Saved under these names, in this order.
    std::vector<std::string> CompletedOnboardingSteps;
    std::vector<std::uint16_t> CodexPagesSeen;
    bool HasForcedHapticBack = false;
    Engine::OrderedMap<SoundType, float> AudioVolumes;  // 0 to 10
    Utils::GraphicQuality Quality = Utils::GraphicQuality::High;
    std::int32_t CurrentLanguage = -1;  // a place in the list of languages; -1: not chosen
    std::int32_t TargetFPS = 60;
    bool PictureInPictureEnabled = true;
    bool VibrationsEnabled = false;
    bool EnergySavingEnabled = false;
    bool FriendRequestsEnabled = true;
    bool InitialSettingsSetupDone = false;
    std::int32_t ChipNotifications = ChipNotification::None;
    bool HasRated = false;
    bool MustRate = false;
    bool HasBeenAskedFirstRating = false;
    Engine::OrderedMap<std::string, std::string> LastAutoOpenedLinkDates;  // by the link's key

    // Not saved.
    mutable bool HasJustBooted = false;
    mutable Engine::Signal<std::int32_t> OnChipNotificationStateChanged;

    void SetDirty() const override;

    bool HasOnboardingStep(std::string_view key) const;
    void AddOnboardingStep(const std::string& key);
    void AddOnboardingSteps(const std::vector<std::string>& keys);
    void RemoveOnboardingStep(const std::string& key);
    void ClearOnboardingSteps();

    void SetCodexPageAsSeen(std::uint16_t page) { CodexPagesSeen.push_back(page); }
    bool HasSeenCodexPage(std::uint16_t page) const;

    void AddChipNotificationFlag(ChipNotification flag);
    void RemoveChipNotificationFlag(ChipNotification flag);

    /// The tutorial's races always show the small picture.
    bool IsPictureInPictureEnabled() const;
    /// Below the highest there is no small picture.
    void SetQuality(Utils::GraphicQuality quality);
    void SetVibrationsEnabled(bool isEnabled);
    void AskForRating() { MustRate = HasBeenAskedFirstRating = true; }
    void SetRated() { HasRated = true; }

    /// The device's language, unless one has been chosen. Not saved by itself.
    void InitializeLanguage();
    /// 0 when the game does not speak the device's language.
    static int GetSystemLanguageIndex();

    std::string ToString() const;

private:
    BOOST_DESCRIBE_CLASS(LocalData, (IGameStateData),
                         (CompletedOnboardingSteps, CodexPagesSeen, HasForcedHapticBack,
                          AudioVolumes, Quality, CurrentLanguage, TargetFPS,
                          PictureInPictureEnabled, VibrationsEnabled, EnergySavingEnabled,
                          FriendRequestsEnabled, InitialSettingsSetupDone, ChipNotifications,
                          HasRated, MustRate, HasBeenAskedFirstRating, LastAutoOpenedLinkDates),
                         (), ())
};

}  // namespace Orvane::LocalSave
