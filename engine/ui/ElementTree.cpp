/*
 * Flattens a canvas's active objects, depth first, into a list of elements, and their graphics and
 * canvas parts into a list of items, so parents stand before their children. Refresh keeps both
 * lists while they are current and otherwise makes them anew from the top. Changes show in two
 * ways: a version shared by all trees, raised when parts begin or end their work, and the
 * arrangement version noted for each object.
 */
#include "engine/ui/ElementTree.h"

#include <unordered_map>

#include "engine/scene/Register.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {
namespace {

enum class Role { None, Rect, Graphic, Group, Mask, Control, Gradient, Part, Layout };

// The first match wins, so a graphic that is also an ICanvasPart is listed once, as a graphic.
Role FindRole(const Component& component) {
    if (dynamic_cast<const RectTransform*>(&component)) return Role::Rect;
    if (dynamic_cast<const Graphic*>(&component)) return Role::Graphic;
    if (dynamic_cast<const CanvasGroup*>(&component)) return Role::Group;
    if (dynamic_cast<const Mask*>(&component)) return Role::Mask;
    if (dynamic_cast<const Control*>(&component)) return Role::Control;
    if (dynamic_cast<const GradientEffect*>(&component)) return Role::Gradient;
    if (dynamic_cast<const ICanvasPart*>(&component)) return Role::Part;
    if (dynamic_cast<const LayoutGroup*>(&component)) return Role::Layout;
    if (dynamic_cast<const ContentFitter*>(&component)) return Role::Layout;
    return Role::None;
}

// A class keeps its role, so it is worked out once.
Role RoleOf(const Component& component) {
    static auto& roles = *new std::unordered_map<const ComponentType*, Role>();
    const auto [role, isNew] = roles.try_emplace(&component.Type());
    // A new entry starts as Role::None; classes without a role are remembered too and skip the
    // casts from then on.
    if (isNew) role->second = FindRole(component);
    return role->second;
}

}  // namespace

// Starts above the 0 in _seenParts, so a new tree builds its lists at the first Refresh even
// though it has no elements to compare.
std::uint32_t ElementTree::_partsVersion = 1;

bool ElementTree::Refresh(const Object& canvas) {
    if (IsCurrent()) return false;
    _elements.clear();
    _items.clear();
    Add(canvas, -1);
    _seenParts = _partsVersion;
    return true;
}

bool ElementTree::IsCurrent() const {
    if (_seenParts != _partsVersion) return false;
    // From the top down: an object that has left is missed by its parent before it would be read
    // here.
    for (const Element& element : _elements)
        if (element.Object->ArrangementVersion() != element.Arrangement) return false;
    return true;
}

void ElementTree::Add(const Object& object, int parent) {
    const int place = static_cast<int>(_elements.size());
    // Fields not named here start as null or false, and AddParts fills in what it finds.
    _elements.push_back(
        {.Object = &object, .Parent = parent, .Arrangement = object.ArrangementVersion()});
    AddParts(object, place);
    for (const Share<Object>& child : object.Children())
        if (child->IsActive()) Add(*child, place);
}

void ElementTree::AddParts(const Object& object, int place) {
    // The reference holds only while no element is added, so the parts must be read before Add
    // goes on to the children.
    Element& element = _elements.back();
    for (const Share<Component>& component : object.Components()) {
        const Role role = RoleOf(*component);
        // Parts that aren't working are left out, which is why starting or stopping one has to
        // raise the parts version.
        if (role == Role::None || !component->IsWorking()) continue;
        if (role == Role::Rect) element.Rect = static_cast<RectTransform*>(component.Get());
        if (role == Role::Layout) element.IsLaidOut = true;
        if (role == Role::Group) element.Group = static_cast<const CanvasGroup*>(component.Get());
        if (role == Role::Mask) element.Mask = static_cast<const Mask*>(component.Get());
        if (role == Role::Control) element.Control = static_cast<const Control*>(component.Get());
        if (role == Role::Gradient)
            element.Gradient = static_cast<const GradientEffect*>(component.Get());
        if (role == Role::Graphic)
            _items.push_back(
                {static_cast<Graphic*>(component.Get()), nullptr, component.Get(), place});
        if (role == Role::Part)
            _items.push_back(
                {nullptr, dynamic_cast<ICanvasPart*>(component.Get()), component.Get(), place});
    }
}

// Only the element and its direct parent are asked: a label right below a LayoutGroup counts, one
// with a plain object in between does not.
bool ElementTree::DecidesLayout(const Item& item) const {
    const Element& element = _elements[static_cast<std::size_t>(item.Element)];
    return element.IsLaidOut ||
           (element.Parent >= 0 && _elements[static_cast<std::size_t>(element.Parent)].IsLaidOut);
}

void Graphic::OnEnabled() {
    // The version is shared, so trees of other canvases rebuild at their next Refresh as well.
    ElementTree::PartsChanged();
}
void Graphic::OnDisabled() {
    ElementTree::PartsChanged();
}
void CanvasGroup::OnEnabled() {
    ElementTree::PartsChanged();
}
void CanvasGroup::OnDisabled() {
    ElementTree::PartsChanged();
}
void Mask::OnEnabled() {
    ElementTree::PartsChanged();
}
void Mask::OnDisabled() {
    ElementTree::PartsChanged();
}

namespace {

REGISTER_COMPONENT(CanvasGroup);
REGISTER_COMPONENT(Mask);

}  // namespace

}  // namespace Engine
