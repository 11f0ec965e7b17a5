#pragma once

#include "game/economy/shop/ShopCategory.h"
#include "game/ui/scroll/MagneticScroll.h"

namespace Orvane::Shop {

/// The bikes of the shop, side by side. Whoever comes in sees the first one that he lacks.
class ShopBikesWidget final : public ShopCategory {
public:
    void OnCreated() override;

protected:
    bool HasPlaceFor(DataType kind) const override { return kind == DataType::BIKE; }

private:
    void ShowNext();

    Engine::Ref<MagneticScroll> _carousel;

    BOOST_DESCRIBE_CLASS(ShopBikesWidget, (ShopCategory), (), (), (_carousel))
};

}  // namespace Orvane::Shop
