#include "engine/base/FolderLock.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <utility>

#include "engine/base/Error.h"

namespace Engine {

// The folder itself is locked: that needs no file, so it works on a full disk too. Where the file
// system knows no locks, the game goes on without.
FolderLock::FolderLock(const std::filesystem::path& folder)
    : _folder(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
    if (_folder < 0 || flock(_folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(std::exchange(_folder, -1));
    throw Error(fmt::format("another game is running with the files in {}", folder.string()));
}

FolderLock::FolderLock(FolderLock&& other) noexcept : _folder(std::exchange(other._folder, -1)) {}

FolderLock& FolderLock::operator=(FolderLock&& other) noexcept {
    std::swap(_folder, other._folder);
    return *this;
}

FolderLock::~FolderLock() {
    if (_folder >= 0) close(_folder);
}

}  // namespace Engine
