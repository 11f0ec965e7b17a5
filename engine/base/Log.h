#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/base/Signal.h"

namespace Engine {

enum class LogKind { Info, Warning, Error, Assertion, Exception };

struct LogLine {
    std::string Text;
    std::string StackTrace;  // may be empty
    LogKind Kind = LogKind::Info;
};

/// The engine's console. Any thread may write; listeners hear it on the main thread.
namespace Log {

void Info(std::string_view text);
void Warning(std::string_view text);
void Error(std::string_view text);
void Assertion(std::string_view text);
/// `what` says what was being done; cancellations are no failures and are not written.
void Exception(std::string_view what, const std::exception_ptr& failure = std::current_exception());
void Write(LogKind kind, std::string_view text);

/// Hears every line with its colour tags as written. What a listener itself logs goes to the
/// console alone, so it can't call itself without end.
Signal<const LogLine&>& Written();

/// Hands over what other threads have written since the last call.
void DeliverQueued();
/// Off in tests that expect errors and in measurements: then only listeners hear what is logged.
void SetConsole(bool isOn);

}  // namespace Log

}  // namespace Engine
