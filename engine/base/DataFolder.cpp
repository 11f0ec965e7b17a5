/*
 * Holds the one folder path that the whole process shares, and works out the usual place for it.
 * Set must run before Path is first called.
 */
#include "engine/base/DataFolder.h"

#include <cassert>
#include <cstdlib>

#include "engine/base/Files.h"

namespace Engine {

std::filesystem::path DataFolder::_path;

const std::filesystem::path& DataFolder::Path() {
    assert(!_path.empty() && "the data folder is set at start");
    return _path;
}

void DataFolder::Set(const std::filesystem::path& folder) {
    Files::CreateFolder(folder);
    // Made absolute now, so that a later change of the working directory does not move it.
    _path = std::filesystem::absolute(folder).lexically_normal();
}

std::filesystem::path DataFolder::UsualFor(std::string_view program) {
    const auto variable = [](const char* name) -> std::filesystem::path {
        const char* value = std::getenv(name);
        return value ? value : "";
    };
    // An unset variable gives an empty path, which is not absolute, so HOME is used instead.
    const std::filesystem::path data = variable("XDG_DATA_HOME");
    // The convention ignores a relative folder there.
    return (data.is_absolute() ? data : variable("HOME") / ".local" / "share") / program;
}

}  // namespace Engine
