#pragma once

#include "engine/assets/Event.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace Orvane {

/// A list without ends: what leaves the view on one side comes back on the other. It has one
/// direction, and enough items to fill the view with one to spare.
class InfiniteScroll final : public Engine::Component,
                             public Engine::IDragStart,
                             public Engine::IDragEnd {
public:
    bool InitializeOnStart = true;
    /// While the list coasts, for each item that comes nearest to the middle.
    Engine::Event<> OnItemPassed;

    void Initialize();
    /// From then on items stay where they are put.
    void DisableLayoutGroup();

    void OnStarted() override;
    void OnFrame() override { DetectPassedItem(); }
    void OnDragStart(const Engine::PointerEvent&) override { _isDragged = true; }
    void OnDragEnd(const Engine::PointerEvent&) override { _isDragged = false; }

private:
    void OnScroll(Engine::Vector2 position);
    void DetectPassedItem();
    /// An item's edges along the list, seen from the middle of the view.
    struct Span {
        float Begin;
        float End;
    };
    Span SpanOf(const Engine::Object& item) const;
    void PutBefore(Engine::Object& item, const Engine::Object& first) const;
    void PutAfter(Engine::Object& item, const Engine::Object& last) const;
    void Put(Engine::Object& item, float place) const;
    Engine::Object& Content() const { return _scrollRect->Content->GetObject(); }

    Engine::Ref<Engine::ScrollView> _scrollRect;
    float _itemSpacing = 0;
    Engine::Axis _axis = Engine::Axis::X;
    bool _isLayoutGroupDisabled = false;
    float _lastScrollPosition = 0;
    Engine::Ref<Engine::Object> _previousClosestItem;
    bool _isInitialized = false;
    bool _isDragged = false;

    BOOST_DESCRIBE_CLASS(InfiniteScroll, (Component), (InitializeOnStart, OnItemPassed, Initialize),
                         (), ())
};

}  // namespace Orvane
