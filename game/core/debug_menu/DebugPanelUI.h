#pragma once

#include "engine/ui/Label.h"

namespace Orvane {

/// The settings of one category, one below the other.
class DebugPanelUI : public Engine::Component {
public:
    void SetTitle(std::string title) { _title->SetText(std::move(title)); }
    /// The place for the controls.
    Engine::Object& Parent() const { return *_parent; }

private:
    Engine::Ref<Engine::Label> _title;
    Engine::Ref<Engine::Object> _parent;

    BOOST_DESCRIBE_CLASS(DebugPanelUI, (Component), (), (), (_title, _parent))
};

}  // namespace Orvane
