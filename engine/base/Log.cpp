/*
 * Prints a logged line to stderr on the thread that wrote it, unless the console is off, and then
 * brings it to the listeners. A line written on the main thread is delivered at once; one from
 * another thread waits in the queue until DeliverQueued runs, so listeners may hear it after later
 * lines of the main thread. The mutex guards the queue alone. The mark for a running delivery has
 * no lock, so DeliverQueued must be called on the main thread.
 */
#include "engine/base/Log.h"

#include <dlfcn.h>
#include <execinfo.h>
#include <fmt/format.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <mutex>
#include <utility>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Error.h"
#include "engine/base/MainThread.h"

namespace Engine::Log {
namespace {

std::mutex queueMutex;
std::vector<LogLine> queue;
bool isConsoleOn = true;
bool isDelivering = false;

std::string TerminalColor(std::string_view name) {
    const auto color = Color::FromText(name);
    // A colour that can't be read gives no code, so its tag just vanishes from the shown text.
    if (!color) return "";
    char code[32];
    // Colours are written in 24 bits without their alpha, and fractions are cut: 0.5 becomes 127.
    // The longest code, with three times 255, has 19 characters and fits.
    std::snprintf(code, sizeof(code), "\033[38;2;%d;%d;%dm", int(color->R * 255),
                  int(color->G * 255), int(color->B * 255));
    return code;
}

// <color=...> and <b> become terminal codes, or nothing when the console is a file.
std::string ForConsole(std::string_view text, bool isTerminal) {
    std::string shown;
    while (!text.empty()) {
        const std::size_t open = text.find('<');
        shown += text.substr(0, open);
        if (open == std::string_view::npos) break;
        text.remove_prefix(open);
        const std::size_t close = text.find('>');
        // Without a closing bracket the tag is empty, matches none of the cases below, and its '<'
        // is shown as plain text.
        const std::string_view tag =
            text.substr(0, close == std::string_view::npos ? 0 : close + 1);
        std::string code;
        if (tag.starts_with("<color=")) {
            // 7 is the length of "<color=", and 8 counts the closing bracket too: "<color=red>"
            // has 11 characters, so the 3 from place 7 on are the name.
            code = TerminalColor(tag.substr(7, tag.size() - 8));
        } else if (tag == "<b>") {
            code = "\033[1m";
        } else if (tag == "</color>" || tag == "</b>") {
            code = "\033[0m";
        } else {
            // Only the bracket is used up, so that a tag behind it is still found: in "a < <b>"
            // the first '<' is shown and the bold still begins.
            shown += '<';
            text.remove_prefix(1);
            continue;
        }
        if (isTerminal) shown += code;
        text.remove_prefix(tag.size());
    }
    return shown;
}

void WriteToConsole(const LogLine& line) {
    static const bool isTerminal = isatty(STDERR_FILENO);
    // Indexed by LogKind, so the order must be that of the enum.
    constexpr const char* Prefixes[] = {"", "warning: ", "error: ", "assertion: ", "exception: "};
    std::string text =
        Prefixes[static_cast<int>(line.Kind)] + ForConsole(line.Text, isTerminal) + "\n";
    // The line goes out in one call because stdio locks the stream for each call; in pieces, lines
    // of several threads could mix.
    std::fwrite(text.data(), 1, text.size(), stderr);
}

// Who reported a problem, a caller a line: its program or library, and where in it, for addr2line.
// None for what is only told.
std::string StackTraceFor(LogKind kind) {
    constexpr int MostFrames = 16;
    if (kind == LogKind::Info) return "";
    void* frames[MostFrames];
    const int count = backtrace(frames, MostFrames);
    std::string trace;
    for (int i = 1; i < count; ++i) {  // the first one is of this file
        // Each goes on behind its call, which may be another line already.
        const char* const place = static_cast<const char*>(frames[i]) - 1;
        Dl_info file;
        if (!dladdr(place, &file)) continue;
        // The place is counted from where the library was loaded, so it stays the same when the
        // library is loaded elsewhere in the next run.
        trace +=
            fmt::format("  {} {:#x}\n", std::filesystem::path(file.dli_fname).filename().string(),
                        place - static_cast<const char*>(file.dli_fbase));
    }
    return trace;
}

void Deliver(const LogLine& line) {
    // What a listener logs on the main thread comes back here through Write, which has already
    // dealt with the console, and goes no further.
    if (isDelivering) return;
    isDelivering = true;
    try {
        Written().Raise(line);
    } catch (...) {
        // Goes around Write, so the failing listener isn't called again with its own failure.
        WriteToConsole(
            {"A log listener failed: " + Describe(std::current_exception()), "", LogKind::Error});
    }
    isDelivering = false;
}

}  // namespace

Signal<const LogLine&>& Written() {
    // Never destroyed: the last lines come from static destructors.
    static auto& signal = *new Signal<const LogLine&>();
    return signal;
}

void Write(LogKind kind, std::string_view text) {
    // The trace must be taken here: when a queued line is delivered, the stack that reported it is
    // gone. The text is copied because the line may outlive the caller's view.
    LogLine line{std::string(text), StackTraceFor(kind), kind};
    if (isConsoleOn) WriteToConsole(line);
    if (IsMainThread()) return Deliver(line);
    const std::lock_guard lock(queueMutex);
    queue.push_back(std::move(line));
}

void Info(std::string_view text) {
    Write(LogKind::Info, text);
}
void Warning(std::string_view text) {
    Write(LogKind::Warning, text);
}
void Error(std::string_view text) {
    Write(LogKind::Error, text);
}
void Assertion(std::string_view text) {
    Write(LogKind::Assertion, text);
}

void Exception(std::string_view what, const std::exception_ptr& failure) {
    try {
        // An exception_ptr doesn't tell its type, so it is thrown again to sort out cancellations.
        // A null one skips this and is still written.
        if (failure) std::rethrow_exception(failure);
    } catch (const Cancelled&) {
        return;
    } catch (...) {
    }
    Write(LogKind::Exception, std::string(what) + ": " + Describe(failure));
}

void DeliverQueued() {
    std::vector<LogLine> lines;
    {
        const std::lock_guard lock(queueMutex);
        // Swapped out under the lock and delivered without it, so other threads needn't wait for
        // listeners. What they write meanwhile stays for the next call.
        lines.swap(queue);
    }
    for (const LogLine& line : lines)
        Deliver(line);
}

void SetConsole(bool isOn) {
    isConsoleOn = isOn;
}

}  // namespace Engine::Log
