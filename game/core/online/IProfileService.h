#pragma once

#include <optional>
#include <string>

#include "engine/base/Characters.h"
#include "engine/base/Error.h"
#include "game/core/online/ProfileValue.h"
#include "game/core/service/IService.h"

namespace Orvane::GameStateSystem {

/// A record or a value from its stored text.
template <class T>
T ReadStored(const std::string& key, const std::string& json, Engine::JsonReader reader = {}) {
    // It would read as a record of defaults, and these would then be saved.
    if (Engine::Trim(json).empty()) throw Engine::Error(key + " is stored, but empty");
    return Engine::FromJson<T>(json, reader, key);
}

/// Keeps the player's records by key. Ask the registry for it at each use: the end of the tutorial
/// replaces it. Public data can be read by other players; a store may decide by itself which keys
/// are public.
class IProfileService : public Service::IService {
public:
    /// The store may wait for more to write, unless it is to flush. The task ends when the value is
    /// written, or at once while saving is suspended.
    Engine::Task<> SaveData(std::string key, ProfileValue data, bool publicData = false,
                            bool flushImmediately = false) {
        ProfileValues values;
        values.Set(std::move(key), std::move(data));
        return SaveData(std::move(values), publicData, flushImmediately);
    }
    virtual Engine::Task<> SaveData(ProfileValues data, bool publicData = false,
                                    bool flushImmediately = false) = 0;
    /// The whole player at once, in one write.
    virtual Engine::Task<> SaveAll(ProfileValues own, ProfileValues shown) = 0;

    /// None when there is no such value. One that can't be read fails the task, unless the store
    /// sets it aside.
    template <class T>
    Engine::Task<std::optional<T>> LoadData(std::string key, bool publicData = false) {
        return ReadOwn<T>(Engine::Share<IProfileService>(this), std::move(key), publicData);
    }
    template <class T>
    Engine::Task<std::optional<T>> LoadPublicDataOfPlayer(std::string key, std::string playerID) {
        return Read<T>(key, LoadPublicText(key, std::move(playerID)));
    }

    /// As it is stored.
    virtual Engine::Task<std::optional<std::string>> LoadText(std::string key, bool publicData) = 0;
    /// Whether a value of the player that can't be read is out of the way now and counts as
    /// missing.
    virtual bool SetAside(const std::string& key) = 0;

    virtual Engine::Task<> DeleteAllData() = 0;
    /// Writes now what it still holds back, also while saving is suspended.
    virtual Engine::Task<> ForceSave() = 0;
    /// Held values wait for the next save after the suspension, or for ForceSave.
    virtual void SuspendSave(bool isSuspended) = 0;
    /// Forgets what waits and takes nothing more: another profile follows.
    virtual void Close() = 0;

protected:
    virtual Engine::Task<std::optional<std::string>> LoadPublicText(std::string key,
                                                                    std::string playerID) = 0;

private:
    template <class T>
    static Engine::Task<std::optional<T>> ReadOwn(Engine::Share<IProfileService> store,
                                                  std::string key, bool publicData) {
        const std::optional<std::string> text = co_await store->LoadText(key, publicData);
        if (!text) co_return std::nullopt;
        try {
            co_return ReadStored<T>(key, *text);
        } catch (const Engine::Error&) {
            if (!store->SetAside(key)) throw;
        }
        co_return std::nullopt;
    }
    template <class T>
    static Engine::Task<std::optional<T>> Read(std::string key,
                                               Engine::Task<std::optional<std::string>> load) {
        const std::optional<std::string> text = co_await load;
        co_return text ? std::optional(ReadStored<T>(key, *text)) : std::nullopt;
    }
};

}  // namespace Orvane::GameStateSystem
