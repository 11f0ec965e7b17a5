/*
 * Swaps a label for an input field that holds the same text, and gives the field the focus a frame
 * later. End swaps them back but leaves the label's text alone, so the caller has to take over
 * what was typed.
 */
#include "game/ui/text/EditInPlace.h"

#include "engine/base/Waits.h"

namespace Orvane::EditInPlace {
namespace {

Engine::Task<> Select(Engine::Ref<Engine::InputField> field) {
    co_await Engine::NextFrame();  // the tap that began this would select the button
    // The field may have been destroyed during that frame.
    if (!field) co_return;
    Engine::Selection::Clear();
    field->Activate();
}

}  // namespace

void Begin(Engine::Label& label, Engine::InputField& field) {
    label.GetObject().SetActive(false);
    field.GetObject().SetActive(true);
    field.SetText(label.Text);
    Select(&field).Forget("editing a text in its place");
}

void End(Engine::Label& label, Engine::InputField& field) {
    field.GetObject().SetActive(false);
    label.GetObject().SetActive(true);
}

}  // namespace Orvane::EditInPlace
