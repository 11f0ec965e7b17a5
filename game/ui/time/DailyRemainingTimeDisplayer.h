#pragma once

#include "game/ui/time/RemainingTimeDisplayer.h"

namespace Orvane {

/// Until what renews each day does so.
class DailyRemainingTimeDisplayer : public RemainingTimeDisplayer {
protected:
    void UpdateUI() override;

private:
    BOOST_DESCRIBE_CLASS(DailyRemainingTimeDisplayer, (RemainingTimeDisplayer), (), (), ())
};

}  // namespace Orvane
