/*
 * Reveals a label's text by raising its number of visible characters from frame to frame. Play
 * sets the text and starts the count, OnFrame advances it, and Skip ends it, on demand as well as
 * when the count is full. While enabled, it plays again whenever the localised text is resolved.
 */
#include "game/ui/text/Typewriter.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(Typewriter);

constexpr float SlowestSpeed = 0.01f;  // characters a second
constexpr int AllCharacters = -1;

}  // namespace

void Typewriter::OnCreated() {
    _textComponent = GetObject().Get<Engine::Label>();
    if (!_localizedText) _localizedText = GetObject().Get<Engine::LocalizedText>();
}

void Typewriter::OnEnabled() {
    if (_localizedText) _localizedText->OnTextResolved.Add(*this, &Typewriter::Play);
}

void Typewriter::OnDisabled() {
    if (_localizedText) _localizedText->OnTextResolved.Remove(*this, &Typewriter::Play);
    Stop();
}

void Typewriter::Play(const std::string& fullText) {
    Stop();
    if (!_textComponent) return;
    _textComponent->SetText(fullText);
    // Counted after SetText, so that it belongs to the new text.
    _totalVisible = _textComponent->CharacterCount();
    if (_totalVisible == 0) {
        OnTypingStarted.Raise();
        OnTypingCompleted.Raise();
        return;
    }
    _textComponent->VisibleCharacters = 0;
    _seconds = 0;
    _isTyping = true;
    OnTypingStarted.Raise();
}

void Typewriter::OnFrame() {
    if (!_isTyping) return;
    _seconds += Engine::Time::UnscaledFrameTime();
    // At a speed of zero or less the text would never be finished.
    const float speed = std::max(_charactersPerSecond, SlowestSpeed);
    // At 50 a second, 0.51 s makes 25.5, cut off to 25 characters.
    const auto written = static_cast<int>(_seconds * speed);
    if (written >= _totalVisible) return Skip();
    _textComponent->VisibleCharacters = written;
}

void Typewriter::Skip() {
    if (!_isTyping) return;
    // Stopped before the signal, so a listener that calls Play isn't stopped again.
    Stop();
    _textComponent->VisibleCharacters = AllCharacters;
    OnTypingCompleted.Raise();
}

void Typewriter::Stop() {
    _isTyping = false;
}

}  // namespace Orvane
