#pragma once

#include "engine/assets/Event.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/Control.h"
#include "engine/ui/Label.h"
#include "engine/ui/Selection.h"

namespace Engine {

/// A line of text that the player types.
class InputField final : public Control, public IPointerClick, public ISelectable {
public:
    /// In the 16-bit characters that stored names count; 0 has no limit.
    int CharacterLimit = 0;
    /// With the text, also when code sets another one, or an input method is still at it.
    Event<std::string> Changed;
    /// With the text, once an edit: on Enter, and when the player turns to something else.
    Event<std::string> Ended;

    const std::string& Text() const { return _text; }
    void SetText(std::string text);

    bool IsEditing() const { return _isEditing; }
    /// Takes up what is typed from now on.
    void Activate() { Selection::Select(&GetObject()); }
    /// What was copied takes the place of the whole text, for a button beside the field.
    void PasteOver();

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;
    void OnSelected() override;
    void OnDeselected() override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLate() override;

private:
    void Type(const std::string& text);
    void Compose(const std::string& text);
    void Press(Key key);
    void Paste();
    /// At the caret, or in place of what is taken.
    void Insert(std::string_view text);
    void Replace(int first, int last, std::string_view text);
    void MoveTo(int place);
    std::string Shown() const;
    void Show();

    std::string _text;
    std::string _composed;  // at the caret, and not typed yet
    Ref<Label> _label;
    Ref<Object> _placeholder;   // seen while there is no text
    Ref<Object> _focus;         // seen while it takes what is typed
    Ref<RectTransform> _caret;  // behind the label; also shows what is taken
    int _place = 0;             // of the caret, in characters
    bool _isAllTaken = false;   // for what is typed, pasted or deleted next
    double _caretSince = 0;
    bool _isEditing = false;

    BOOST_DESCRIBE_CLASS(InputField, (Control),
                         (CharacterLimit, Changed, Ended, SetText, Activate, PasteOver), (),
                         (_text, _label, _placeholder, _focus, _caret))
};

}  // namespace Engine
