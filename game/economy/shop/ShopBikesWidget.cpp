/*
 * Moves the carousel to the first bike still to be had whenever the shop's page becomes visible,
 * and leaves it alone when none is left.
 */
#include "game/economy/shop/ShopBikesWidget.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"
#include "game/core/events/EventBus.h"
#include "game/economy/shop/Purchase.h"
#include "game/ui/pages/MenuMenuOnSceneVisibleEvent.h"

namespace Orvane::Shop {

REGISTER_COMPONENT(ShopBikesWidget);

void ShopBikesWidget::OnCreated() {
    EventBus<MenuMenuOnSceneVisibleEvent>::Register(*this, [this](const auto& event) {
        if (event.SceneType == MainMenuScene::Shop) ShowNext();
    });
}

void ShopBikesWidget::ShowNext() {
    const auto next = std::ranges::find_if(
        Offers(), [](const auto& offer) { return HasRemaining(*offer, Utils::ShopType::Bikes); });
    if (next == Offers().end()) return;
    Engine::Canvas::UpdateAll();
    // An offer's index is also its tile's, since ShopCategory makes one tile for each offer in the
    // same order.
    const auto place = static_cast<std::size_t>(next - Offers().begin());
    _carousel->StartMagnetisationTo(Engine::RectTransform::Of(*Tiles().Children()[place]), false);
}

}  // namespace Orvane::Shop
