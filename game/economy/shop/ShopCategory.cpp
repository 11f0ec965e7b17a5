/*
 * Fills a shelf with a tile for each offer of its shop type that HasPlaceFor accepts. Initialize
 * draws it once, then listens to DailyData. DisplayShop runs at each such change and keeps the
 * tiles if the offers are the same.
 */
#include "game/economy/shop/ShopCategory.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/economy/shop/ShopElement.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/rewards/shop/ShopDatabases.h"

namespace Orvane::Shop {

REGISTER_COMPONENT(ShopCategory);

void ShopCategory::Initialize() {
    if (_remainingTimeDisplayer) _remainingTimeDisplayer->Initialize();
    DisplayShop();
    // A new day has new offers.
    Record<DailyData>().OnBecomeDirty.Add(*this, [this] { DisplayShop(); });
}

bool ShopCategory::HasPlaceFor(DataType kind) const {
    return _shopType != Utils::ShopType::Bikes || kind != DataType::BIKE;
}

void ShopCategory::DisplayShop() {
    auto offers = GetShopDatabase(_shopType)->Offers();
    std::erase_if(offers, [this](const std::shared_ptr<ShopElementData>& offer) {
        return !HasPlaceFor(offer->Reward->DataType());
    });
    // Shared pointers compare by address, so the tiles stay while the database hands out the same
    // offers in the same order. An empty list goes on even if unchanged, because a shelf that
    // starts empty must still be hidden below.
    if (offers == _offers && !offers.empty()) return;
    _offers = std::move(offers);
    GetObject().SetActive(!_offers.empty());
    _shopCategoryParent->DestroyChildren();
    for (const std::shared_ptr<ShopElementData>& offer : _offers) {
        auto& tile = _shopElementTemplate->Copy<ShopElement>(*_shopCategoryParent);
        tile.GetObject().SetName(std::to_string(_shopCategoryParent->Children().size()));
        tile.InitializeShopElement(offer, _shopType);
    }
}

}  // namespace Orvane::Shop
