/*
 * Extends the card's usual update by tinting the gradient's second colour with the bike's own hex
 * colour.
 */
#include "game/cards/display/BikeShopDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/utils/ColorExtensions.h"

namespace Orvane {

REGISTER_COMPONENT(BikeShopDisplayer);

void BikeShopDisplayer::UpdateUI() {
    DataDisplayer::UpdateUI();
    _gradient->SetSecondColor(Utils::HexToColor(Item()->Color));
}

}  // namespace Orvane
