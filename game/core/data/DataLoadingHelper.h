#pragma once

#include <fmt/format.h>

#include <memory>
#include <vector>

#include "engine/assets/TextResources.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "game/core/online/IRemoteDataService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::DataLoadingHelper {

/// Rows of a table. One that is null in the text is null here too.
template <class T>
using Rows = std::vector<std::unique_ptr<T>>;

inline Engine::Share<IRemoteDataService> RemoteData() {
    const auto service = Service::ServiceLocator::Current().Get<IRemoteDataService>();
    if (!service) throw Engine::InvalidOperation("there is no remote data service");
    return service;
}

inline void ReportPart(std::string_view key, std::string_view problem) {
    Engine::Log::Error(fmt::format("{} can't be read whole: {}", key, problem));
}

/// A weather, a stat or a kind of challenge that only a newer game knows is left out wherever it is
/// a key. The log says so.
inline Engine::JsonReader WithoutUnknownKeys(std::string_view key, Engine::JsonReader reader = {}) {
    reader.ReportUnknownKey = [key = std::string(key)](const std::string& problem) {
        ReportPart(key, problem);
    };
    return reader;
}

/// What was published under a key; none when that is nothing, or nothing that can be read. The log
/// says so: a faulty table costs only what it describes, and its reader asks how to go on without.
template <class T>
std::optional<T> LoadData(std::string_view key, Engine::JsonReader reader = {}) {
    const auto remote = RemoteData();
    try {
        return remote->template Get<T>(key, {}, WithoutUnknownKeys(key, std::move(reader)));
    } catch (const std::exception& problem) {
        Engine::Log::Error(fmt::format("The table {} can't be read: {}", key, problem.what()));
        return {};
    }
}

/// The same, for what no race can do without: that of the game itself stands in.
template <class T>
std::optional<T> LoadDataOrBuiltIn(std::string_view key) {
    if (std::optional<T> published = LoadData<T>(key)) return published;
    const std::optional<std::string> builtIn = Engine::TextResources::Read(key);
    return builtIn ? Engine::FromJson<std::optional<T>>(*builtIn, key) : std::nullopt;
}

/// A table. Rows of several classes are told apart by their "Type", from the JsonKinds of T.
template <class T>
std::optional<Rows<T>> LoadDatas(std::string_view key, const Engine::JsonReader& reader = {}) {
    return LoadData<Rows<T>>(key, reader);
}

/// For a table that may name what only a newer game knows: a T that can't be read stays empty, and
/// costs the table nothing else. The log says so, and whoever asks for it hears of it.
template <class T>
Engine::JsonReader OneByOne(std::string_view key, Engine::JsonReader reader = {},
                            bool* lacksSome = nullptr) {
    reader.Convert<T>([key = std::string(key), lacksSome](T& part, const Engine::JsonValue& value,
                                                          Engine::JsonReader& inner) {
        try {
            Engine::JsonForm<T>::Read(part, value, inner);
        } catch (const std::exception& problem) {
            ReportPart(key, problem.what());
            part = T();
            if (lacksSome) *lacksSome = true;
        }
    });
    return reader;
}
template <class T, class Part>
std::optional<T> LoadDataOneByOne(std::string_view key) {
    return LoadData<T>(key, OneByOne<Part>(key));
}

}  // namespace Orvane::DataLoadingHelper
