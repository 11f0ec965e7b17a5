#pragma once

#include "engine/ui/Graphic.h"

namespace Orvane::Boosters {

/// One lamp of the starting gantry: a try that is left.
class BoosterUpgradeChanceSlot final : public Engine::Component {
public:
    void Init() { Show(true); }
    void SetColor(Engine::Color color);
    /// It goes out.
    void Hide();

private:
    void Show(bool isShown);

    Engine::Ref<Engine::Graphic> _backgroundImage;
    Engine::Ref<Engine::Graphic> _arrowImage;  // what it sheds
    Engine::Color _disabledColor{0.2f, 0.2f, 0.2f, 1};

    BOOST_DESCRIBE_CLASS(BoosterUpgradeChanceSlot, (Component), (), (),
                         (_backgroundImage, _arrowImage, _disabledColor))
};

}  // namespace Orvane::Boosters
