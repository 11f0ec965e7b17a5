#include "engine/device/Desktop.h"

#include <fmt/format.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <boost/algorithm/string/replace.hpp>
#include <cctype>
#include <cerrno>
#include <system_error>
#include <thread>
#include <vector>

#include "engine/base/Log.h"
#include "engine/device/Device.h"

namespace Engine {
namespace {

bool IsPlain(char letter) {
    return std::isalnum(static_cast<unsigned char>(letter)) ||
           std::string_view("-_.~").find(letter) != std::string_view::npos;
}

// "https:", "mailto:". Without one the opener may take the text for a file or for an option.
bool HasScheme(std::string_view link) {
    const std::size_t colon = link.find(':');
    if (colon == std::string_view::npos || !std::isalpha(static_cast<unsigned char>(link[0])))
        return false;
    for (const char letter : link.substr(0, colon))
        if (!IsPlain(letter) && letter != '+') return false;
    return true;
}

// What the game sets later is meant for its own drivers, not for a browser.
const std::vector<char*> EnvironmentAtStart = [] {
    char** end = environ;
    while (*end)
        ++end;
    return std::vector(environ, end + 1);  // a null ends it
}();

/// Hands `what` to a program of the desktop's, which is the first of the words.
void Start(std::vector<std::string> words, std::string what) {
    std::vector<char*> arguments;
    for (std::string& word : words)
        arguments.push_back(word.data());
    arguments.push_back(nullptr);
    // A session of its own, so that closing the game's terminal leaves the browser open.
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID);
    pid_t process = 0;
    const int failure = posix_spawnp(&process, arguments[0], nullptr, &attributes, arguments.data(),
                                     EnvironmentAtStart.data());
    posix_spawnattr_destroy(&attributes);
    if (failure != 0) {
        return Log::Error(fmt::format("can't open {}: {}: {}", what, words[0],
                                      std::generic_category().message(failure)));
    }
    std::thread([process, what = std::move(what)] {
        int status = 0;
        while (waitpid(process, &status, 0) < 0 && errno == EINTR) {
        }
        if (status != 0) Log::Error("the desktop can't show " + what);
    }).detach();
}

}  // namespace

std::string EscapeForLink(std::string_view text) {
    std::string escaped;
    for (const char letter : text) {
        if (IsPlain(letter)) {
            escaped += letter;
        } else if (letter == ' ') {
            escaped += '+';
        } else {
            escaped += fmt::format("%{:02X}", static_cast<unsigned char>(letter));
        }
    }
    return escaped;
}

void OpenOnDesktop(const std::string& link) {
    if (!HasScheme(link)) return Log::Error("can't open \"" + link + "\": it is no link");
    Start({"xdg-open", link}, link);
}

void RemindOnDesktop(const std::string& title, std::string text) {
    // The text, unlike the title, is read as markup, and its backslashes as in C.
    boost::algorithm::replace_all(text, "\\", "\\\\");
    boost::algorithm::replace_all(text, "&", "&amp;");
    boost::algorithm::replace_all(text, "<", "&lt;");
    Start({"notify-send", "--app-name=" + Device::Current().AppName, "--", title, text},
          "the reminder " + title);
}

}  // namespace Engine
