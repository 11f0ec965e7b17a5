#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"

namespace Zelvic {

/// A panel that slides open and shut, and is found again as it was left.
class MobileButtonsPanel : public Engine::Component {
public:
    // Units of the canvas, from where it is anchored.
    float CloseY = 0;
    float OpenY = 0;
    float OpenCloseSpeed = 1000;  // a second
    Engine::Ref<Engine::Button> OpenButton;
    Engine::Ref<Engine::Button> CloseButton;

    void Open() { Slide(true); }
    void Close() { Slide(false); }

    void OnStarted() override;
    void OnFrame() override;

private:
    void Slide(bool isOpen);
    void ShowButtons(bool isOpen);
    void MoveTo(float y);

    float _targetY = 0;

    BOOST_DESCRIBE_CLASS(MobileButtonsPanel, (Component),
                         (CloseY, OpenY, OpenCloseSpeed, OpenButton, CloseButton, Open, Close), (),
                         ())
};

}  // namespace Zelvic
