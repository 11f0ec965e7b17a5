#pragma once

#include "engine/ui/LocalizedText.h"
#include "game/cards/display/PilotCardDisplayer.h"

namespace Orvane {

/// Shows a rider's card as the game does, but nobody's in particular: for explanations.
class ExampleCard final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Price"};

    void OnStarted() override;

private:
    Engine::Ref<PilotCardDisplayer> _card;
    std::uint16_t _pilotID = 0;
    std::uint32_t _level = 1;
    std::uint32_t _copies = 0;
    Engine::Ref<Engine::LocalizedText> _price;  // of the next level, as its variable "cost"

    BOOST_DESCRIBE_CLASS(ExampleCard, (Component), (), (),
                         (_card, _pilotID, _level, _copies, _price))
};

}  // namespace Orvane
