#pragma once

#include <boost/json/value.hpp>
#include <memory>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace Orvane {

/// Reads each row by itself, so that a broken one costs only itself. The log says so.
template <class T>
std::vector<std::shared_ptr<T>> RowsOneByOne(const std::vector<Engine::JsonValue>& rows,
                                             std::string_view table) {
    std::vector<std::shared_ptr<T>> read;
    for (const Engine::JsonValue& row : rows) {
        try {
            auto item = std::make_shared<T>();
            Engine::JsonReader reader;
            Engine::ReadJson(*item, row, reader);
            read.push_back(std::move(item));
        } catch (const std::exception& problem) {
            Engine::Log::Error(fmt::format("{}: {}", table, problem.what()));
        }
    }
    return read;
}

}  // namespace Orvane
