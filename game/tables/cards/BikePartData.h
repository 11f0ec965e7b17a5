/*
 * Describes the card of a bike part, whose stats grow with its level through GrowingCardData.
 */
#pragma once

#include "game/tables/cards/GrowingCardData.h"
#include "game/terms/BikePartType.h"

namespace Orvane {

/// A part's card.
class BikePartData : public GrowingCardData {
public:
    // The field bears the name of its type and hides it inside the class, so the type needs its
    // namespace in front.
    Orvane::BikePartType BikePartType = Orvane::BikePartType::ENGINE;
    std::string NameKey;

    DataType Type() const override { return DataType::PART; }
    std::string GetDisplayName() const override { return NameKey; }
    Engine::Task<Engine::Share<Engine::Picture>> GetSpriteAsync() const override;
    Engine::Task<Engine::Share<Engine::Picture>> GetSmallSpriteAsync() const override;

private:
    BOOST_DESCRIBE_CLASS(BikePartData, (GrowingCardData), (BikePartType, NameKey), (), ())
};

}  // namespace Orvane
