/*
 * Opening copies a template row for each option, moves the list up to the topmost canvas, and
 * sizes and places the panel below or above the control. A click on a row goes through SetIndex,
 * which raises Changed only when the place really differs; SetSilently leaves the event out.
 * Closing hides the list and hangs it back under the control. While it is open, OnFrame places the
 * panel again when the version of the list's rectangle changes.
 */
#include "engine/ui/Dropdown.h"

#include <algorithm>
#include <array>

#include "engine/scene/Register.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"

namespace Engine {
namespace {

void ShowOption(Object& object, const DropdownOption& option) {
    if (Object* text = object.Find("Text"))
        if (auto* label = text->Get<Label>()) label->Text = option.Text;
    Object* icon = object.Find("Icon");
    if (!icon) return;
    // An option without an icon hides the icon's object, so a copied row doesn't keep the
    // template's picture.
    icon->SetActive(static_cast<bool>(option.Icon));
    if (auto* image = icon->Get<Image>()) image->Sprite = option.Icon;
}

Object& TopOf(Object& element) {
    Object* top = &element;
    // The walk goes on to the root, so of nested canvases the outermost wins; without a canvas the
    // element itself is returned.
    for (Object* above = &element; above; above = above->Parent())
        if (above->Get<Canvas>()) top = above;
    return *top;
}

}  // namespace

void Dropdown::SetOptions(std::vector<DropdownOption> options) {
    _options = std::move(options);
    SetSilently(_index);
}

void Dropdown::Add(DropdownOption option) {
    _options.push_back(std::move(option));
    Show();
}

void Dropdown::SetIndex(int index) {
    const int before = _index;
    SetSilently(index);
    // Compared after clamping: with three options and the last chosen, SetIndex(9) ends at 2 again
    // and raises nothing.
    if (_index != before) Changed.Raise(_index);
}

void Dropdown::SetSilently(int index) {
    // With no options the upper bound is max(-1, 0) = 0, so the index rests at 0 and Show has to
    // check for an empty list.
    _index = std::clamp(index, 0, std::max(static_cast<int>(_options.size()) - 1, 0));
    Show();
}

void Dropdown::Show() {
    if (_shown)
        ShowOption(*_shown, _options.empty() ? DropdownOption{}
                                             : _options[static_cast<std::size_t>(_index)]);
}

bool Dropdown::IsOpen() const {
    return _list && _list->IsActive();
}

void Dropdown::OnPointerClick(const PointerEvent&) {
    if (IsInteractable) Open();
}

void Dropdown::Open() {
    if (!_list || !_panel || !_row || IsOpen() || _options.empty()) return;
    Fill();
    // Above all that stands on the canvas, and back to this when it closes.
    _list->SetParent(&TopOf(GetObject()), KeepPose::Local);
    _list->MoveLast();
    RectTransform::Of(*_list).StretchToFill();
    _list->SetActive(true);
    // Without a ScrollView FitPanel returns early, so this is the layout that PlacePanel measures.
    Layout::Rebuild(*_panel);
    PlacePanel();
}

void Dropdown::OnFrame() {
    if (IsOpen() && RectTransform::Of(*_list).Version() != _placedIn) PlacePanel();
}

void Dropdown::PlacePanel() {
    _placedIn = RectTransform::Of(*_list).Version();
    // Below this, or above it where there is more room. What lies behind would show through a gap.
    constexpr float Margin = 24;
    const auto& own = *GetObject().Get<RectTransform>();
    const std::array<Vector3, 4> corners = own.WorldCorners();
    const Rect screen = RectTransform::Of(*_list).Rect();
    const auto heightOf = [&](int corner) {
        return _list->ToLocal(corners[static_cast<std::size_t>(corner)]).Y;
    };
    const float roomBelow = heightOf(0) - screen.Min.Y - Margin;
    const float roomAbove = screen.Max.Y - heightOf(1) - Margin;
    // Both scales count: a control 200 wide at scale 1.5 gives a panel at scale 0.5 a width of
    // 600.
    _panel->SetWidth(own.Size().X * GetObject().Scale().X / _panel->GetObject().Scale().X);
    FitPanel(std::max(roomBelow, roomAbove));
    // Down is preferred whenever the panel fits there. A panel of 300 with 200 below and 500 above
    // opens upwards.
    const bool opensDown = _panel->Size().Y <= roomBelow || roomBelow >= roomAbove;
    _panel->SetPivot({0.5f, opensDown ? 1.0f : 0.0f});
    _panel->GetObject().SetPosition(opensDown ? (corners[0] + corners[3]) * 0.5f
                                              : (corners[1] + corners[2]) * 0.5f);
}

void Dropdown::FitPanel(float room) {
    auto* view = _panel->GetObject().Get<ScrollView>();
    if (!view || !view->Content) return;
    // The content's height is known only after a layout at the new width; the second rebuild below
    // carries the final height down.
    Layout::Rebuild(*_panel);
    const float all = view->Content->Size().Y;
    _panel->SetHeight(std::min(all, room));
    Layout::Rebuild(*_panel);
    // The chosen option comes to the middle, as far as the ends let it.
    const float middle = (static_cast<float>(_index) + 0.5f) / static_cast<float>(_options.size());
    const float hidden = all - room;
    // Position 1 is the top. With 10 options, index 5, content 1000 and room 400, the middle is
    // 0.55, so (550 - 200) / 600 = 0.58 is scrolled past and the position is 0.42.
    if (hidden > 0)
        view->SetVerticalPosition(1 - std::clamp((middle * all - room / 2) / hidden, 0.0f, 1.0f));
}

void Dropdown::Close() {
    if (!IsOpen()) return;
    _list->SetActive(false);
    _list->SetParent(&GetObject(), KeepPose::Local);
}

void Dropdown::Fill() {
    Object& rows = *_row->Parent();
    for (const Ref<Object>& row : _optionRows)
        if (row) row->Destroy();
    _optionRows.clear();
    for (int i = 0; i < static_cast<int>(_options.size()); ++i) {
        Object& row = _row->Copy(rows);
        row.SetName("Option " + std::to_string(i));
        ShowOption(row, _options[static_cast<std::size_t>(i)]);
        // Closing comes before SetIndex, so listeners to Changed find the list already shut.
        row.GetOrAdd<Button>().Clicked.Add(*this, [this, i] {
            if (ClosesOnSelect) Close();
            SetIndex(i);
            MarkChosen();
        });
        row.SetActive(true);
        _optionRows.emplace_back(&row);
    }
    MarkChosen();
}

void Dropdown::MarkChosen() {
    for (std::size_t i = 0; i < _optionRows.size(); ++i)
        if (Object* const mark = _optionRows[i] ? _optionRows[i]->Find("Mark") : nullptr)
            mark->SetActive(static_cast<int>(i) == _index);
}

void Dropdown::OnEnabled() {
    Control::OnEnabled();
    SetSilently(_index);
}

void Dropdown::OnDisabled() {
    Control::OnDisabled();
    // An open list hangs under the topmost canvas and would not vanish together with this object.
    Close();
}

namespace {

REGISTER_COMPONENT(Dropdown);

}  // namespace

}  // namespace Engine
