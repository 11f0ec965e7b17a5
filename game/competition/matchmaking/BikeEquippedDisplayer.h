/*
 * Declares a scene component that shows one bike's name, score and picture, with a flag to choose
 * between player and rival; each of its three widgets may be absent.
 */
#pragma once

#include "engine/base/Latest.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"

namespace Orvane {

/// The bike of the player's team, or of his rival's in a duel.
class BikeEquippedDisplayer final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"BikeName", "BikeScoreValue", "EquippedBike"};

    Engine::Task<> DisplayBikeData();

private:
    Engine::Ref<Engine::LocalizedText> _bikeName;
    Engine::Ref<Engine::Label> _bikeScoreValue;
    Engine::Ref<Engine::Image> _equippedBike;
    bool _isRival = false;
    // Tells a run after its wait whether another has begun since.
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(BikeEquippedDisplayer, (Component), (), (),
                         (_bikeName, _bikeScoreValue, _equippedBike, _isRival))
};

}  // namespace Orvane
