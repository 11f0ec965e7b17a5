#pragma once

#include <filesystem>

#include "engine/base/Background.h"
#include "engine/base/Owner.h"
#include "engine/base/Semaphore.h"
#include "game/core/online/IProfileService.h"
#include "game/saving/WaitingValues.h"

namespace Orvane::GameStateSystem {

/// A store that gathers what changes. At the end of a frame its changes become text and go to one
/// file on this device; from there they are written to their place, one write at a time. So a frame
/// is stored whole or not at all, and a stop loses nothing. What couldn't be written waits for the
/// next write.
class GatheringProfileService : public IProfileService, public Engine::Owner {
public:
    using IProfileService::SaveData;
    Engine::Task<> SaveData(ProfileValues data, bool publicData, bool flushImmediately) override;
    Engine::Task<> SaveAll(ProfileValues own, ProfileValues shown) override;
    Engine::Task<std::optional<std::string>> LoadText(std::string key, bool publicData) override;
    Engine::Task<> ForceSave() override;
    void SuspendSave(bool isSuspended) override;
    void Close() override;

protected:
    /// Where waiting values lie.
    explicit GatheringProfileService(std::filesystem::path file) : _file(std::move(file)) {}

    /// Who may read a batch: its first key decides.
    virtual bool IsPublic(const std::string& firstKey, bool isAsked) { return isAsked; }
    /// Ends when no more values are to join those that wait.
    virtual Engine::Task<> Gather() { return {}; }
    /// Writes all of them to their place, or fails and has written none. False: they go on waiting.
    virtual Engine::Task<bool> Write(WaitingValues values) = 0;
    /// All that waits; again what an earlier write has failed to.
    Engine::Task<> WriteWaiting();
    virtual Engine::Task<std::optional<std::string>> LoadStored(std::string key,
                                                                bool publicData) = 0;

    /// What an earlier store has left there.
    WaitingValues ReadFile() const;
    WaitingValues& Waiting() { return _waiting; }
    /// Ends when what waits lies in its file.
    Engine::Task<> Kept() const { return _kept; }
    /// The same at the store's end. From then on the file is the next one's, and this one writes no
    /// more.
    Engine::Task<> HandOver();
    /// Its file becomes what waits now.
    void Keep();
    /// What has changed since becomes text and waits.
    void TakeChanges();
    bool IsClosed() const { return _isClosed; }

    /// While true, values wait in memory alone, and a stop drops them. SaveAll ends it.
    bool HoldsBack = false;

    /// The work with files, one piece after the other, also that of stores which have ended.
    template <class Work>
    static auto InOrder(Work work) {
        return Engine::Background::Run(std::move(work), Line());
    }

private:
    struct Change {
        ProfileValue Value;
        bool IsPublic = false;
    };

    static std::shared_ptr<Engine::Background::Line> Line();
    void Change(const ProfileValues& data, bool isPublic);
    Engine::Task<> TakeChangesAtEndOfFrame();
    Engine::Task<> WriteLater();

    std::filesystem::path _file;
    Engine::OrderedMap<std::string, struct Change> _changes;  // of this frame
    WaitingValues _waiting;
    std::uint64_t _lastNumber = 0;
    Engine::Task<> _endOfFrame;  // when its changes have become text
    Engine::Task<> _kept;
    Engine::Task<> _next;  // the write that new changes join
    Engine::Semaphore _writing;
    bool _isSuspended = false;
    bool _isClosed = false;
};

}  // namespace Orvane::GameStateSystem
