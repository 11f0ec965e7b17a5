#pragma once

#include <fmt/format.h>

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Signal.h"
#include "game/core/service/IService.h"

namespace Orvane {

/// Everything that the designers publish: tables and single values by key. Ask the registry for it
/// at each read, since a restart or the end of the tutorial replaces it.
class IRemoteDataService : public Service::IService {
public:
    virtual Engine::Task<> FetchConfigsAsync() = 0;
    /// Fresh values are there: what was built from the old ones is to be dropped.
    Engine::Signal<> OnConfigsUpdated;
    /// Several features that need the cloud hide while this is true.
    bool IsOffline = false;

    virtual bool GetBool(std::string_view id, bool defaultValue) const = 0;
    virtual int GetInt(std::string_view id, int defaultValue) const = 0;
    virtual float GetFloat(std::string_view id, float defaultValue) const = 0;
    virtual std::string GetString(std::string_view id, std::string_view defaultValue) const = 0;
    virtual std::string GetJson(std::string_view id, std::string_view defaultValue) const = 0;

    /// The value under the key, read as a T. What an absent key or a broken text gives is the
    /// variant's own affair.
    template <class T>
    std::optional<T> Get(std::string_view id, std::optional<T> defaultValue = {},
                         Engine::JsonReader reader = {}) const {
        std::optional<T> value = std::move(defaultValue);
        ReadText(id, [&](std::string_view text) {
            value = Engine::FromJson<std::optional<T>>(text, reader, id);
        });
        return value;
    }
    /// The value under the key, written over a record that is there: what the text lacks stays.
    template <class T>
    void ImportRecord(std::string_view id, T& target) const {
        bool isThere = false;
        ReadText(id, [&](std::string_view text) {
            isThere = true;
            Engine::ImportJson(target, text, id);
        });
        if (!isThere)
            Engine::Log::Error(
                fmt::format("Could not find a text resource with id {} to import.", id));
    }

protected:
    /// Hands over the text under the key, or leaves the default when there is nothing to read.
    virtual void ReadText(std::string_view id,
                          const std::function<void(std::string_view)>& read) const = 0;
};

}  // namespace Orvane
