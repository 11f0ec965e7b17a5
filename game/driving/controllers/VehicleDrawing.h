#pragma once

#include "engine/ui/Label.h"

namespace Zelvic {

/// For testers: whatever draws lines does so, into those beside this, and blows are logged. The
/// debug menu has the switch in races, a button in free driving.
class VehicleDrawing final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"CurrentText"};

    Engine::Ref<Engine::Label> CurrentText;

    static void Show(bool isShownNow);
    void Switch();

    void OnStarted() override;
    void OnLate() override;

private:
    void Apply() const;

    BOOST_DESCRIBE_CLASS(VehicleDrawing, (Component), (CurrentText, Switch), (), ())
};

}  // namespace Zelvic
