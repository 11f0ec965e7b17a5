/*
 * Declares a component that shows a single stat through a name, a value and an icon, each of which
 * may be absent. Display writes them in one call, and a derived class can ask HasSignPrefix
 * whether values get a plus sign.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/terms/StatsType.h"

namespace Orvane::StatsSystem::UI {

/// One stat of a card: its name, its value and its icon.
class StatsDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"StatNameText", "StatValueText",
                                                    "StatIconImage"};

    Engine::Ref<Engine::LocalizedText> StatNameText;
    Engine::Ref<Engine::Label> StatValueText;
    Engine::Ref<Engine::Image> StatIconImage;

    void Display(StatsType type, float value);

protected:
    bool HasSignPrefix() const { return _addSignPrefix; }

private:
    // Puts a plus sign before the value, zero included.
    bool _addSignPrefix = false;

    BOOST_DESCRIBE_CLASS(StatsDisplayer, (Component), (StatNameText, StatValueText, StatIconImage),
                         (), (_addSignPrefix))
};

}  // namespace Orvane::StatsSystem::UI
