#pragma once

#include <fmt/format.h>

#include <memory>
#include <vector>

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

/// One value under a key; none when it is absent.
template <class T>
std::optional<T> LoadData(std::string_view key) {
    return RemoteData()->template Get<T>(key);
}

/// A table; none when it is absent. Rows of several classes are told apart by their "Type", from
/// the JsonKinds of T.
template <class T>
std::optional<Rows<T>> LoadDatas(std::string_view key) {
    return RemoteData()->template Get<Rows<T>>(key);
}

}  // namespace Orvane::DataLoadingHelper
