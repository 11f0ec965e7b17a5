#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"

namespace Orvane {

/// Writes the text of its object letter by letter, and again whenever the localised text changes.
/// It writes in real time: whoever stops the game to tell something wants it read.
class Typewriter final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"LocalizedText"};

    Engine::Signal<> OnTypingStarted;
    Engine::Signal<> OnTypingCompleted;

    void Play(const std::string& fullText);
    /// Shows all that is still to come.
    void Skip();
    /// The text stays as far as it has got, and nobody is told.
    void Stop();
    void SetSpeed(float charactersPerSecond) { _charactersPerSecond = charactersPerSecond; }
    bool IsTyping() const { return _isTyping; }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    float _charactersPerSecond = 50;
    Engine::Ref<Engine::LocalizedText> _localizedText;  // none: the one on its own object

    Engine::Ref<Engine::Label> _textComponent;
    int _totalVisible = 0;
    float _seconds = 0;  // since the first letter
    bool _isTyping = false;

    BOOST_DESCRIBE_CLASS(Typewriter, (Component), (Play, Skip, Stop, SetSpeed), (),
                         (_charactersPerSecond, _localizedText))
};

}  // namespace Orvane
