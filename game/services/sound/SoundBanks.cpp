/*
 * Loads audio clips by label into banks, one for each context tag, and looks them up by name. Load
 * fills a bank and Mark then records whether it is active or persistent; Switch drops the contexts
 * no longer needed before it loads the new one. Find reads only the active bank and the persistent
 * ones, so another bank may be in memory without its clips being found. Changed is raised when the
 * count of loads under way falls back to zero.
 */
#include "game/services/sound/SoundBanks.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"

namespace Orvane::Sound {

using namespace Engine;

namespace {

constexpr const char* SoundLabel = "Sound";

}  // namespace

Task<> SoundBanks::Load(std::string tag, bool setAsActive, bool persistent) {
    if (tag.empty()) {
        Log::Warning("[SoundService] LoadContextAsync called with null or empty context tag.");
        co_return;
    }
    if (_soundBanks.Contains(tag)) {
        Log::Info(fmt::format("[SoundService] Context '{}' is already loaded.", tag));
        // The flags still apply: a loaded context can become active or persistent this way, but
        // passing false takes neither away.
        Mark(tag, setAsActive, persistent);
        co_return;
    }

    ++_loadingContextCount;
    Bank bank = co_await LoadClips(tag);
    const std::size_t clips = bank.Size();
    // Stored only after the wait, so Find cannot see a half-filled bank.
    _soundBanks.Set(tag, std::move(bank));
    Mark(tag, setAsActive, persistent);
    Log::Info(fmt::format("[SoundService] Context '{}' loaded ({} clips). Active: {}", tag, clips,
                          _activeContextTag));
    if (--_loadingContextCount == 0) Changed.Raise();
}

void SoundBanks::Mark(const std::string& tag, bool setAsActive, bool persistent) {
    if (setAsActive) _activeContextTag = tag;
    if (persistent && !IsPersistent(tag)) _persistentContexts.push_back(tag);
}

// All at once: they are read side by side.
Task<SoundBanks::Bank> SoundBanks::LoadClips(std::string label) {
    std::vector<AssetLoad<AudioClip>> loads;
    for (const AssetRecord* record : Assets::Index().WithLabels({SoundLabel, label}))
        loads.push_back(Assets::Load<AudioClip>(record->Address));

    Bank bank;
    for (const AssetLoad<AudioClip>& load : loads) {
        const Share<AudioClip> clip = co_await load.Done();
        if (!clip) {
            Log::Warning(
                fmt::format("[SoundService] Failed to load AudioClip at '{}'.", load.DebugName()));
            continue;
        }
        Log::Info(
            fmt::format("[SoundService] Managed to load AudioClip at '{}'.", load.DebugName()));
        // Of two clips with the same name, the first in the order of the index stays.
        if (!bank.Contains(clip->Name())) bank.Set(clip->Name(), clip);
    }
    co_return bank;
}

Task<> SoundBanks::Switch(std::string tag, std::vector<std::string> keep) {
    // Collected first, because ForceUnload removes entries from the map that is being walked. With
    // "menu" persistent and "forest" and "cave" loaded, a switch to "cave" unloads "forest" alone,
    // and Load then finds "cave" and just marks it active.
    std::vector<std::string> unneeded;
    for (const auto& [loaded, bank] : _soundBanks)
        if (loaded != tag && !IsPersistent(loaded) && std::ranges::find(keep, loaded) == keep.end())
            unneeded.push_back(loaded);
    for (const std::string& context : unneeded)
        ForceUnload(context);
    co_await Load(tag, true, false);
}

void SoundBanks::Unload(const std::string& tag) {
    if (!IsPersistent(tag)) return ForceUnload(tag);
    Log::Warning(fmt::format(
        "[SoundService] Context '{}' is persistent. Use ForceUnloadContext to unload it.", tag));
}

void SoundBanks::ForceUnload(const std::string& tag) {
    if (!_soundBanks.Contains(tag))
        return Log::Warning(fmt::format("[SoundService] Context '{}' is not loaded.", tag));
    _soundBanks.Remove(tag);
    std::erase(_persistentContexts, tag);
    // The active context falls back to the first bank left, which need not be a persistent one.
    if (_activeContextTag == tag)
        _activeContextTag = _soundBanks.IsEmpty() ? "" : _soundBanks.begin()->first;
    Log::Info(fmt::format("[SoundService] Context '{}' unloaded. Active context is now: '{}'.", tag,
                          _activeContextTag));
}

void SoundBanks::Clear() {
    _soundBanks.Clear();
    _persistentContexts.clear();
    _activeContextTag.clear();
    _loadingContextCount = 0;
}

Share<AudioClip> SoundBanks::Find(const std::string& key) const {
    if (key.empty()) {
        Log::Warning("[SoundService] Invalid sound key.");
        return nullptr;
    }
    const auto findIn = [&](const std::string& tag) -> Share<AudioClip> {
        const Bank* bank = _soundBanks.Find(tag);
        return bank ? bank->ValueOr(key, nullptr) : nullptr;
    };
    if (const Share<AudioClip> clip = findIn(_activeContextTag)) return clip;
    // In the order in which they were marked, so the earliest wins when several hold the key.
    for (const std::string& tag : _persistentContexts)
        if (const Share<AudioClip> clip = findIn(tag)) return clip;
    Log::Warning(fmt::format(
        "[SoundService] Clip '{}' not found in active context '{}' or any persistent bank.", key,
        _activeContextTag));
    return nullptr;
}

bool SoundBanks::IsPersistent(const std::string& tag) const {
    return std::ranges::find(_persistentContexts, tag) != _persistentContexts.end();
}

}  // namespace Orvane::Sound
