#pragma once

#include "engine/ui/ScrollView.h"

namespace Orvane {

/// Makes one list follow another. Two of them may tie a pair both ways.
class ScrollSynchronizer final : public Engine::Component {
public:
    void OnCreated() override;

private:
    void Follow(Engine::Vector2 position);

    Engine::Ref<Engine::ScrollView> _sourceScroll;
    Engine::Ref<Engine::ScrollView> _targetScroll;
    bool _syncHorizontal = true;
    bool _syncVertical = true;
    bool _isSyncing = false;

    BOOST_DESCRIBE_CLASS(ScrollSynchronizer, (Component), (), (),
                         (_sourceScroll, _targetScroll, _syncHorizontal, _syncVertical))
};

}  // namespace Orvane
