#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Whole files and folders, at once and on the calling thread. Every failure throws an Error that
/// names the path.
namespace Files {

using Path = std::filesystem::path;

bool Exists(const Path& path);
std::string Read(const Path& file);
/// The same without the byte-order mark that some editors put first.
std::string ReadText(const Path& file);
/// Either the new content stands in the file afterwards or the old one still does, even if the
/// machine stops in between.
void Write(const Path& file, std::string_view content);
/// The same for a file that only this user may read.
void WriteSecret(const Path& file, std::string_view content);
/// Makes the file when it is missing.
void Append(const Path& file, std::string_view content);
void Empty(const Path& file);
/// Does nothing when there is no such file.
void Delete(const Path& file);
/// Renames a file that can't be read, so that nothing overwrites it, and returns its new path.
Path SetAside(const Path& file);

/// With all folders above it; does nothing when it exists.
void CreateFolder(const Path& folder);
/// What lies directly in it, by name; nothing when it does not exist.
std::vector<Path> List(const Path& folder);
/// With everything in it; does nothing when there is no such folder.
void DeleteFolder(const Path& folder);

}  // namespace Files

}  // namespace Engine
