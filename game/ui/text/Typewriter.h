#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/timer/CountupTimer.h"

namespace Orvane {

/// Writes the text of its object letter by letter, and again whenever the localised text changes.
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
    bool IsTyping() const { return _timer && _timer->IsRunning(); }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Write();

    float _charactersPerSecond = 50;
    Engine::Ref<Engine::LocalizedText> _localizedText;  // none: the one on its own object

    Engine::Ref<Engine::Label> _textComponent;
    Engine::Share<Timer::CountupTimer> _timer;
    int _totalVisible = 0;

    BOOST_DESCRIBE_CLASS(Typewriter, (Component), (Play, Skip, Stop, SetSpeed), (),
                         (_charactersPerSecond, _localizedText))
};

}  // namespace Orvane
