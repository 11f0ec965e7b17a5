#pragma once

#include "engine/scene/Template.h"
#include "game/records/economy/ShopElementData.h"
#include "game/records/economy/ShopType.h"
#include "game/ui/time/RemainingTimeDisplayer.h"

namespace Orvane::Shop {

/// A shelf. It is there only while it offers something, and follows what is offered.
class ShopCategory final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"RemainingTimeDisplayer"};

    void Initialize();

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
