#pragma once

namespace Orvane::Race::TopView {

/// Whether the view from above keeps the followed rider in its middle.
struct TopViewAutoFollowEvent {
    bool EnableAutoFollow = true;
};

}  // namespace Orvane::Race::TopView
