#pragma once

#include <filesystem>
#include <string>

namespace Orvane::Debugger {

/// A line for the log file and the console. A plain text is one too.
struct LogMessage {
    LogMessage(std::string text, std::filesystem::path filePath = {})
        : Text(std::move(text)), FilePath(std::move(filePath)) {}
    LogMessage(const char* text) : Text(text) {}
    virtual ~LogMessage() = default;

    virtual std::string Message() const { return Text; }

    std::string Text;
    std::filesystem::path FilePath;  // empty: the usual log file
    bool IsForFileOnly = false;
};

struct FileOnlyLogMessage : LogMessage {
    explicit FileOnlyLogMessage(std::string text, std::filesystem::path filePath = {})
        : LogMessage(std::move(text), std::move(filePath)) {
        IsForFileOnly = true;
    }
};

}  // namespace Orvane::Debugger
