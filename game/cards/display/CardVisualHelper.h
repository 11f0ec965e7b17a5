#pragma once

#include <vector>

#include "engine/assets/DataAsset.h"
#include "engine/assets/DataReference.h"
#include "engine/base/Gradient.h"
#include "engine/render/Material.h"
#include "game/terms/Rarity.h"

namespace Orvane {

struct RarityMaterial {
    Orvane::Rarity Rarity = Orvane::Rarity::UNKNOWN;
    Engine::Share<Engine::Material> BackgroundMaterial;
    Engine::Color EdgeColor;    // of the light behind the black shape of a card that one lacks
    Engine::Gradient Gradient;  // of the bar of copies

    BOOST_DESCRIBE_CLASS(RarityMaterial, (), (Rarity, BackgroundMaterial, EdgeColor, Gradient), (),
                         ())
};

/// How cards look by their rarity.
class CardVisualHelper : public Engine::DataAsset {
public:
    /// None, with a warning, for a rarity without a look.
    Engine::Share<Engine::Material> GetBackgroundMaterialForRarity(Rarity rarity) const;
    Engine::Color GetEdgeColorForRarity(Rarity rarity) const;
    const Engine::Gradient* GetGradientForRarity(Rarity rarity) const;

private:
    const RarityMaterial* Find(Rarity rarity) const;

    std::vector<RarityMaterial> _rarityMaterials;

    BOOST_DESCRIBE_CLASS(CardVisualHelper, (DataAsset), (), (), (_rarityMaterials))
};

}  // namespace Orvane
