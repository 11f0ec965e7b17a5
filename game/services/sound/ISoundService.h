#pragma once

#include <string>
#include <vector>

#include "game/core/service/IService.h"
#include "game/services/sound/SoundHolder.h"

namespace Orvane::Sound {

/// Plays all sound of the game. Clips come in contexts: the sounds that carry a tag as a label.
class ISoundService : public Service::IService {
public:
    using SoundType = Orvane::Utils::Sound::SoundType;
    using SoundSettings = Orvane::Utils::Sound::SoundSettings;
    using MusicSettings = Orvane::Utils::Sound::MusicSettings;

    /// No context is being loaded.
    virtual bool IsContextReady() const = 0;
    /// The last of the loads under way has ended.
    Engine::Signal<> OnContextChanged;

    /// The active context is looked through first, then the persistent ones.
    virtual Engine::Task<> LoadContextAsync(std::string contextTag, bool setAsActive = true,
                                            bool persistent = false) = 0;
    /// Unloads all others but the persistent ones and those to keep.
    virtual Engine::Task<> SwitchContextAsync(std::string newContextTag,
                                              std::vector<std::string> keepContexts = {}) = 0;
    virtual void UnloadContext(const std::string& contextTag) = 0;
    virtual void ForceUnloadContext(const std::string& contextTag) = 0;

    /// From 0 to 10. The caller stores it.
    virtual void SetVolume(SoundType soundType, float level) = 0;

    /// One track at a time. The newest call wins.
    virtual void PlayMusic(const MusicSettings& settings, float fadeDuration = 1,
                           bool crossFade = false) = 0;
    virtual void PauseMusic(bool isPaused = true) = 0;
    virtual void StopMusic(float fadeDuration = 0) = 0;

    // None when there is no such clip. The holder may be stopped or paused, never destroyed.
    virtual Engine::Ref<SoundHolder> Play2DSound(const SoundSettings& settings) = 0;
    virtual Engine::Ref<SoundHolder> Play3DSoundAt(Engine::Vector3 position,
                                                   const SoundSettings& settings) = 0;
    /// The sound follows the object.
    virtual Engine::Ref<SoundHolder> Play3DSoundAttached(Engine::Object* parent,
                                                         const SoundSettings& settings) = 0;

    // By key: the first sound of this name that was started.
    virtual void PauseSoundByKey(const std::string& key, bool isPaused = true) = 0;
    virtual void PauseAllSounds(bool isPaused = true) = 0;
    virtual void StopSoundByKey(const std::string& key) = 0;
    virtual void StopAllSounds() = 0;
};

}  // namespace Orvane::Sound
