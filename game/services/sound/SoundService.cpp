/*
 * Plays the game's sound effects and music through an audio mixer. A call to play an effect finds
 * its clip in the banks, takes a holder, routes it to the mixer group named after the sound type
 * and lists it as playing; when the sound ends, the holder's Released signal leads to TakeBack,
 * which puts it among the idle ones or destroys it. Music goes to MusicPlayback instead.
 * OnRegistered has to bring in the mixer before anything can play, and OnUnregistered stops the
 * sounds and destroys the parent object.
 */
#include "game/services/sound/SoundService.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Object.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/ISaveLoadService.h"

namespace Orvane::Sound {

using namespace Engine;
using Service::ServiceLocator;

Task<> SoundService::OnRegistered() {
    Log::Info("[SoundService] SoundService registered.");
    const auto assets = ServiceLocator::Current().Need<AssetLoading::IAssetLoadingService>();
    const auto settings = ServiceLocator::Current().Need<LocalSave::ISaveLoadService>();
    const Share<DataAsset> mixer = co_await assets->GetOrLoadAssetAsync<DataAsset>(_options.Mixer);
    // A restart of the game may end a service that has not quite begun.
    if (HasEnded()) co_return;
    _mixer = Share<AudioMixer>(dynamic_cast<AudioMixer*>(mixer.Get()));
    // Needs the mixer to be set: NeedGroup throws when the asset is missing or is no AudioMixer.
    GenerateAudioSourcePool();
    Log::Info("[SoundService] SoundService GenerateAudioSourcePool done.");
    // Connected before the default contexts load, so that listeners hear of these too.
    _banks->Changed.Add(*this, [this] { OnContextChanged.Raise(); });
    // One after another, each made active in turn, so the last tag that is not empty ends up
    // active, while all of them are persistent. The service may end during any of the waits, hence
    // the repeated check.
    for (const std::string& tag : _options.DefaultContextTags)
        if (!tag.empty() && !HasEnded()) co_await _banks->Load(tag, true, true);
    if (!HasEnded()) InitVolume(*settings->Load());
}

// Makes the parent object and the two music sources; holders for effects are made by TakeHolder
// when they are needed.
void SoundService::GenerateAudioSourcePool() {
    Object& parent = Object::Create("SoundHolderParent");
    parent.SurviveSceneLoads();
    _soundsParent = &parent;
    AudioSource* sources[2] = {};
    for (AudioSource*& source : sources) {
        source = &parent.Add<AudioSource>();
        source->Loops = true;
        source->Output = NeedGroup("Music");
    }
    _music = MakeShare<MusicPlayback>(*sources[0], *sources[1]);
}

Share<AudioMixerGroup> SoundService::NeedGroup(const std::string& name) const {
    const Share<AudioMixerGroup> group = _mixer ? _mixer->FindGroup(name) : nullptr;
    if (!group) throw InvalidOperation("the audio mixer has no group " + name);
    return group;
}

Task<> SoundService::OnUnregistered() {
    Log::Info("[SoundService] SoundService unregistered.");
    EndBelongings();
    // Before the parent goes: holders attached to other objects are not below it and would not end
    // with it.
    StopAllSounds();
    _playingSoundHolders.clear();
    _idleHolders.clear();
    _music = nullptr;
    if (_soundsParent) _soundsParent->Destroy();
    _banks->Clear();
    co_return;
}

Task<> SoundService::LoadContextAsync(std::string contextTag, bool setAsActive, bool persistent) {
    return _banks->Load(std::move(contextTag), setAsActive, persistent);
}

Task<> SoundService::SwitchContextAsync(std::string newContextTag,
                                        std::vector<std::string> keepContexts) {
    return _banks->Switch(std::move(newContextTag), std::move(keepContexts));
}

void SoundService::InitVolume(const LocalSave::LocalData& localData) {
    for (const auto& [type, level] : localData.AudioVolumes)
        SetVolume(type, level);
}

void SoundService::SetVolume(SoundType soundType, float level) {
    constexpr float FullLevel = 10;
    constexpr float Silence = 0.0001f;  // -80 decibels
    if (!_mixer) return Log::Warning("[SoundService] Cannot set volume: Mixer is null.");
    const std::string parameter = EnumName(soundType) + "Volume";
    level = std::clamp(level, 0.0f, FullLevel);
    // Level 5 gives 20 * log10(0.5), about -6 decibels, and 10 gives 0. Level 0 is raised to the
    // floor and gives -80, as the logarithm of zero has no finite value.
    const float decibels = 20 * std::log10(std::max(level / FullLevel, Silence));
    _mixer->SetFloat(parameter, decibels);
    Log::Info(fmt::format("[SoundService] {} set to {}/10 (dB: {})", parameter, level, decibels));
}

void SoundService::PlayMusic(const MusicSettings& settings, float fadeDuration, bool crossFade) {
    if (!_music) return;
    // With an unknown key the track that is playing goes on.
    if (const Share<AudioClip> clip = GetAudioClipByKey(settings.MusicKey))
        _music->Play(clip, settings.Volume, fadeDuration, crossFade).Forget("playing music");
}

void SoundService::PauseMusic(bool isPaused) {
    if (_music) _music->Pause(isPaused);
}

void SoundService::StopMusic(float fadeDuration) {
    if (_music) _music->Stop(fadeDuration).Forget("stopping the music");
}

Ref<SoundHolder> SoundService::Play2DSound(const SoundSettings& settings) {
    const Share<AudioClip> clip = GetAudioClipByKey(settings.SoundKey);
    if (!clip) return nullptr;
    // Looked up before a holder is taken, since NeedGroup may throw and the holder would then be
    // in neither list.
    const Share<AudioMixerGroup> group = NeedGroup(EnumName(settings.SoundType));
    SoundHolder& holder = TakeHolder();
    holder.ConfigureTo2D(group);
    Play(holder, clip, settings);
    return &holder;
}

Ref<SoundHolder> SoundService::Play3DSoundAt(Vector3 position, const SoundSettings& settings) {
    const Ref<SoundHolder> holder = Play3DSoundAttached(nullptr, settings);
    // Without a parent to follow, the holder hangs below the service's own object and stays where
    // it is put.
    if (holder) holder->GetObject().SetPosition(position);
    return holder;
}

Ref<SoundHolder> SoundService::Play3DSoundAttached(Object* parent, const SoundSettings& settings) {
    const Share<AudioClip> clip = GetAudioClipByKey(settings.SoundKey);
    if (!clip) return nullptr;
    const Share<AudioMixerGroup> group = NeedGroup(EnumName(settings.SoundType));
    SoundHolder& holder = TakeHolder();
    holder.ConfigureTo3D(group);
    // Keeping the local pose puts a reused holder at the parent's origin, because TakeBack has
    // reset its local position.
    if (parent) holder.GetObject().SetParent(parent, KeepPose::Local);
    Play(holder, clip, settings);
    return &holder;
}

void SoundService::Play(SoundHolder& holder, Share<AudioClip> clip, const SoundSettings& settings) {
    holder.Play(std::move(clip), settings);
    // Appended at the end, which keeps the list in starting order for GetSoundHolderByKey.
    _playingSoundHolders.push_back(&holder);
}

Share<AudioClip> SoundService::GetAudioClipByKey(const std::string& key) const {
    const Share<AudioClip> clip = _banks->Find(key);
    if (!clip) Log::Warning(fmt::format("[SoundService] AudioClip '{}' not found.", key));
    return clip;
}

SoundHolder& SoundService::TakeHolder() {
    if (!_soundsParent) throw InvalidOperation("the sound service has ended");
    while (!_idleHolders.empty()) {
        const Ref<SoundHolder> idle = _idleHolders.back();
        _idleHolders.pop_back();
        // The reference is null when the holder was destroyed while idle; such entries are
        // dropped.
        if (!idle) continue;
        idle->GetObject().SetActive(true);
        return *idle;
    }
    auto& holder = Object::Create("SoundHolder", *_soundsParent).Add<SoundHolder>();
    holder.Initialize();
    // Connected once for each holder; a reused one still has the handler.
    holder.Released.Add(*this, &SoundService::TakeBack);
    return holder;
}

void SoundService::TakeBack(SoundHolder& holder) {
    std::erase_if(_playingSoundHolders,
                  [&](const Ref<SoundHolder>& playing) { return !playing || playing == &holder; });
    // A holder that is being destroyed, or that comes back after the parent object is gone, is not
    // kept.
    if (!holder.IsAlive() || !_soundsParent) return;
    // With a limit of 15 and none idle yet, 20 sounds that end together leave 15 idle holders, and
    // 5 are destroyed.
    if (_idleHolders.size() >= _options.IdleHolders) return holder.GetObject().Destroy();
    holder.GetObject().SetParent(_soundsParent.Get(), KeepPose::Local);
    holder.GetObject().SetLocalPosition({});
    holder.GetObject().SetActive(false);
    _idleHolders.push_back(&holder);
}

SoundHolder* SoundService::GetSoundHolderByKey(const std::string& key) const {
    if (key.empty()) {
        Log::Warning("[SoundService] Invalid sound key.");
        return nullptr;
    }
    for (const Ref<SoundHolder>& holder : _playingSoundHolders)
        if (holder && holder->AudioSource().Clip->Name() == key) return holder.Get();
    Log::Warning(fmt::format("[SoundService] No sound holder found for key '{}'.", key));
    return nullptr;
}

void SoundService::PauseSoundByKey(const std::string& key, bool isPaused) {
    if (SoundHolder* holder = GetSoundHolderByKey(key)) holder->Pause(isPaused);
}

void SoundService::PauseAllSounds(bool isPaused) {
    for (const Ref<SoundHolder>& holder : _playingSoundHolders)
        if (holder) holder->Pause(isPaused);
}

void SoundService::StopSoundByKey(const std::string& key) {
    if (SoundHolder* holder = GetSoundHolderByKey(key)) return holder->Release();
    Log::Warning(fmt::format("[SoundService] No sound found for key '{}'.", key));
}

void SoundService::StopAllSounds() {
    // A copy, because Release raises Released, and TakeBack then erases from the list while it is
    // being walked.
    const auto playing = _playingSoundHolders;
    for (const Ref<SoundHolder>& holder : playing)
        if (holder) holder->Release();
}

}  // namespace Orvane::Sound
