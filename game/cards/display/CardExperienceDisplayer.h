#pragma once

#include <memory>
#include <optional>

#include "engine/animation/Tween.h"
#include "engine/ui/GradientEffect.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/records/inventory/InventoryItemData.h"
#include "game/tables/cards/IInventoryData.h"

namespace Orvane {

/// The bar below a card: the copies that the player has, of those that the next level needs.
class CardExperienceDisplayer : public Engine::Component {
public:
    using InventoryItemData = GameStateSystem::InventoryItemData;
    static constexpr std::string_view Optional[] = {"ParentRect"};

    /// Hidden without an entry.
    void Display(const InventoryItemData* itemData, std::shared_ptr<const IInventoryData> item,
                 const Engine::Gradient* gradient);
    /// What the player had when the inventory's snapshot was taken.
    void ShowSnapshot(const std::string& inventorySnapshotKey);
    /// Counts up from there.
    void AnimateFromSnapshot(const std::string& inventorySnapshotKey);
    /// What jumps when the bar is full.
    void SetParentRect(Engine::RectTransform& parentRect);
    void Punch();

    /// A card that needs no more copies has a full bar.
    static float Share(float duplicates, std::int32_t required);

private:
    /// None when there is nothing to count: the card could have been upgraded already.
    std::optional<float> DuplicatesIn(const std::string& inventorySnapshotKey) const;
    void ShowCount(float duplicates);

    Engine::Ref<Engine::Label> _currentDuplicates;
    Engine::Ref<Engine::Label> _requiredDuplicates;
    Engine::Ref<Engine::Image> _progressBarFill;
    Engine::Ref<Engine::GradientEffect> _progressBarGradient;
    Engine::Ref<Engine::RectTransform> _parentRect;

    InventoryItemData _itemData;
    std::shared_ptr<const IInventoryData> _item;
    Engine::Vector3 _restScale{1, 1, 1};
    Engine::Tween _count;
    Engine::Tween _punch;

    BOOST_DESCRIBE_CLASS(CardExperienceDisplayer, (Component), (), (),
                         (_currentDuplicates, _requiredDuplicates, _progressBarFill,
                          _progressBarGradient, _parentRect))
};

}  // namespace Orvane
