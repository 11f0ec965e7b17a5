#pragma once

#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Orvane::Race {

/// The lamps on the gantry over the line, which are a part of the model on this object. They are
/// dark until they are switched on.
class GantryLamps final : public Engine::Component {
public:
    void OnCreated() override;
    void Switch(bool areOn);

private:
    Engine::Share<Engine::Material> _glass;  // of this model alone; none without a gantry
    Engine::Color _glow;

    BOOST_DESCRIBE_CLASS(GantryLamps, (Component), (), (), ())
};

}  // namespace Orvane::Race
