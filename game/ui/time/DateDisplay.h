/*
 * Declares a component that writes the date once, at the start; UpdateDate has to be called to
 * renew it.
 */
#pragma once

#include "engine/ui/Label.h"

namespace Orvane {

/// Today's date: "Fri, Dec 18".
class DateDisplay final : public Engine::Component {
public:
    void UpdateDate();
    void OnStarted() override { UpdateDate(); }

private:
    Engine::Ref<Engine::Label> _dateText;

    BOOST_DESCRIBE_CLASS(DateDisplay, (Component), (UpdateDate), (), (_dateText))
};

}  // namespace Orvane
