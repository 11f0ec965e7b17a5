/*
 * Moves changed values in three steps: into a map for the frame, then as numbered JSON into the
 * waiting values and their file on this device, and last to the place that the derived class
 * writes to. A semaphore keeps those last writes apart, and one background line orders the work on
 * files across all stores. Reads look through the steps from the newest to the oldest.
 */
#include "game/saving/GatheringProfileService.h"

#include <fmt/format.h>

#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"

namespace Orvane::GameStateSystem {

using namespace Engine;

std::shared_ptr<Background::Line> GatheringProfileService::Line() {
    static auto& line = *new std::shared_ptr(std::make_shared<Background::Line>());
    return line;
}

Task<> GatheringProfileService::SaveData(ProfileValues data, bool publicData,
                                         bool flushImmediately) {
    if (data.IsEmpty()) Log::Warning("SaveData called with null or empty dictionary.");
    if (data.IsEmpty() || _isClosed) return {};
    Change(data, publicData);
    if (HoldsBack) return {};
    // While suspended, even an urgent save goes only as far as the file, and ending the suspension
    // starts no write by itself.
    if (flushImmediately && !_isSuspended) return ForceSave();
    if (_endOfFrame.IsDone()) _endOfFrame = TakeChangesAtEndOfFrame();
    if (_isSuspended) return {};
    if (_next.IsDone()) _next = WriteLater();
    return _next;
}

Task<> GatheringProfileService::SaveAll(ProfileValues own, ProfileValues shown) {
    if (_isClosed) return {};
    // Ended first, or TakeChanges would return at once and leave the new values behind.
    HoldsBack = false;
    Change(own, false);
    Change(shown, true);
    return ForceSave();
}

void GatheringProfileService::Change(const ProfileValues& data, bool isPublic) {
    if (data.IsEmpty()) return;
    isPublic = IsPublic(data.begin()->first, isPublic);
    for (const auto& [key, value] : data) {
        struct Change& change = _changes[key];
        // The newest value wins, but public stays public: a key saved for all and then privately
        // in the same frame still goes out as public.
        change = {.Value = value, .IsPublic = change.IsPublic || isPublic};
    }
}

Task<> GatheringProfileService::ForceSave() {
    TakeChanges();
    return WriteWaiting();
}

void GatheringProfileService::SuspendSave(bool isSuspended) {
    _isSuspended = isSuspended;
    Log::Info(fmt::format("[PROFILE SERVICE] Flush suspended: {}", isSuspended ? "True" : "False"));
}

void GatheringProfileService::Close() {
    if (_isClosed) return;  // the file may be another store's by now
    _isClosed = true;
    _changes.Clear();
    _waiting.Values.Clear();
    _waiting.Mark.clear();
    // Or it has never written the file, which may still hold another player's saves.
    if (!HoldsBack) Keep();
}

Task<> GatheringProfileService::HandOver() {
    TakeChanges();
    co_await _kept;
    // Closed only when the file is complete. A later Close then returns at once and leaves it to
    // the next store.
    _isClosed = true;
}

void GatheringProfileService::TakeChanges() {
    if (_changes.IsEmpty() || HoldsBack) return;
    for (const auto& [key, change] : std::exchange(_changes, {})) {
        WaitingValues::Value& value = _waiting.Values[key];
        value = {.Json = change.Value.ToJson(),
                 .IsPublic = value.IsPublic || change.IsPublic,
                 .Number = ++_lastNumber};
    }
    Keep();
}

WaitingValues GatheringProfileService::ReadFile() const {
    Background::WaitFor(*Line());  // an earlier store may still be writing this very file
    if (!Files::Exists(_file)) return {};
    try {
        return FromJson<WaitingValues>(Files::Read(_file), _file.string());
    } catch (...) {
        Log::Exception("reading what was still to be saved");
        Files::SetAside(_file);
    }
    return {};
}

void GatheringProfileService::Keep() {
    // Copies everything that waits, so the last piece of work in the line leaves the newest state.
    _kept = InOrder([file = _file, waiting = _waiting] {
        if (waiting.Values.IsEmpty() && waiting.Mark.empty()) return Files::Delete(file);
        Files::Write(file, ToJson(waiting));
    });
    _kept.Forget("keeping on this device what is still to be saved");
}

Task<> GatheringProfileService::TakeChangesAtEndOfFrame() {
    co_await EndOfFrame();
    TakeChanges();
}

Task<> GatheringProfileService::WriteLater() {
    co_await _endOfFrame;
    co_await Gather();
    co_await _endOfFrame;  // of this frame, if something has changed in it
    // Cleared before the write: what changes from here on starts a round of its own, as this write
    // may already have its copy.
    _next = {};
    if (!_isSuspended) co_await WriteWaiting();
}

Task<> GatheringProfileService::WriteWaiting() {
    const Semaphore::Slot slot = co_await _writing.Enter();
    // The file must never be older than the place: the next start sends what lies there.
    while (!_kept.IsDone())
        co_await FailureOf(_kept);
    if (_waiting.Values.IsEmpty() || _isClosed) co_return;
    // Tells what this write takes from what comes during it. With last at 7, a key changed
    // meanwhile gets 8 and goes on waiting, while those up to 7 are dropped once Write has
    // succeeded.
    const std::uint64_t last = _lastNumber;
    // Write works on a copy, so after false or a failure the values are still in _waiting for the
    // next attempt.
    if (!co_await Write(_waiting) || _isClosed) co_return co_await _kept;
    const auto values = std::exchange(_waiting.Values, {});
    for (const auto& [key, value] : values)
        if (value.Number > last) _waiting.Values.Set(key, value);
    Keep();
}

Task<std::optional<std::string>> GatheringProfileService::LoadText(std::string key,
                                                                   bool publicData) {
    const struct Change* change = _changes.Find(key);
    // A public read passes over a private value and goes on to the older steps, at last to what is
    // stored.
    if (change && (change->IsPublic || !publicData)) co_return change->Value.ToJson();
    const WaitingValues::Value* value = _waiting.Values.Find(key);
    if (value && (value->IsPublic || !publicData)) co_return value->Json;
    co_return co_await LoadStored(std::move(key), publicData);
}

}  // namespace Orvane::GameStateSystem
