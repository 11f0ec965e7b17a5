/*
 * Listens to the engine's log while it is registered and hands warnings, errors, assertions and
 * exceptions to OrvaneLogger. They go as file-only messages, since the console has them already
 * and would otherwise show them twice.
 */
#include "game/core/debugger/LoggerErrorMessageHandlerService.h"

#include <fmt/format.h>

#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane::Debugger {
namespace {

// Info shares the text for unknown kinds, because OnHandleLog drops such lines before it asks for
// a label.
const char* Label(Engine::LogKind kind) {
    switch (kind) {
        case Engine::LogKind::Error:
            return "Error";
        case Engine::LogKind::Assertion:
            return "Assert";
        case Engine::LogKind::Warning:
            return "Warning";
        case Engine::LogKind::Exception:
            return "Exception";
        case Engine::LogKind::Info:
            break;
    }
    return "NOT SUPPORTED";
}

}  // namespace

Engine::Task<> LoggerErrorMessageHandlerService::OnRegistered() {
    Engine::Log::Written().Add(*this, &LoggerErrorMessageHandlerService::OnHandleLog);
    return {};
}

Engine::Task<> LoggerErrorMessageHandlerService::OnUnregistered() {
    Engine::Log::Written().Remove(*this, &LoggerErrorMessageHandlerService::OnHandleLog);
    return {};
}

// Both conditions prevent echoes: one for the lines that OrvaneLogger repeats on the console, the
// other for its report of a failed write.
void LoggerErrorMessageHandlerService::OnHandleLog(const Engine::LogLine& line) {
    // The logger's own console lines are information: they must not come back into the file.
    if (line.Kind == Engine::LogKind::Info || OrvaneLogger::IsReportingItself()) return;
    OrvaneLogger::Log(FileOnlyLogMessage(
        fmt::format("{}: {}\n{}", Label(line.Kind), line.Text, line.StackTrace)));
}

}  // namespace Orvane::Debugger
