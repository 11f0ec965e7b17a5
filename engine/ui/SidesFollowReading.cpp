/*
 * Mirrors the direct children of its object when the reading direction changes, at creation or on
 * a new locale. Each Mirror undoes itself when applied twice, so the same pass leads there and
 * back.
 */
#include "engine/ui/SidesFollowReading.h"

#include <string_view>
#include <utility>

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(SidesFollowReading);

void Mirror(RectTransform& rect) {
    const auto mirrored = [](Vector2 share) { return Vector2{1 - share.X, share.Y}; };
    const Vector2 min = rect.AnchorMin(), max = rect.AnchorMax();
    const Vector2 position = rect.AnchoredPosition();
    // Minimum and maximum trade places to stay in order: 0.2 to 0.5 becomes 0.5 to 0.8. With the
    // pivot mirrored and the offset negated, an element 12 from the left edge ends 12 from the
    // right.
    rect.SetAnchors({1 - max.X, min.Y}, {1 - min.X, max.Y});
    rect.SetPivot(mirrored(rect.Pivot()));
    rect.SetAnchoredPosition({-position.X, position.Y});
}

void Mirror(Label& label) {
    constexpr std::pair<std::string_view, std::string_view> Arrows[] = {
        {"arrow_back", "arrow_forward"}, {"chevron_left", "chevron_right"}};
    // An arrow is turned by its name alone and keeps its alignment.
    for (const auto& [back, forward] : Arrows)
        if (label.Text == back || label.Text == forward)
            return label.SetText(std::string(label.Text == back ? forward : back));
    using enum HorizontalAlignment;
    if (label.Horizontal != Center) label.Horizontal = label.Horizontal == Right ? Left : Right;
}

void Mirror(Image& image) {
    using enum FillDirection;
    if (image.FillTo == Right || image.FillTo == Left)
        image.FillTo = image.FillTo == Right ? Left : Right;
}

}  // namespace

void SidesFollowReading::OnCreated() {
    Localisation::LocaleSelected().Add(*this, [this](const auto&...) { Follow(); });
    Follow();
}

void SidesFollowReading::Follow() {
    // Mirrors only on a real change; a switch between two languages of the same direction would
    // otherwise turn the children back.
    if (_isMirrored == Localisation::ReadsFromTheRight()) return;
    _isMirrored = !_isMirrored;
    for (const Share<Object>& child : GetObject().Children()) {
        if (auto* const rect = child->Get<RectTransform>()) Mirror(*rect);
        if (auto* const label = child->Get<Label>()) Mirror(*label);
        if (auto* const image = child->Get<Image>()) Mirror(*image);
    }
}

}  // namespace Engine
