#pragma once

#include <vector>

#include "engine/ui/Slider.h"

namespace Orvane::Race {

/// A lap in four pieces, which fill one after the other and then show how good they were.
class QualifPilotProgressBar final : public Engine::Component {
public:
    /// From 0 to 1.
    void SetProgress(float progress);
    /// Nothing for a sector that isn't there.
    void SetSectorColor(int sector, Engine::Color color);
    int SectorCount() const { return static_cast<int>(_sectors.size()); }

private:
    std::vector<Engine::Ref<Engine::Slider>>
        _sectors;  // with the graphic of their colour in "Fill"

    BOOST_DESCRIBE_CLASS(QualifPilotProgressBar, (Component), (), (), (_sectors))
};

}  // namespace Orvane::Race
