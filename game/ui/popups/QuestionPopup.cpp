/*
 * Lets a coroutine await a yes or no from the player. Ask raises an event with the question and a
 * shared promise; the popup registered for that event keeps the promise, fills in its texts and
 * opens. Confirming, hiding or destroying the popup settles the promise through Resolve.
 */
#include "game/ui/popups/QuestionPopup.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/ui/Label.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(QuestionPopup);

Engine::Task<bool> Ask(Question question) {
    if (EventBus<QuestionEvent>::CountListeners() == 0) {
        Engine::Log::Error("There is no popup to ask the player: " + question.Title);
        co_return false;
    }
    const auto answer = std::make_shared<Engine::Promise<bool>>();
    EventBus<QuestionEvent>::Raise({.Asked = std::move(question), .Answer = answer});
    co_return co_await answer->Task();
}

void QuestionPopup::OnCreated() {
    EventBus<QuestionEvent>::Register(*this, &QuestionPopup::Show);
}

void QuestionPopup::OnDestroyed() {
    Resolve(false);
    Popup::OnDestroyed();
}

void QuestionPopup::Show(const QuestionEvent& event) {
    if (const auto before = std::exchange(_answer, event.Answer)) before->Settle(false);
    _title->SetKey(event.Asked.Title);
    _text->SetKey(event.Asked.Text);
    _subject->GetObject().SetActive(!event.Asked.Subject.empty());
    _subject->SetText(event.Asked.Subject);
    _yes->SetKey(event.Asked.Yes);
    _no->SetKey(event.Asked.No);
    Open();
}

void QuestionPopup::Resolve(bool answer) {
    // Emptying _answer first means that a second Resolve finds null and settles nothing twice.
    // Hiding comes before settling, so a waiter that asks again at once has its new question
    // opened after this hide.
    const auto waits = std::exchange(_answer, nullptr);
    if (IsAlive()) Popup::Hide();
    if (waits) waits->Settle(answer);
}

}  // namespace Orvane
