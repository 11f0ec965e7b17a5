#pragma once

#include "engine/render/WorldLines.h"

namespace Orvane::Race {

/// A thin line of light across the road, where its object stands. That has the lines with which it
/// is drawn.
class SectorLine final : public Engine::Component {
public:
    void OnEnabled() override;

private:
    Engine::Color _color{1, 1, 1, 0.6f};

    BOOST_DESCRIBE_CLASS(SectorLine, (Component), (), (), (_color))
};

}  // namespace Orvane::Race
