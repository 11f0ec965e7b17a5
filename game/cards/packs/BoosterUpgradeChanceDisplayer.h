#pragma once

#include <vector>

#include "engine/animation/Tween.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Template.h"
#include "game/cards/packs/BoosterUpgradeChanceSlot.h"
#include "game/terms/Quality.h"

namespace Orvane::Boosters {

/// The tries to make a better pack, as lights of a starting gantry; and the lamp of the stage,
/// which has the colour of the pack's quality.
class BoosterUpgradeChanceDisplayer final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Backdrop"};

    void Initialize(Quality baseQuality, int chances);
    /// One light goes out, and the next one takes the quality's colour.
    void UseSlot(Quality quality);
    void SetLightColor(Quality quality);
    void ClearSlots();

    int RemainingUpgradeChance() const { return _remainingUpgradeChance; }

private:
    void Shine(Engine::Color color);

    Engine::Share<Engine::Template> _slot;
    Engine::Ref<Engine::Object> _slotsParent;
    Engine::Ref<Engine::Light> _lightBackground;
    Engine::Ref<Engine::MeshRenderer> _backdrop;  // it catches the lamp's light

    std::vector<Engine::Ref<BoosterUpgradeChanceSlot>> _slots;
    std::size_t _currentSlot = 0;
    int _remainingUpgradeChance = 0;
    Engine::Tween _change;

    BOOST_DESCRIBE_CLASS(BoosterUpgradeChanceDisplayer, (Component), (), (),
                         (_slot, _slotsParent, _lightBackground, _backdrop))
};

}  // namespace Orvane::Boosters
