/*
 * Works on files through plain system calls and turns their error codes into an Error that names
 * the path. Handle owns one descriptor and does the reading, writing and flushing; the functions
 * open it for one task and let it close at the end of the statement or block. Write and
 * WriteSecret share Replace, whose order of steps matters: fill a file beside the target, flush
 * it, rename it, flush the folder. Append and Empty change the file in place.
 */
#include "engine/base/Files.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <system_error>

#include "engine/base/Error.h"

namespace Engine::Files {
namespace {

// The default reason is read from errno where Fail is called, so call it straight after the failed
// system call, before anything else can change errno.
[[noreturn]] void Fail(std::string_view what, const Path& path, int reason = errno) {
    throw Error(fmt::format("can't {} {}: {}", what, path.c_str(),
                            std::generic_category().message(reason)));
}

void Check(const std::error_code& failure, std::string_view what, const Path& path) {
    if (failure) Fail(what, path, failure.value());
}

/// An open file or folder, closed with this object.
class Handle {
public:
    Handle(const Path& path, int flags, std::string_view what) : _path(path), _what(what) {
        // The system would read the path up to a zero byte and open another file.
        if (path.native().find('\0') != std::string::npos) Fail(what, path, EINVAL);
        _number = open(path.c_str(), flags | O_CLOEXEC, 0644);
        // Throwing here skips the destructor, so a negative number is never closed.
        if (_number < 0) Fail(what, path);
    }
    Handle(const Handle&) = delete;
    Handle& operator=(const Handle&) = delete;
    ~Handle() { close(_number); }

    std::string ReadAll() {
        std::string content;
        char buffer[64 * 1024];
        while (true) {
            const ssize_t got = read(_number, buffer, sizeof(buffer));
            if (got == 0) return content;
            // A read may bring less than the buffer holds, so only zero means the end. One broken
            // off by a signal (EINTR) is tried again.
            if (got > 0) content.append(buffer, static_cast<std::size_t>(got));
            if (got < 0 && errno != EINTR) Fail(_what, _path);
        }
    }
    void WriteAll(std::string_view content) {
        while (!content.empty()) {
            const ssize_t written = write(_number, content.data(), content.size());
            // The system may take only part: if 4 of 10 bytes were written, the next round offers
            // the other 6.
            if (written > 0) content.remove_prefix(static_cast<std::size_t>(written));
            if (written < 0 && errno != EINTR) Fail(_what, _path);
        }
    }
    void HideFromOthers() {
        if (fchmod(_number, 0600) != 0) Fail(_what, _path);
    }
    void Flush() {
        const bool isFlushed = fsync(_number) == 0;
        // Some file systems flush files but no folders, and say so.
        if (!isFlushed && errno != EINVAL) Fail(_what, _path);
    }

private:
    // Both refer to the caller's data, so a handle must not outlive the path and the text it was
    // made with.
    const Path& _path;
    std::string_view _what;
    int _number;
};

// A bare name such as "a.txt" has no parent, and an empty path could not be opened, so it becomes
// the current folder.
Path FolderOf(const Path& file) {
    return file.has_parent_path() ? file.parent_path() : Path(".");
}

void Replace(const Path& file, std::string_view content, bool isSecret) {
    // It lies in the target's folder because rename works only within one file system.
    Path fresh = file;
    fresh += ".new";
    try {
        {
            Handle handle(fresh, O_WRONLY | O_CREAT | O_TRUNC, "write");
            // The mode passed to open counts only for a file it creates, so a leftover one needs
            // this too. It comes before the content is written.
            if (isSecret) handle.HideFromOthers();
            handle.WriteAll(content);
            // Before the renaming, or the new name may outlive a power cut without the content.
            handle.Flush();
        }
        if (rename(fresh.c_str(), file.c_str()) != 0) Fail("replace", file);
    } catch (...) {
        unlink(fresh.c_str());
        throw;
    }
    // The new name is stored in the folder, so the folder needs a flush of its own. The temporary
    // path lives until the statement ends, as long as the handle that refers to it.
    Handle(FolderOf(file), O_RDONLY | O_DIRECTORY, "flush").Flush();
}

}  // namespace

bool Exists(const Path& path) {
    std::error_code failure;
    return std::filesystem::exists(path, failure);
}

std::string Read(const Path& file) {
    return Handle(file, O_RDONLY, "read").ReadAll();
}

std::string ReadText(const Path& file) {
    constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
    std::string text = Read(file);
    if (text.starts_with(ByteOrderMark)) text.erase(0, ByteOrderMark.size());
    return text;
}

void Write(const Path& file, std::string_view content) {
    Replace(file, content, false);
}

void WriteSecret(const Path& file, std::string_view content) {
    Replace(file, content, true);
}

void Append(const Path& file, std::string_view content) {
    Handle(file, O_WRONLY | O_CREAT | O_APPEND, "append to").WriteAll(content);
}

void Empty(const Path& file) {
    Handle(file, O_WRONLY | O_CREAT | O_TRUNC, "empty");
}

void Delete(const Path& file) {
    if (unlink(file.c_str()) != 0 && errno != ENOENT) Fail("delete", file);
}

Path SetAside(const Path& file) {
    Path aside;
    // Takes the first free number: with "a.unreadable-1" there already, the file becomes
    // "a.unreadable-2". The empty path lets the first round start.
    for (int number = 1; aside.empty() || Exists(aside); ++number) {
        aside = file;
        aside += fmt::format(".unreadable-{}", number);
    }
    if (rename(file.c_str(), aside.c_str()) != 0) Fail("set aside", file);
    return aside;
}

void CreateFolder(const Path& folder) {
    std::error_code failure;
    std::filesystem::create_directories(folder, failure);
    Check(failure, "create the folder", folder);
}

std::vector<Path> List(const Path& folder) {
    std::vector<Path> paths;
    if (!Exists(folder)) return paths;
    std::error_code failure;
    std::filesystem::directory_iterator entry(folder, failure);
    // A failure ends the loop, whether it came from opening or from a step, and is thrown below.
    for (; !failure && entry != std::filesystem::directory_iterator(); entry.increment(failure))
        paths.push_back(entry->path());
    Check(failure, "list the folder", folder);
    // The system gives entries in no fixed order.
    std::ranges::sort(paths);
    return paths;
}

void DeleteFolder(const Path& folder) {
    std::error_code failure;
    std::filesystem::remove_all(folder, failure);
    Check(failure, "delete the folder", folder);
}

}  // namespace Engine::Files
