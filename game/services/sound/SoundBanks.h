#pragma once

#include <string>
#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Signal.h"
#include "engine/base/Task.h"

namespace Orvane::Sound {

/// The clips in memory, by context. At most one context is active; persistent ones stay loaded.
class SoundBanks : public Engine::Counted {
public:
    bool IsReady() const { return _loadingContextCount == 0; }
    Engine::Signal<> Changed;

    Engine::Task<> Load(std::string tag, bool setAsActive, bool persistent);
    Engine::Task<> Switch(std::string tag, std::vector<std::string> keep);
    void Unload(const std::string& tag);
    void ForceUnload(const std::string& tag);
    void Clear();

    /// None, and a line in the log, when no context that is looked through has it.
    Engine::Share<Engine::AudioClip> Find(const std::string& key) const;

private:
    using Bank = Engine::OrderedMap<std::string, Engine::Share<Engine::AudioClip>>;

    static Engine::Task<Bank> LoadClips(std::string label);
    bool IsPersistent(const std::string& tag) const;
    void Mark(const std::string& tag, bool setAsActive, bool persistent);

    Engine::OrderedMap<std::string, Bank> _soundBanks;
    std::vector<std::string> _persistentContexts;
    std::string _activeContextTag;
    int _loadingContextCount = 0;
};

}  // namespace Orvane::Sound
