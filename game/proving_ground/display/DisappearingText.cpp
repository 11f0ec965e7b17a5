/*
 * Once fading, lowers a text's opacity evenly over DisappearTime, then destroys its object: after
 * 1 s of 4 the opacity is 0.75.
 */
#include "game/proving_ground/display/DisappearingText.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(DisappearingText);

void DisappearingText::OnFrame() {
    if (!_isFading || !Text) return;
    _faded += Engine::Time::FrameTime();
    if (_faded >= DisappearTime) return Text->GetObject().Destroy();
    Text->Color.A = 1 - _faded / DisappearTime;
}

}  // namespace Zelvic
