/*
 * Declares the sound service as a front for three helpers: SoundBanks holds the clips,
 * MusicPlayback runs the tracks, and SoundHolder plays the single effects. The context calls pass
 * straight to the banks. The service keeps the holders itself, in a list of those playing and a
 * list of idle ones that are reused, so that an effect need not create an object each time.
 */
#pragma once

#include "engine/assets/AssetRef.h"
#include "game/records/LocalData.h"
#include "game/services/sound/ISoundService.h"
#include "game/services/sound/MusicPlayback.h"
#include "game/services/sound/SoundBanks.h"

namespace Orvane::Sound {

class SoundService : public ISoundService, public Engine::Owner {
public:
    struct Options {
        std::string Mixer;                            // its address
        std::size_t IdleHolders = 15;                 // kept at most
        std::vector<std::string> DefaultContextTags;  // stay loaded
    };
    explicit SoundService(Options options) : _options(std::move(options)) {}

    // Also true before the first load has begun, since only loads under way are counted.
    bool IsContextReady() const override { return _banks->IsReady(); }
    Engine::Task<> LoadContextAsync(std::string contextTag, bool setAsActive,
                                    bool persistent) override;
    Engine::Task<> SwitchContextAsync(std::string newContextTag,
                                      std::vector<std::string> keepContexts) override;
    void UnloadContext(const std::string& contextTag) override { _banks->Unload(contextTag); }
    void ForceUnloadContext(const std::string& contextTag) override {
        _banks->ForceUnload(contextTag);
    }

    void SetVolume(SoundType soundType, float level) override;

    void PlayMusic(const MusicSettings& settings, float fadeDuration, bool crossFade) override;
    void PauseMusic(bool isPaused) override;
    void StopMusic(float fadeDuration) override;

    Engine::Ref<SoundHolder> Play2DSound(const SoundSettings& settings) override;
    Engine::Ref<SoundHolder> Play3DSoundAt(Engine::Vector3 position,
                                           const SoundSettings& settings) override;
    Engine::Ref<SoundHolder> Play3DSoundAttached(Engine::Object* parent,
                                                 const SoundSettings& settings) override;

    void PauseSoundByKey(const std::string& key, bool isPaused) override;
    void PauseAllSounds(bool isPaused) override;
    void StopSoundByKey(const std::string& key) override;
    void StopAllSounds() override;

    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

private:
    void GenerateAudioSourcePool();
    void InitVolume(const LocalSave::LocalData& localData);
    // Throws InvalidOperation when the mixer or the group is missing, so the result is not null.
    Engine::Share<Engine::AudioMixerGroup> NeedGroup(const std::string& name) const;

    Engine::Share<Engine::AudioClip> GetAudioClipByKey(const std::string& key) const;
    // Null when no listed sound, playing or paused, has a clip of that name.
    SoundHolder* GetSoundHolderByKey(const std::string& key) const;
    // Reuses an idle holder or makes one; throws once the parent object is gone.
    SoundHolder& TakeHolder();
    void TakeBack(SoundHolder& holder);
    void Play(SoundHolder& holder, Engine::Share<Engine::AudioClip> clip,
              const SoundSettings& settings);

    Options _options;
    Engine::Share<Engine::AudioMixer> _mixer;
    Engine::Share<SoundBanks> _banks = Engine::MakeShare<SoundBanks>();
    // Null until the mixer has loaded and again after OnUnregistered; music calls then do nothing.
    Engine::Share<MusicPlayback> _music;

    // Carries the music sources and is the home of the idle holders; destroyed in OnUnregistered.
    Engine::Ref<Engine::Object> _soundsParent;
    std::vector<Engine::Ref<SoundHolder>> _idleHolders;
    std::vector<Engine::Ref<SoundHolder>> _playingSoundHolders;  // in the order of their start
};

}  // namespace Orvane::Sound
