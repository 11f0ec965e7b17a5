#pragma once

#include <functional>
#include <optional>

#include "engine/base/Color.h"
#include "game/core/debugger/LogMessage.h"

namespace Orvane::Debugger {

/// A message that the debug overlay can show too, in a look of its own. Made of a function, it is
/// asked for its text anew each time that it is drawn.
struct ScreenLogMessage : LogMessage {
    explicit ScreenLogMessage(std::string text, std::optional<float> duration = {},
                              std::optional<Engine::Color> textColor = {},
                              std::optional<int> fontSize = {}, std::filesystem::path filePath = {})
        : LogMessage(std::move(text), std::move(filePath)),
          Duration(duration),
          TextColor(textColor),
          FontSize(fontSize) {}
    explicit ScreenLogMessage(std::function<std::string()> getMessage,
                              std::optional<float> duration = {},
                              std::optional<Engine::Color> textColor = {},
                              std::optional<int> fontSize = {}, std::filesystem::path filePath = {})
        : ScreenLogMessage(getMessage(), duration, textColor, fontSize, std::move(filePath)) {
        GetMessage = std::move(getMessage);
    }

    std::string Message() const override { return GetMessage ? GetMessage() : Text; }

    std::optional<float> Duration;  // seconds
    std::optional<Engine::Color> TextColor;
    std::optional<int> FontSize;  // pixels
    std::function<std::string()> GetMessage;
};

}  // namespace Orvane::Debugger
