#pragma once

#include <string>
#include <string_view>

#include "engine/base/Json.h"

namespace Engine {

/// settings.json: the file that comes with the game has values that work on this machine, and one
/// of the same name in the data folder replaces single ones. Values never go into the log.
class SettingsFile {
public:
    /// Fills in what the files say. One that can't be read is logged and counts as empty.
    template <class T>
    static void Read(T& settings) {
        ReadInto(&settings, JsonTypeOf<T>());
    }

    /// A password that nobody chose: made when it is first asked for, and kept in the data folder's
    /// file. Throws when it can't be kept.
    static std::string OwnPassword(std::string_view name);

private:
    static void ReadInto(void* settings, const JsonType& type);
};

}  // namespace Engine
