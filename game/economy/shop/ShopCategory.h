#pragma once

#include "engine/scene/Template.h"
#include "game/rewards/shop/ShopElementData.h"
#include "game/rewards/shop/ShopType.h"
#include "game/ui/time/RemainingTimeDisplayer.h"

namespace Orvane::Shop {

/// A shelf. It is there only while it offers something, and follows what is offered.
class ShopCategory : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"RemainingTimeDisplayer"};

    void Initialize();

protected:
    /// Bikes lie on a shelf of their own.
    virtual bool HasPlaceFor(DataType kind) const;

    Engine::Object& Tiles() const { return *_shopCategoryParent; }
    const std::vector<std::shared_ptr<ShopElementData>>& Offers() const { return _offers; }

private:
    void DisplayShop();

    Utils::ShopType _shopType = Utils::ShopType::NONE;
    Engine::Ref<Engine::Object> _shopCategoryParent;
    Engine::Share<Engine::Template> _shopElementTemplate;
    Engine::Ref<RemainingTimeDisplayer> _remainingTimeDisplayer;

    std::vector<std::shared_ptr<ShopElementData>> _offers;  // that are shown

    BOOST_DESCRIBE_CLASS(ShopCategory, (Component), (Initialize), (),
                         (_shopType, _shopCategoryParent, _shopElementTemplate,
                          _remainingTimeDisplayer))
};

}  // namespace Orvane::Shop
