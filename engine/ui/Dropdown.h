#pragma once

#include <vector>

#include "engine/assets/DataReference.h"
#include "engine/assets/Event.h"
#include "engine/assets/Picture.h"
#include "engine/ui/Control.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

struct DropdownOption {
    std::string Text;
    Share<Picture> Icon;

    BOOST_DESCRIBE_CLASS(DropdownOption, (), (Text, Icon), (), ())
};

/// One of several options, chosen from a list that opens over everything else.
class Dropdown final : public Control, public IPointerClick {
public:
    /// With the place of the new option.
    Event<int> Changed;
    bool ClosesOnSelect = true;

    const std::vector<DropdownOption>& Options() const { return _options; }
    /// Tells nobody. The place is kept as far as there is one.
    void SetOptions(std::vector<DropdownOption> options);
    void Add(DropdownOption option);
    void Clear() { SetOptions({}); }

    int Index() const { return _index; }
    /// A place beyond the list is the last one.
    void SetIndex(int index);
    void SetSilently(int index);

    void Open();
    void Close();
    bool IsOpen() const;

    void OnPointerClick(const PointerEvent& event) override;
    void OnEnabled() override;
    /// A window may change its shape while the list is open.
    void OnFrame() override;
    void OnDisabled() override;

private:
    void Show();
    void Fill();
    void MarkChosen();
    void PlacePanel();
    void FitPanel(float room);

    std::vector<DropdownOption> _options;
    int _index = 0;
    Ref<Object> _shown;  // shows the chosen option, as the rows do
    Ref<Object> _list;   // covers the screen while it is open; a press beside the panel closes it
    /// In it, placed below this. With a ScrollView it is no higher than there is room.
    Ref<RectTransform> _panel;
    /// Copied for each option; its "Text" and "Icon" show it. What else stands beside it stays.
    Ref<Object> _row;
    std::vector<Ref<Object>> _optionRows;
    std::uint32_t _placedIn = 0;  // version of the list's rectangle

    BOOST_DESCRIBE_CLASS(Dropdown, (Control),
                         (Changed, ClosesOnSelect, SetIndex, SetSilently, Open, Close), (),
                         (_options, _index, _shown, _list, _panel, _row))
};

}  // namespace Engine
