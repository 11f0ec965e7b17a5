/*
 * Edits one line of text and shows it through a label, with a caret that blinks or stretches over
 * the whole text. Keyboard events reach Type, Compose and Press, which do nothing unless the field
 * is being edited. Edits of the text pass through Replace or straight into SetText, which keeps
 * the limit, refreshes the view and raises Changed. What an input method is still composing stays
 * apart in _composed and is merged at the caret just for showing. Places count characters, while
 * the limit counts units and the string bytes, so they must be converted.
 */
#include "engine/ui/InputField.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Characters.h"
#include "engine/base/Time.h"
#include "engine/base/Utf8.h"
#include "engine/input/Clipboard.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"

namespace Engine {
namespace {

constexpr double BlinkSeconds = 1.0;
constexpr float CaretWidth = 4;

int CountCharacters(std::string_view text) {
    int count = 0;
    for (; !text.empty(); ++count)
        TakeCharacter(text);
    return count;
}

// Texts are often copied with the end of their line.
std::string OneLine(std::string_view text) {
    // What is left out gets no space in its stead: two lines "a" and "b" become "ab". Tabs go as
    // well.
    std::string line;
    for (text = Trim(text); !text.empty();) {
        const char32_t character = TakeCharacter(text);
        const bool isControl = character < U' ' || (character >= 0x7F && character < 0xA0);
        const bool endsLine = character == 0x2028 || character == 0x2029;
        if (!isControl && !endsLine) AppendUtf8(line, character);
    }
    return line;
}

// A character may take several bytes: in "éa", with é as one character of two bytes, place 1 is
// byte 2. A place beyond the end gives the size of the text.
std::size_t ByteOf(std::string_view text, int character) {
    std::string_view rest = text;
    for (int i = 0; i < character && !rest.empty(); ++i)
        TakeCharacter(rest);
    return text.size() - rest.size();
}

}  // namespace

void InputField::SetText(std::string text) {
    if (CharacterLimit > 0) text = CutToUnits(text, static_cast<std::size_t>(CharacterLimit));
    // An equal text raises nothing and does not refresh the view; callers that need that call Show
    // themselves.
    if (text == _text) return;
    _text = std::move(text);
    // A shorter text may end before the caret.
    _place = std::min(_place, CountCharacters(_text));
    Show();
    Changed.Raise(_text);
}

void InputField::OnCreated() {
    Keyboard::Typed().Add(*this, [this](const std::string& text) { Type(text); });
    Keyboard::Composed().Add(*this, [this](const std::string& text) { Compose(text); });
    Keyboard::Pressed().Add(*this, [this](Key key) { Press(key); });
}

void InputField::OnEnabled() {
    Control::OnEnabled();
    Show();
}

void InputField::OnDisabled() {
    Control::OnDisabled();
    // Ending the edit is left to OnDeselected, which also keeps what was being composed.
    if (_isEditing) Selection::Clear();
}

// What is put together stays where it was begun. Some input methods hand it over once more when
// they are stopped, which nobody hears before the finger is up.
void InputField::OnPointerDown(const PointerEvent& event) {
    Control::OnPointerDown(event);
    if (!_isEditing || _composed.empty()) return;
    // The copy is needed: Type takes a reference and empties _composed before it inserts.
    Type(std::string(_composed));
    Keyboard::SetWriting(false);
}

void InputField::OnPointerUp(const PointerEvent& event) {
    Control::OnPointerUp(event);
    if (_isEditing) Keyboard::SetWriting(true);
}

void InputField::OnPointerClick(const PointerEvent& event) {
    if (!IsInteractable) return;
    // Comes before MoveTo, because OnSelected puts the caret at the end and would undo the place
    // that was tapped.
    Activate();
    if (!_label) return;
    const RectTransform& rect = _label->Rect();
    // The layout counts from the bottom left within the padding, so the rectangle's corner and
    // then the padding are taken off.
    const Vector2 inRect = Canvas::ToLocal(rect, event.Position) - rect.Rect().Min;
    MoveTo(_text.empty() ? 0 : _label->Layout().CharacterAt(inRect - _label->Padding.BottomLeft()));
}

void InputField::OnSelected() {
    Keyboard::SetWriting(true);
    _isEditing = true;
    MoveTo(CountCharacters(_text));
}

void InputField::OnDeselected() {
    if (!_isEditing) return;
    _isAllTaken = false;
    // Must run while _isEditing still holds, or Type would ignore it. The selection was dropped
    // above, so this adds to the text instead of replacing it.
    Type(std::exchange(_composed, {}));
    Keyboard::SetWriting(false);
    _isEditing = false;
    Show();
    Ended.Raise(_text);
}

void InputField::Type(const std::string& text) {
    if (!_isEditing) return;
    _composed.clear();
    Insert(text);
    Show();  // a full field has taken nothing of it
}

void InputField::Compose(const std::string& text) {
    if (!_isEditing || text == _composed) return;
    // The first piece composed over a taken text deletes that text; an empty composition leaves it
    // alone.
    if (_isAllTaken && !text.empty()) Insert("");
    _composed = text;
    Show();
    Changed.Raise(Shown());  // a button for the text needn't wait until it is typed
}

std::string InputField::Shown() const {
    std::string shown = _text;
    return shown.insert(ByteOf(_text, _place), _composed);
}

void InputField::Paste() {
    Insert(OneLine(Clipboard::Text()));
}

void InputField::PasteOver() {
    SetText(OneLine(Clipboard::Text()));
    MoveTo(CountCharacters(_text));
}

void InputField::Press(Key key) {
    if (!_isEditing) return;
    if (key == Key::Paste) return Paste();
    const int end = CountCharacters(_text);
    if (key == Key::Enter || key == Key::Escape) return Selection::Clear();
    // Stands before the single deletions, which would remove one character of the taken text.
    if (_isAllTaken && (key == Key::Backspace || key == Key::Delete)) return Insert("");
    if (key == Key::Backspace && _place > 0) return Replace(_place - 1, _place, "");
    if (key == Key::Delete && _place < end) return Replace(_place, _place + 1, "");
    if (key == Key::Left) MoveTo(_isAllTaken ? 0 : std::max(_place - 1, 0));
    if (key == Key::Right) MoveTo(std::min(_place + 1, end));
    if (key == Key::Home) MoveTo(0);
    if (key == Key::End || key == Key::SelectAll) MoveTo(end);
    // Follows MoveTo, which clears the flag. An empty text has nothing to take.
    if (key == Key::SelectAll) _isAllTaken = end > 0;
    Show();
}

void InputField::MoveTo(int place) {
    _place = place;
    _isAllTaken = false;
    Show();
}

void InputField::Insert(std::string_view text) {
    if (std::exchange(_isAllTaken, false)) return Replace(0, CountCharacters(_text), text);
    Replace(_place, _place, text);
}

void InputField::Replace(int first, int last, std::string_view text) {
    const std::size_t begin = ByteOf(_text, first);
    std::string next = _text;
    next.erase(begin, ByteOf(_text, last) - begin);
    // What is typed in the middle of a full field pushes nothing off its end.
    if (CharacterLimit > 0) {
        const auto limit = static_cast<std::size_t>(CharacterLimit);
        // With a limit of 10 and 8 units left standing, "abc" is cut to "ab". The min keeps the
        // unsigned difference from wrapping when the text already exceeds the limit.
        text = CutToUnits(text, limit - std::min(limit, CountUnits(next)));
    }
    next.insert(begin, text);
    // Set before SetText, whose Show already places the caret by it.
    _place = first + CountCharacters(text);
    SetText(std::move(next));
}

void InputField::Show() {
    // Restarts the blinking, so that the caret is seen right after a change.
    _caretSince = Time::RealTime();
    std::string shown = Shown();
    if (_placeholder) _placeholder->SetActive(shown.empty());
    if (_label) _label->Text = std::move(shown);
    if (_focus) _focus->SetActive(_isEditing);
    OnLate();
}

void InputField::OnLate() {
    Control::OnLate();
    if (!_caret || !_label) return;
    const double shown = std::fmod(Time::RealTime() - _caretSince, BlinkSeconds);
    // After 1.3 seconds the remainder is 0.3 and the caret shows; after 1.7 it is 0.7 and it
    // hides. Over a taken text it stays on.
    _caret->GetObject().SetActive(_isEditing && (_isAllTaken || shown < BlinkSeconds / 2));
    if (!_caret->GetObject().IsActive()) return;
    // An empty text has no lines that could tell where it begins.
    const bool isEmpty = _label->Text.empty();
    // The caret stands behind what is being composed: place 3 with two composed characters gives
    // 5.
    TextCaret caret = _label->Layout().CaretAt(_place + CountCharacters(_composed));
    float width = CaretWidth;
    if (_isAllTaken) {
        const float begin = _label->Layout().CaretAt(0).Bottom.X;
        width = std::abs(caret.Bottom.X - begin);  // some are written from the right
        // The pivot is in the middle, so the bar is centred: from 0 to 120 it is 120 wide and
        // stands at 60.
        caret.Bottom.X = (caret.Bottom.X + begin) / 2;
    }
    // In a box 60 high, size 36 gives a height of 43.2 and a bottom of 8.4, which centres it.
    const float height = isEmpty ? _label->Size * 1.2f : caret.Height;
    const Vector2 box = _label->Rect().Size();
    const float bottom = isEmpty ? (box.Y - height) / 2 : caret.Bottom.Y + _label->Padding.Bottom;
    _caret->SetAnchors({0, 0}, {0, 0});
    _caret->SetPivot({0.5f, 0});
    _caret->SetWidth(width);
    _caret->SetHeight(height);
    _caret->SetAnchoredPosition({(isEmpty ? 0 : caret.Bottom.X) + _label->Padding.Left, bottom});
    Keyboard::SetCaret(Canvas::ToScreen(*_caret, {}), Canvas::ToScreen(*_caret, {0, height}));
}

namespace {

REGISTER_COMPONENT(InputField);

}  // namespace

}  // namespace Engine
