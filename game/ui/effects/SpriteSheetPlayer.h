#pragma once

#include "engine/ui/Image.h"

namespace Orvane {

/// Shows pictures one after the other.
class SpriteSheetPlayer : public Engine::Component {
public:
    /// Once, on real time; the last picture stays a moment, then the object is switched off.
    Engine::Task<> PlayAsync(Engine::CancellationToken token = {});

private:
    Engine::Ref<Engine::Image> _image;
    std::vector<Engine::Share<Engine::Picture>> _frames;
    float _duration = 2;  // seconds, of all frames

    BOOST_DESCRIBE_CLASS(SpriteSheetPlayer, (Component), (), (), (_image, _frames, _duration))
};

}  // namespace Orvane
