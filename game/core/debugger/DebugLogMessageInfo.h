/*
 * Turns a ScreenLogMessage into a line of the overlay. The message's own colour and size win;
 * where it has none, the white and the 50 pixels of IDebugInfo are used.
 */
#pragma once

#include "game/core/debugger/IDebugInfo.h"
#include "game/core/debugger/ScreenLogMessage.h"

namespace Orvane::Debugger {

/// Shows a message for as long as it is in the overlay.
class DebugLogMessageInfo : public IDebugInfo {
public:
    explicit DebugLogMessageInfo(ScreenLogMessage message) : _message(std::move(message)) {}

    int FontSize() const override { return _message.FontSize.value_or(IDebugInfo::FontSize()); }
    Engine::Color FontColor() const override {
        return _message.TextColor.value_or(IDebugInfo::FontColor());
    }
    float Draw(Engine::Overlay::Label label) override {
        label.Text = _message.Message();
        label.Color = FontColor();
        // Replaces the size that the overlay put in the label, so that the text drawn agrees with
        // the height returned.
        label.FontSize = static_cast<float>(FontSize());
        Engine::Overlay::Draw(std::move(label));
        return static_cast<float>(FontSize());
    }

private:
    const ScreenLogMessage _message;
};

}  // namespace Orvane::Debugger
