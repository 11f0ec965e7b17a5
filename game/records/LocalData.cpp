/*
 * Holds the settings and flags of this installation and applies the few rules between them. The
 * constructor sets defaults by device, and the other methods change the fields in memory. None of
 * the setters saves: whoever changes something calls SetDirty afterwards, which writes the local
 * save and tells the listeners. Changes of the chip flags have a signal of their own.
 */
#include "game/records/LocalData.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/Localisation.h"
#include "engine/base/Reflection.h"
#include "engine/device/Device.h"
#include "game/core/events/HeldNotices.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/onboarding/OnboardingKeys.h"

namespace Orvane::LocalSave {

using Engine::Device;
using GameStateSystem::IGameStateService;
using Service::ServiceLocator;

namespace {

void TellOfChipNotifications(const LocalData* settings) {
    // The flags are read when the notice runs, not when it is handed over, so listeners get the
    // state of that moment. The settings have to live until then.
    HeldNotices::Tell(&settings->OnChipNotificationStateChanged, [settings] {
        settings->OnChipNotificationStateChanged.Raise(settings->ChipNotifications);
    });
}

}  // namespace

LocalData::LocalData() : IGameStateData({}) {
    constexpr float Half = 5;
    constexpr float On = 10;
    // This gives the two toggles 5 as well, so their own value has to be set after the loop.
    for (const SoundType type : Engine::EnumValues<SoundType>())
        AudioVolumes.Set(type, Half);
    AudioVolumes.Set(SoundType::MusicToggle, On);
    AudioVolumes.Set(SoundType::SFXToggle, On);
    // Other devices keep the values from the declaration, High and 60.
    if (!Device::Current().IsAndroid) return;
    Quality = Utils::GraphicQuality::Medium;
    TargetFPS = 30;
}

void LocalData::SetDirty() const {
    // Settings can change before the service is registered. There is no save then, but the
    // listeners are still told.
    if (ServiceLocator::Current().Has<IGameStateService>())
        ServiceLocator::Current().Get<IGameStateService>()->LocalSave();
    HeldNotices::Tell(this, [this] { OnBecomeDirty.Raise(); });
}

bool LocalData::HasOnboardingStep(std::string_view key) const {
    return std::ranges::find(CompletedOnboardingSteps, key) != CompletedOnboardingSteps.end();
}

void LocalData::AddOnboardingStep(const std::string& key) {
    if (!HasOnboardingStep(key)) CompletedOnboardingSteps.push_back(key);
}

void LocalData::AddOnboardingSteps(const std::vector<std::string>& keys) {
    std::ranges::copy(keys, std::back_inserter(CompletedOnboardingSteps));
}

void LocalData::RemoveOnboardingStep(const std::string& key) {
    const auto found = std::ranges::find(CompletedOnboardingSteps, key);
    if (found != CompletedOnboardingSteps.end()) CompletedOnboardingSteps.erase(found);
}

void LocalData::ClearOnboardingSteps() {
    CompletedOnboardingSteps.clear();
}

bool LocalData::HasSeenCodexPage(std::uint16_t page) const {
    return std::ranges::find(CodexPagesSeen, page) != CodexPagesSeen.end();
}

void LocalData::AddChipNotificationFlag(ChipNotification flag) {
    ChipNotifications |= flag;
    TellOfChipNotifications(this);
}

void LocalData::RemoveChipNotificationFlag(ChipNotification flag) {
    // Clears only the bits of this flag: 6 without 2 leaves 4. A flag that wasn't set changes
    // nothing, yet the notice is still handed over.
    ChipNotifications &= ~flag;
    TellOfChipNotifications(this);
}

bool LocalData::IsPictureInPictureEnabled() const {
    // Until the completed step is in the list, the player's own choice has no effect; it is kept
    // and counts afterwards.
    return PictureInPictureEnabled || !HasOnboardingStep(OnboardingKeys::ONBOARDING_COMPLETED);
}

void LocalData::SetQuality(Utils::GraphicQuality quality) {
    Quality = quality;
    // Relies on the enum running from low to high. Going back to High doesn't switch the small
    // picture on again.
    if (quality < Utils::GraphicQuality::High) PictureInPictureEnabled = false;
}

void LocalData::SetVibrationsEnabled(bool isEnabled) {
    // Writing VibrationsEnabled directly would leave the device's switch as it was, so changes
    // should come through here.
    Device::Current().AreHapticsOn = isEnabled;
    VibrationsEnabled = isEnabled;
}

void LocalData::InitializeLanguage() {
    // Index 0 is a real choice, so only negative values are replaced. A second call does nothing.
    if (CurrentLanguage < 0) CurrentLanguage = GetSystemLanguageIndex();
}

int LocalData::GetSystemLanguageIndex() {
    return Engine::Localisation::FindLocale(Device::Current().LanguageCode());
}

std::string LocalData::ToString() const {
    std::string text = "[LOCAL DATA] (";
    for (const SoundType type : Engine::EnumValues<SoundType>())
        text += fmt::format(" {}: {} ", Engine::EnumName(type), AudioVolumes.ValueOr(type, 0));
    return text + ")";
}

}  // namespace Orvane::LocalSave
