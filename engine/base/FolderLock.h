#pragma once

#include <filesystem>

namespace Engine {

/// Keeps other games out of a folder until this object or the process ends, however it ends.
class FolderLock {
public:
    FolderLock() = default;
    /// Fails when another one has it.
    explicit FolderLock(const std::filesystem::path& folder);
    FolderLock(FolderLock&& other) noexcept;
    FolderLock& operator=(FolderLock&& other) noexcept;
    ~FolderLock();

private:
    int _folder = -1;
};

}  // namespace Engine
