#pragma once

#include "engine/base/Promise.h"
#include "engine/ui/LocalizedText.h"
#include "game/ui/popups/Ask.h"
#include "game/ui/popups/Popup.h"

namespace Orvane {

/// Raised by Ask.
struct QuestionEvent {
    Question Asked;
    std::shared_ptr<Engine::Promise<bool>> Answer;
};

/// Shows a question with two answers. A newer one takes its place, and that is a no to the other.
class QuestionPopup final : public Popup {
public:
    void OnCreated() override;
    void OnDestroyed() override;
    void Confirm() { Resolve(true); }
    void Hide() override { Resolve(false); }

private:
    void Show(const QuestionEvent& event);
    void Resolve(bool answer);

    Engine::Ref<Engine::LocalizedText> _title;
    Engine::Ref<Engine::LocalizedText> _text;
    Engine::Ref<Engine::Label> _subject;
    Engine::Ref<Engine::LocalizedText> _yes;
    Engine::Ref<Engine::LocalizedText> _no;
    std::shared_ptr<Engine::Promise<bool>> _answer;  // that somebody waits for

    BOOST_DESCRIBE_CLASS(QuestionPopup, (Popup), (Confirm), (),
                         (_title, _text, _subject, _yes, _no))
};

}  // namespace Orvane
